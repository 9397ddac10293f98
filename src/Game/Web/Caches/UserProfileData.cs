namespace Velmor.Game.Web;

/// <summary>A player's profile at the web service.</summary>
// WAITS: UserProfileData
public sealed class UserProfileData
{
    /// <summary>Tribe and gender of the player's member, from 1.</summary>
    public int rom_id { get; set; }
}
