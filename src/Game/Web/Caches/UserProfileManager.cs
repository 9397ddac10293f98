namespace Velmor.Game.Web;

/// <summary>The profiles of the user and of other players.</summary>
// WAITS: UserProfileManager
public sealed class UserProfileManager
{
    /// <summary>The user id that is kept on this device.</summary>
    public string? LocalUserId { get; set; }

    public IHistoryManager MatchingHistory { get; set; } = new HistoryManager();

    // WAITS: UserProfileManager.MyData
    public UserProfileData? MyData => null;
}
