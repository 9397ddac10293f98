namespace Velmor.Game.Web;

/// <summary>A player as the lists of the friends screen show one.</summary>
public sealed class FriendUiData
{
    // WAITS: FriendUiData.LoginedAt
    /// <summary>The last login as "yyyy-MM-dd HH:mm:ss".</summary>
    public string LoginedAt { get; set; } = "";
}
