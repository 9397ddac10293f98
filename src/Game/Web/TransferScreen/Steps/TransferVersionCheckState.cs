using static Velmor.Game.Web.VyxResponseError;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>The place for a check of the version. The service asks for none, so every version passes.</summary>
public sealed class TransferVersionCheckState : TransferState
{
    public override Step Step => Step.VERSION_CHECK;

    public static void VersionCheck(Action<VyxErrorCode> callback) => callback(VyxErrorCode.OK);

    public override void OnStateEnter() => VersionCheck(_ =>
    {
        ctr.SetLoginFirstFlg(TransferController.LoginToStep.MENU);
        GoTo(Step.LOGIN);
    });
}
