using Velmor.Game.Save;
using Velmor.Game.Sync;

namespace Velmor.Game.Web;

/// <summary>Where the online flows of several steps are made and found.</summary>
public interface IApiSequenceController
{
    /// <summary>Whether the save file holds the account already.</summary>
    bool AccountSaved { get; }

    IScriptTimerSequencer? Timer { get; }

    IUserUpdateSequencer UserUpdate { get; }

    FriendLoadSequencer? FriendLoad { get; }

    /// <summary>Replaces <see cref="FriendLoad"/> by a new load.</summary>
    void LoadFriendLists(bool reload);

    ApplicationLoginSequencer Login(string? accountToken);

    /// <summary>The auto-save that is not finished yet, as it is; or else a new one.</summary>
    IAutoSaveSequenver CreateAutoSave(bool isNewStart);

    /// <summary>Whether the account is to be saved after the next sign-in.</summary>
    void SetAccountAutoSave(bool _enable);
}
