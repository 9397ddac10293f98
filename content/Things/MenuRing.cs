using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Things;

/// <summary>The things that stand in the ring of the world map's menu. Each is about ten units high.</summary>
static class MenuRing
{
    [Bundle("f110"), Bundle("f110_anim")]
    static void Wheel(BundleMaker bundle) => new Still(figure =>
    {
        var hub = new Vector3(0, 5, 0);
        figure.Add(Ring(hub, 4.4f, 0.7f).Turned(90, 0, 0, hub), Palette.Bark);
        figure.Add(Egg(hub, new(1.2f, 1.2f, 1.1f)), Palette.Gold);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            figure.Add(Limb(hub, hub + new Vector3(sin, cos, 0) * 4.2f, 0.4f, 0.36f).Fine(0.4f), Palette.Linen);
        }
    }, 0.5f).Pack(bundle);

    [Bundle("f141"), Bundle("f141_anim")]
    static void Friends(BundleMaker bundle) => new Still(figure =>
    {
        Pawn(figure, new(-2.4f, 0, -0.6f), 1, Palette.Teal);
        Pawn(figure, new(2.4f, 0, 0.8f), 0.8f, Palette.Marigold);
    }, 0.5f).Pack(bundle);

    [Bundle("f052"), Bundle("f052_anim")]
    static void Diary(BundleMaker bundle) => new Still(figure =>
    {
        figure.Part("obj").Add(Solid.Box(new(0.2f, 5, 0), new(6.6f, 8.8f, 1.8f), 0.1f), Palette.Paper);
        foreach (var z in (float[])[-1.1f, 1.1f])
            figure.Part("obj").Add(Solid.Box(new(0, 5, z), new(7.4f, 9.6f, 0.5f), 0.2f), Palette.Brick);
        figure.Part("obj").Add(Solid.Box(new(-3.5f, 5, 0), new(0.9f, 9.6f, 2.7f), 0.3f), Palette.Leather);
        figure.Add(Egg(new(0.2f, 5.6f, 1.3f), new(1.5f, 1.5f, 0.4f)).Fine(0.36f), Palette.Gold);
    }).Pack(bundle);

    [Bundle("f139"), Bundle("f139_anim")]
    static void Hourglass(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(new(0, 1, 0), 0.2f, (2.4f, 0), (2.2f, 1.8f), (0.5f, 4), (2.2f, 6.2f), (2.4f, 8)),
            Paint.Rising(Palette.Marigold, 2, Palette.Frost, 6));
        foreach (var y in (float[])[0, 9]) figure.Add(Spun(new(0, y, 0), 0.3f, (3.4f, 0.2f), (3.4f, 0.8f)), Palette.Bark);
        figure.Add(Limb(new(3, 1, 0), new(3, 9, 0), 0.36f, 0.36f).Twice().Fine(0.4f), Palette.Gold);
    }, 0.5f).Pack(bundle);

    [Bundle("f067"), Bundle("f067_anim")]
    static void Cog(BundleMaker bundle) => new Still(figure =>
    {
        var hub = new Vector3(0, 5, 0);
        figure.Add(Ring(hub, 2.7f, 1.2f).Turned(90, 0, 0, hub), Palette.Iron);
        for (var i = 0; i < 8; i++)
            figure.Add(Brick(hub + new Vector3(0, 4, 0), new(1.6f, 2, 1.6f), 0.3f).Turned(0, 0, i * 45, hub), Palette.Iron);
    }, 0.5f).Pack(bundle);

    [Bundle("f143"), Bundle("f143_anim")]
    static void Basket(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(default, 0.4f, (2.8f, 0), (4.2f, 4.4f)), Palette.Leather);
        figure.Add(Ring(new(0, 5, 0), 3.9f, 0.4f).Turned(90, 0, 0, new(0, 5, 0)).Above(4).Fine(0.4f), Palette.Linen);
        figure.Add(Ball(new(1.4f, 5, 0.8f), 1.6f), Palette.Brick);
        figure.Add(Ball(new(-1.5f, 5, -0.2f), 1.6f), Palette.Meadow);
    }, 0.5f).Pack(bundle);

    [Bundle("f142"), Bundle("f142_anim")]
    static void Bell(BundleMaker bundle) => new Still(figure =>
    {
        figure.Add(Spun(new(0, 1.4f, 0), 0.4f, (4, 0), (2.7f, 1.8f), (2.3f, 5), (0.8f, 6.8f)), Palette.Gold);
        figure.Add(Ring(default, 0.9f, 0.36f).Turned(90, 0, 0).Moved(0, 9.2f, 0).Fine(0.36f), Palette.Leather);
        figure.Add(Ball(new(0.5f, 1, 0), 1), Palette.Iron);
    }, 0.5f).Pack(bundle);

    static void Pawn(Figure figure, Vector3 foot, float size, Color32 cloth)
    {
        figure.Add(Spun(foot, 0.4f, (2.4f * size, 0), (1 * size, 6 * size)), cloth);
        figure.Add(Ball(foot + new Vector3(0, 7.8f * size, 0), 2 * size), Palette.Cream);
    }
}
