using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using static Velmor.Game.Hud.MiniMapIcon;

namespace Velmor.Game.Hud;

// The markers that the core places: ways out and other gimmicks, shops and cloak rooms. Their points are the core's x and z.
partial class MiniMapController
{
    /// <summary>How far apart the icons of one gimmick are, in units of the picture.</summary>
    const int gimmickIconSize = 24;

    const float GimmickShift = 7;

    static readonly Vector3 ShopScale = new(1.5f, 1.5f, 1);

    /// <summary>The counters of the village: the seller's and the smith's.</summary>
    static readonly Vector2[] VillageShops = [new(-60, 40), new(80, 40)];

    readonly Dictionary<int, IconGroupGimmick> gimmickList = [];

    /// <summary>With the cloak rooms.</summary>
    readonly List<MiniMapIcon> shopList = [];

    /// <summary>Draws a gimmick as a run of icons from one point to another, in the place of its former run.</summary>
    public void SetMapGimmickPosition(int id, float x1, float z1, float x2, float z2, int type)
    {
        var (iconType, isShown) = KindOfGimmick(type);
        var gimmick = GimmickOf(id);
        gimmick.gimmickActive |= isShown;
        gimmick.menuicons.ForEach(DestroyIcon);
        gimmick.menuicons.Clear();

        // The x scale serves both axes.
        var root = menuRootList[(int)RootType.Gimmick];
        root.SetLocal(new Vector3(pointOffset, 0), Quaternion.Identity, new Vector3(pointScale.X, pointScale.X, 1));
        foreach (var point in RunOfIcons(new(x1, z1), new(x2, z2), pointScale))
        {
            var icon = CreateIcon(iconType, RootType.Gimmick, gimmick.gimmickActive);
            icon.Transform.LocalPosition = new Vector3(point.X + GimmickShift, -point.Y, 0);
            icon.Transform.LocalScale = new Vector3(Vector2.One / pointScale, 1);
            gimmick.menuicons.Add(icon);
        }
    }

    /// <summary>Counts also for a gimmick that is placed later.</summary>
    public void ToggleMapGimmick(int id, bool active)
    {
        var gimmick = GimmickOf(id);
        gimmick.gimmickActive = active;
        foreach (var icon in gimmick.menuicons) icon.Owner.Active = active;
    }

    public bool IsMiniMapMarkExist(int id) => gimmickList.ContainsKey(id);

    public void AddShop(float x, float y) => AddMarker(IconType.Shop, RootType.Shop, x, y);

    public void AddCloakRoom(float x, float y) => AddMarker(IconType.CloakRoom, RootType.CloakRoom, x, y);

    static (IconType Icon, bool IsShownAtOnce) KindOfGimmick(int type) => type switch
    {
        13 => (IconType.MapJump, false),
        14 => (IconType.WorldMapJump, true),
        15 => (IconType.BossJump, true),
        16 => (IconType.WaterGate, false),
        _ => (IconType.MapGimmick, false),
    };

    static IEnumerable<Vector2> RunOfIcons(Vector2 from, Vector2 to, Vector2 scale)
    {
        var length = Vector2.Distance(from, to);
        var count = (int)MathF.Ceiling(length / (scale.X * gimmickIconSize));
        var step = (to - from) / length * gimmickIconSize;
        var half = step * (count - 1) / 2;
        var start = from + half - half / scale;
        for (var i = 0; i < count; i++) yield return start + step / scale * i;
    }

    IconGroupGimmick GimmickOf(int id)
    {
        if (!gimmickList.TryGetValue(id, out var gimmick)) gimmickList[id] = gimmick = new();
        return gimmick;
    }

    void AddMarker(IconType type, RootType root, float x, float z)
    {
        var icon = CreateIcon(type, root, isActive: true);
        icon.Transform.SetLocal(PlaceOf(x, z), Quaternion.Identity, ShopScale);
        shopList.Add(icon);
    }

    IEnumerator AddVillageShops()
    {
        while (Player.GetMyPlayer() is null) yield return null;
        foreach (var shop in VillageShops) AddShop(shop.X, shop.Y);
    }

    void ClearMarkers()
    {
        // The village's shops may still be waiting for a member.
        StopRoutines();
        foreach (var gimmick in gimmickList.Values) gimmick.menuicons.ForEach(DestroyIcon);
        gimmickList.Clear();
        shopList.ForEach(DestroyIcon);
        shopList.Clear();
    }

    void CheckMarkerRanges()
    {
        foreach (var gimmick in gimmickList.Values)
            foreach (var icon in gimmick.menuicons) CheckRange(icon);
        foreach (var icon in shopList) CheckRange(icon);
    }

    sealed class IconGroupGimmick
    {
        internal readonly List<MiniMapIcon> menuicons = [];
        internal bool gimmickActive;
    }
}
