using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sync;

namespace Velmor.Game.Web;

/// <summary>The hub of the online flows. Each is a component on the hub's own object.</summary>
// WAITS: ApiSequenceController
public sealed class ApiSequenceController : SingletonSkrib<ApiSequenceController>, IApiSequenceController
{
    AutoSaveSequencer? autoSaveSequencer;
    bool accountAutoSave = true;

    public bool AccountSaved => !accountAutoSave;

    // WAITS: ScriptTimerSequencer
    public IScriptTimerSequencer? Timer => null;

    public IUserUpdateSequencer UserUpdate => Get<UserUpdateSequencer>() ?? Owner.Add<UserUpdateSequencer>();

    // WAITS: ApplicationLoginSequencer.Restart, ApplicationLoginSequencer.SetAccountToken
    public ApplicationLoginSequencer Login(string? accountToken) =>
        Get<ApplicationLoginSequencer>() ?? Owner.Add<ApplicationLoginSequencer>();

    public IAutoSaveSequenver CreateAutoSave(bool isNewStart)
    {
        if (autoSaveSequencer.Exists())
        {
            if (!autoSaveSequencer.IsFinished) return autoSaveSequencer;
            autoSaveSequencer.Destroy();
        }
        autoSaveSequencer = Owner.Add<AutoSaveSequencer>();
        autoSaveSequencer.SetSaveMode(isNewStart);
        return autoSaveSequencer;
    }

    public void SetAccountAutoSave(bool _enable) => accountAutoSave = _enable;

    public FriendLoadSequencer? FriendLoad { get; private set; }

    // WAITS: ApiSequenceController.LoadFriendLists
    public void LoadFriendLists(bool reload) => FriendLoad = Owner.GetOrAdd<FriendLoadSequencer>();
}
