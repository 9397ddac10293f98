/*
 * Builds a house whose front looks along +Z. Shape passes half the Width and Depth to RoofOn and
 * Timber, while Door and Window take the point where they belong. Width and Depth move the walls,
 * roof and openings, but heights and the sizes of door and windows are fixed.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A plastered house under a roof that sags like a hat. Its gable looks forward.</summary>
sealed class House : Prop
{
    [Setting] public Color32 Roof { get; set; } = Palette.Brick;

    [Setting] public float Width { get; set; } = 40;

    [Setting] public float Depth { get; set; } = 34;

    [Setting] public bool Lit { get; set; } = true;

    public override float Shade => 30;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(Width, 60, Depth));

    public override void Shape(Figure figure)
    {
        var (w, d) = (Width / 2, Depth / 2);
        figure.Add(Brick(new(0, 12, 0), new(Width, 30, Depth), 4).Fine(4.4f), Paint.Rising(Palette.Stone, 4, Palette.Cream, 6));
        RoofOn(figure, w, d);
        Timber(figure, w, d);
        Door(figure, new(0, 0, d));
        // Below a Width of about 33 the front windows run into the door frame: the frame reaches
        // 5.85 from the middle, and a window, centred at 0.62 of w, takes 4.25 to each side.
        foreach (var side in (float[])[-1, 1])
        {
            Window(figure, new(side * w * 0.62f, 14, d), 0, 6.5f);
            // The side windows get opposite quarter turns, one for each side wall.
            Window(figure, new(side * w, 14, -d * 0.1f), side * 90, 7.5f);
        }
        Window(figure, new(0, 30, d + 1), 0, 6);
        figure.Part("obj").Add(Solid.Box(new(w * 0.55f, 44, -d * 0.45f), new(7, 20, 7), 1), Palette.Stone);
        figure.Part("obj").Add(Solid.Box(new(w * 0.55f, 54, -d * 0.45f), new(8.6f, 2.6f, 8.6f), 0.8f), Palette.Slate);
    }

    /// <summary>
    /// Builds the roof as one outline pulled along Z, then the gable and the ridge beam. The
    /// outline must run round without crossing itself: left to right over the top, then right to
    /// left underneath.
    /// </summary>
    void RoofOn(Figure figure, float w, float d)
    {
        // Steep at the ridge and flat at the eaves, on both sides.
        var outline = new List<Vector2>();
        for (var i = -8; i <= 8; i++)
        {
            var t = MathF.Abs(i) / 8f;
            // The middle, t = 0, lies at 47, and the eaves, t = 1, at 47 - 28 + 2 = 21.
            outline.Add(new(i / 8f * (w + 7), 47 - 28 * MathF.Pow(t, 0.8f) + 2 * t * t));
        }
        for (var i = 8; i >= -8; i--)
        {
            var t = MathF.Abs(i) / 8f;
            // The underside lies at 41 in the middle and 17 at the eaves, so the roof thins from 6
            // to 4.
            outline.Add(new(i / 8f * (w + 6), 41 - 26 * MathF.Pow(t, 0.9f) + 2 * t * t));
        }
        // The extra 12 lets the roof overhang 6 at front and back. The paint changes shade every 5
        // units of height, like rows of tiles: height 22 gives 4.4 % 2 = 0.4, the plain colour,
        // and 27 gives 1.4, the darker one.
        figure.Add(Cutout(new(0, 0, 0), Depth + 12, 1.6f, [.. outline]).Fine(3.9f),
            new Paint(p => Color.Lerp(Roof, (Color)Roof * new Color(0.84f, 0.78f, 0.84f), MathF.Floor((p.Y + p.Z * 0.04f) / 5 % 2))));
        // The gable below it.
        figure.Add(Cutout(default, Depth - 3, 0.6f, new(-w + 2, 20), new(0, 44), new(w - 2, 20)).Fine(4.4f), Palette.Cream);
        // The beam runs 1 beyond the roof at both ends, so its ends show.
        figure.Part("obj").Add(Solid.Beam(new(0, 46.5f, -d - 7), new(0, 46.5f, d + 7), 3.4f, 3.4f, 1), Palette.Bark);
    }

    static void Timber(Figure figure, float w, float d)
    {
        var wood = figure.Part("obj");
        foreach (var x in (float[])[-w + 1.2f, w - 1.2f]) wood.Add(Solid.Box(new(x, 13, d), new(3, 26, 1.8f), 0.6f), Palette.Bark);
        wood.Add(Solid.Box(new(0, 24.5f, d + 0.2f), new(w * 2, 2.8f, 1.8f), 0.6f), Palette.Bark);
        foreach (var side in (float[])[-1, 1]) wood.Add(Solid.Beam(new(side * (w - 5), 25.5f, d - 0.8f), new(side * 3.5f, 40, d - 0.8f),
            2.2f, 1.8f, 0.5f), Palette.Bark);
    }

    static void Door(Figure figure, Vector3 at)
    {
        Vector2[] arch = [new(-5, 0), new(-5, 13), new(-3.6f, 16.5f), new(0, 18), new(3.6f, 16.5f), new(5, 13), new(5, 0)];
        // Scaling the arch about the middle of its foot widens it to the sides and top but keeps
        // it on the ground, which leaves a frame round the door.
        figure.Add(Cutout(at, 2.4f, 0.8f, [.. arch.Select(p => p * 1.17f)]).Fine(2f), Palette.Bark);
        figure.Add(Cutout(at + new Vector3(0, 0, 0.9f), 1.8f, 0.5f, arch).Fine(2f), Palette.Teal);
        figure.Add(Ball(at + new Vector3(3, 8.5f, 2.1f), 0.8f).Fine(0.6f), Palette.Gold);
        figure.Part("obj").Add(Solid.Box(at + new Vector3(0, 0.5f, 4), new(16, 1.6f, 7), 0.6f), Palette.Stone);
    }

    /// <summary>
    /// Parts are made about the origin facing +Z and stacked outwards, with frame, pane and bars at
    /// 0.2, 0.7 and 1.2, so that none hides the next.
    /// </summary>
    void Window(Figure figure, Vector3 at, float turn, float size)
    {
        // The turn comes before the move. The other way round, the window would swing about the
        // middle of the house.
        var place = Turn.Matrix(0, turn, 0) * Matrix4x4.CreateTranslation(at);
        var wood = figure.Part("obj");
        wood.Add(Solid.Box(new(0, 0, 0.2f), new(size + 2, size + 3, 1.6f), 0.5f).Placed(place), Palette.Bark);
        if (Lit) wood.Add(Solid.Box(new(0, 0, 0.7f), new(size, size + 1, 1.2f), 0.2f).Placed(place), Palette.Glow, Surface.Glow);
        else wood.Add(Solid.Box(new(0, 0, 0.7f), new(size, size + 1, 1.2f), 0.2f).Placed(place), Palette.Dusk);
        wood.Add(Solid.Box(new(0, 0, 1.2f), new(0.9f, size + 1, 0.9f), 0.2f).Placed(place), Palette.Bark);
        wood.Add(Solid.Box(new(0, 0, 1.2f), new(size, 0.9f, 0.9f), 0.2f).Placed(place), Palette.Bark);
        wood.Add(Solid.Box(new(0, -size / 2 - 1.8f, 1.6f), new(size + 3, 2, 3), 0.6f).Placed(place), Palette.Brick);
    }
}
