using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Game.Hud.MiniMapIcon;

namespace Velmor.Game.Hud;

/// <summary>The small map of a stage. It scrolls behind its window so that the own member stays in the middle.</summary>
public sealed partial class MiniMapController : Component
{
    /// <summary>Pixels of a map's picture to a unit of the core.</summary>
    public const float DefaultScale = 0.95f;

    /// <summary>The caravan's village has a scale and shops of its own.</summary>
    public const string VillageMap = "stg001map001";

    public const float VillageScale = 0.89f;

    /// <summary>Icons are drawn up to this part of the window's width beyond it.</summary>
    const float RangeMargin = 1f / 8;

    [Setting] internal WMask mask = null!;
    [Setting] internal MiniMapIcon iconTempra = null!;

    /// <summary>All that scrolls.</summary>
    [Setting] internal Transform miniMapRoot = null!;

    /// <summary>By <see cref="RootType"/>.</summary>
    [Setting] internal Transform[] menuRootList = [];

    /// <summary>By <see cref="IconType"/>.</summary>
    [Setting] Sprite[] Icons = [];

    [Setting] internal Image miniMapImage = null!;

    Vector2 pointOffset = new(290, -185.5f);
    Vector2 pointScale = new(DefaultScale);

    public enum RootType
    {
        Player,
        Monster,
        Boss,
        Treasure,
        Gimmick,
        Shop,
        CloakRoom,
    }

    public static MiniMapController? Instance => Run.Current.Get<Slot>().Minimap.OrNull();

    /// <summary>By this the HUD shows and hides the minimap.</summary>
    public HudPanel? Panel => Get<HudPanel>();

    static bool IsHudOn => UIController.toggleHUD?.IsHUDOn() == true;

    /// <summary>Takes the picture of a new map and forgets the markers of the former. Actors that remain keep their icons.</summary>
    public void InitializeMiniMap(string mapName, MinimapAsset? asset)
    {
        if (asset is null) return;
        miniMapImage.Sprite = asset.texture;
        miniMapImage.Enabled = asset.texture is not null;
        miniMapImage.SetNativeSize();
        pointOffset = asset.pointOffset;
        pointScale = asset.useCustomScale ? asset.customScale : new(DefaultScale);
        ClearMarkers();
        if (mapName != VillageMap) return;

        pointScale = new(VillageScale);
        StartRoutine(AddVillageShops());
    }

    protected override void OnCreated() => Run.Current.Get<Slot>().Minimap = this;

    protected override void OnFrame()
    {
        if (IsHudOn) CheckMarkerRanges();
    }

    protected override void OnLateFrame()
    {
        if (!IsHudOn) return;
        UpdateActors();
        UpdateOffMapIndicators();
    }

    /// <summary>Where a point of the core's ground is on the picture.</summary>
    Vector3 PlaceOf(float x, float z) => new(pointOffset.X + pointScale.X * x, pointOffset.Y - pointScale.Y * z, 0);

    /// <summary>Newer icons lie below older ones.</summary>
    MiniMapIcon CreateIcon(IconType type, RootType root, bool isActive)
    {
        var icon = World.Copy(iconTempra.Owner, menuRootList[(int)root].Owner).Get<MiniMapIcon>()!;
        SetIcon(icon, type);
        icon.Owner.Active = isActive;
        icon.Owner.SiblingIndex = 0;
        mask.AddMaskableChild(icon.icon);
        return icon;
    }

    void SetIcon(MiniMapIcon icon, IconType type) => icon.SetIcon(type, Icons.ElementAtOrDefault((int)type));

    void DestroyIcon(MiniMapIcon icon)
    {
        mask.RemoveMaskableChild(icon.icon);
        icon.Owner.Destroy();
    }

    /// <summary>Spares the drawing of an icon that the mask would hide anyway.</summary>
    void CheckRange(MiniMapIcon icon)
    {
        var window = mask.Rect.Area;
        var margin = new Vector2(window.Width * RangeMargin);
        var point = mask.Transform.InverseTransformPoint(icon.Transform.Position).AsVector2();
        icon.icon.Enabled = point == Vector2.Clamp(point, window.Min - margin, window.Max + margin);
    }

    sealed class Slot
    {
        internal MiniMapController? Minimap;
    }
}
