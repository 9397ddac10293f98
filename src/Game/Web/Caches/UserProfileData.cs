namespace Velmor.Game.Web;

/// <summary>A player's profile at the web service.</summary>
// WAITS: UserProfileData
public sealed class UserProfileData;
