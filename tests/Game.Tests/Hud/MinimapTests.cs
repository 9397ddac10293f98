/*
 * Checks where the minimap puts its icons, which of them show, and what happens to calls that come
 * before there is a map. Tests speak to the factory on the controller or directly to the map, and
 * Load creates that map only when a test wants it. Icons are then read from the root of their
 * type, with places measured relative to the map's root.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Ui;
using static Velmor.Game.Hud.MiniMapController;

namespace Velmor.Game.Tests.Hud;

public sealed class MinimapTests : HudRun
{
    /// <summary>
    /// A point (x, z) lands at (100 + x / 2, -50 - z / 2), so a shop at (20, 40) appears at (110,
    /// -70).
    /// </summary>
    static readonly MinimapAsset Halved = new() { pointOffset = new(100, -50), useCustomScale = true, customScale = new(0.5f) };

    readonly MiniMapFactory factory;

    /// <summary>
    /// Null until Load runs; the waiting test relies on that to fill the factory first.
    /// </summary>
    MiniMapController map = null!;

    public MinimapTests() => factory = Controller.Add<MiniMapFactory>();

    [Fact]
    public void A_gimmick_is_a_run_of_icons_that_a_second_placing_replaces()
    {
        Load();
        map.InitializeMiniMap("map", Halved);
        map.SetMapGimmickPosition(1, 0, 0, 90, 0, type: 14);
        map.SetMapGimmickPosition(1, 10, 20, 40, 20, type: 14);
        Frames(1);

        // Three icons 24 apart, around (34 + 7, 20) at half the scale.
        Assert.Equal([new(96.5f, -60), new(120.5f, -60), new(144.5f, -60)], Places(RootType.Gimmick).OrderBy(place => place.X));
    }

    [Theory]
    [InlineData(13, null, false)]
    [InlineData(13, 1, true)]
    [InlineData(13, 2, false)]
    [InlineData(14, 0, true)]
    [InlineData(15, null, true)]
    [InlineData(16, null, false)]
    public void A_gimmick_shows_by_its_type_or_by_an_earlier_switch(int type, int? switched, bool isShown)
    {
        Load();
        // The switch comes before the gimmick exists, so the factory has to remember it by number;
        // null leaves the type alone to decide.
        if (switched is { } on) factory.ToggleGimmick(7, on);
        factory.AddGimmick(7, 0, 0, 10, 0, type);

        Assert.Equal(isShown, Icons(RootType.Gimmick).Single().Active);
    }

    [Fact]
    public void What_comes_before_the_minimap_waits_in_its_order_unless_the_script_changes()
    {
        factory.AddCloakRoom(0, 0);
        OrvelEngine.AnnounceChangeScript();
        // This shop would appear at (100, -50), but the initialization that follows drops it, so
        // the final list holds just the 70 later ones.
        factory.AddShop(0, 0);
        factory.InitializeMiniMap(0, 0, "map", Halved);
        // More than the table of routines has room for.
        for (var shop = 0; shop < 70; shop++) factory.AddShop(20, 40);
        factory.AddGimmick(3, 0, 0, 0, 0, 13);
        Frames(3);
        Assert.False(factory.IsMiniMapMarkExist(3));

        // With a map present the waiting calls are carried out, and two frames are enough for all
        // 70 shops.
        Load();
        Frames(2);

        Assert.Equal(Enumerable.Repeat(new Vector2(110, -70), 70), Places(RootType.Shop));
        Assert.Equal((true, 0, 0), (factory.IsMiniMapMarkExist(3), Icons(RootType.Gimmick).Count, Icons(RootType.CloakRoom).Count));
    }

    [Fact]
    public void Members_outlive_a_new_map_and_a_far_one_has_an_arrow_until_it_leaves()
    {
        FakeRoom.Join(Controller, seat: 1);
        Load();
        var own = Member(seat: 1).Player;
        var other = Member(seat: 0, isOwn: false).Player;
        var arrow = map.offMapIndicators[0];
        map.InitializeMiniMap("map", Halved);
        // 160 away from the own member is still without an arrow; the own member's step to 2 makes
        // it 162 and brings the arrow up.
        other.Transform.LocalPosition = new(-160, 0, 0);
        Frames(1);
        Assert.False(arrow.Owner.Active);

        // The scene's x runs against the map's.
        own.Transform.LocalPosition = new(2, 0, 0);
        Frames(1);
        Assert.True(arrow.Owner.Active);
        Assert.Equal(1, -arrow.Transform.Up.X, 0.001f);

        other.Owner.Destroy();
        Frames(3);
        Assert.Equal((false, 1), (arrow.Owner.Active, Icons(RootType.Player).Count));
    }

    IReadOnlyList<SceneObject> Icons(RootType root) => map.menuRootList[(int)root].Owner.Children;

    /// <summary>
    /// Rounding to tenths keeps float noise out of the exact comparisons.
    /// </summary>
    IEnumerable<Vector2> Places(RootType root) =>
        Icons(root).Select(icon => Vector2.Round(map.miniMapRoot.InverseTransformPoint(icon.Transform.Position).AsVector2() * 10) / 10);

    void Load() => map = Part<MiniMapController>(part =>
    {
        var icon = World.AddTemplate("Icon");
        part.iconTempra = icon.Add<MiniMapIcon>();
        part.iconTempra.icon = icon.Add<Image>();
        part.mask = Part<WMask>();
        part.miniMapImage = Part<Image>();
        part.miniMapRoot = part.mask.Owner.AddChild("Map").Transform;
        // One root for each name, in the order of the enum's values, because Icons uses the value
        // as the index.
        part.menuRootList = [.. Enum.GetNames<RootType>().Select(name => part.miniMapRoot.Owner.AddChild(name).Transform)];
        part.offMapIndicators = [Part<Image>(), Part<Image>()];
    });
}
