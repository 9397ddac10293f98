using Velmor.Engine;
using Velmor.Game.Web;

namespace Velmor.Game.MultiplayerUi;

// WAITS: PlatformIdPartsController (and its place in ui/hud:Portrait, as platformParts)
/// <summary>Tells on what a member of a room plays.</summary>
public sealed class PlatformIdPartsController : Component
{
    // WAITS: PlatformIdPartsController.SetPlatformIcon
    public void SetPlatformIcon(int playerId, int uiIndex) { }

    // WAITS: PlatformIdPartsController.SetPlatformIcon (and its place in ui/result:Frame, as platformIdParts)
    public void SetPlatformIcon(long memberUserId, string memberPlatform, string memberUserAccount) { }

    // WAITS: PlatformIdPartsController.SetPlatformIcon (and its places in ui/friend:FriendRow and FriendUI, as platformIdParts)
    public void SetPlatformIcon(FriendUiData data) { }

    // WAITS: PlatformIdPartsController.ResetPlatformIcon
    public void ResetPlatformIcon() { }
}
