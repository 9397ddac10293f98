namespace Velmor.Game.Web;

/// <summary>Keeps the user's record on the web service in step with the game.</summary>
public interface IUserUpdateSequencer
{
    /// <summary>True while the user plays with nobody on another platform.</summary>
    bool ClosedPlatform { get; set; }

    /// <summary>The caravan member whom the player has brought into the room.</summary>
    int ActiveCaravanSlotId { get; }

    void CacheReset();

    void ChangeUserName(string _name);

    void ChangeGameStatus(UserManager.GameStatus status);

    void UpdateCaravanParam(int index, int year);
}
