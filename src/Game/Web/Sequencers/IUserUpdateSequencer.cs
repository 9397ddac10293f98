namespace Velmor.Game.Web;

/// <summary>Keeps the user's record on the web service in step with the game.</summary>
public interface IUserUpdateSequencer
{
    /// <summary>Null until a member has been read.</summary>
    SyncCaravanParam? CurrentSyncCaravanParam { get; }

    /// <summary>True while the user plays with nobody on another platform. It goes out with the next member that is read.</summary>
    bool ClosedPlatform { get; set; }

    /// <summary>The caravan member whom the player has brought into the room.</summary>
    int ActiveCaravanSlotId { get; }

    /// <summary>Forgets all that waits to be sent: the device has become another user.</summary>
    void CacheReset();

    /// <summary>It goes out with the next member that is read.</summary>
    void ChangeComment(int commentId);

    void ChangeGameStatus(UserManager.GameStatus status);

    /// <summary>It goes out with the next send, and with later ones until the service has it.</summary>
    void ChangeUserName(string _name);

    /// <summary>Reads a member from the core and sends what has changed. The status becomes "out of game".</summary>
    /// <param name="index">Below 0: the member read last, or else the leader.</param>
    /// <param name="year">0 leaves it as it is.</param>
    void UpdateCaravanParam(int index, int year);
}
