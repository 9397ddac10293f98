/*
 * Holds one picture and the kind it stands for; MiniMapController copies it from a template and
 * sets both through SetIcon.
 */
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>One sign on the minimap.</summary>
public sealed class MiniMapIcon : Component
{
    [Setting] internal Image icon = null!;

    /// <summary>
    /// Values index the controller's sprites, and actor numbers are cast to them, so order matters.
    /// </summary>
    public enum IconType
    {
        Player_1,
        Player_2,
        Player_3,
        Player_4,
        Monster,
        Boss,
        Treasure,
        MapGimmick,
        WorldMapJump,
        MapJump,
        BossJump,
        Shop,
        CloakRoom,
        WaterGate,
    }

    public IconType iconType { get; private set; }

    public void SetIcon(IconType type, Sprite? sprite)
    {
        icon.Sprite = sprite;
        iconType = type;
    }
}
