using System.Collections;

namespace Velmor.Game.Web;

/// <summary>The service of a platform without accounts of its own: once it is set up, its one user may do everything.</summary>
public sealed class StandardService : ServiceBase<StandardService.Account>
{
    public override IEnumerator Setup()
    {
        account.enabled = true;
        yield break;
    }

    public override IEnumerator AcquireNetworkConnection(bool isBackground, Action<bool> callback)
    {
        callback(true);
        yield break;
    }

    public struct Account : IAccount
    {
        public bool enabled;
        public string userId;

        public void Init()
        {
            enabled = false;
            userId = "";
        }

        public void Clear() => enabled = false;

        public readonly bool IsEnabled() => enabled;

        public readonly bool IsRestriction() => false;
    }
}
