using Velmor.Engine;

namespace Velmor.Game.Web;

/// <summary>Keeps the user's record on the web service in step with the game.</summary>
public sealed class UserUpdateSequencer : Component, IUserUpdateSequencer
{
    // WAITS: UserUpdateSequencer.ClosedPlatform
    public bool ClosedPlatform { get; set; }

    // WAITS: UserUpdateSequencer.ActiveCaravanSlotId
    public int ActiveCaravanSlotId => 0;

    public void CacheReset()
    {
        // WAITS: UserUpdateSequencer.CacheReset
    }

    public void ChangeUserName(string _name)
    {
        // WAITS: UserUpdateSequencer.ChangeUserName
    }

    // WAITS: UserUpdateSequencer.ChangeGameStatus
    public void ChangeGameStatus(UserManager.GameStatus status) { }

    // WAITS: UserUpdateSequencer.UpdateCaravanParam
    public void UpdateCaravanParam(int index, int year) { }
}
