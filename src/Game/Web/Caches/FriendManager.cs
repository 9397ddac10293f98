namespace Velmor.Game.Web;

/// <summary>The user's friends, follows and followers.</summary>
// WAITS: FriendManager
public sealed class FriendManager
{
    /// <summary>The time of the newest friend that the player has seen.</summary>
    public string NewFriendTime { get; set; } = "";

    public string NewFollowTime { get; set; } = "";

    public string NewFollowerTime { get; set; } = "";

    // WAITS: FriendManager.IsNewFollower
    public bool IsNewFollower => false;
}
