using System.Numerics;

namespace Velmor.Engine;

/// <summary>The way in which a filled picture grows.</summary>
public enum FillMethod
{
    Horizontal,
    Vertical,
    /// <summary>A quarter of a turn around a corner.</summary>
    Radial90,
    /// <summary>Half a turn around the middle of a side.</summary>
    Radial180,
    /// <summary>A full turn around the centre.</summary>
    Radial360,
}

/// <summary>
/// The side on which a filled picture begins to grow; for a quarter turn the corner that follows the side clockwise, so that
/// Bottom is the lower left and Left the upper left corner.
/// </summary>
public enum FillOrigin
{
    Bottom,
    Left,
    Top,
    Right,
}

/// <summary>Draws the part of a picture that a gauge or dial shows.</summary>
static class ImageFill
{
    const float Quarter = MathF.PI / 2f;

    internal static void Add(
        ShapePart to, Rect area, Rect texture, Color32 color, FillMethod method, FillOrigin origin, float amount, bool clockwise)
    {
        if (amount <= 0f) return;
        if (amount >= 1f) to.AddQuad(area, texture, color);
        else if (method == FillMethod.Horizontal) AddStraight(to, area, texture, color, axis: 0, origin == FillOrigin.Right, amount);
        else if (method == FillMethod.Vertical) AddStraight(to, area, texture, color, axis: 1, origin == FillOrigin.Top, amount);
        else AddRadial(to, area, texture, color, method, origin, amount, clockwise);
    }

    static void AddStraight(ShapePart to, Rect area, Rect texture, Color32 color, int axis, bool fromFarSide, float amount)
    {
        var (from, until) = (Vector2.Zero, Vector2.One);
        if (fromFarSide) from[axis] = 1f - amount;
        else until[axis] = amount;
        to.AddQuad(At(area, from), At(area, until), At(texture, from), At(texture, until), color);
    }

    /// <summary>
    /// The turn is measured in a square around its centre, where every side and corner is reached after the same share of the
    /// way, whatever the picture's proportions.
    /// </summary>
    static void AddRadial(
        ShapePart to, Rect area, Rect texture, Color32 color, FillMethod method, FillOrigin origin, float amount, bool clockwise)
    {
        // Angles run anticlockwise from the right; the origins clockwise from below.
        var side = -Quarter - (int)origin * Quarter;
        var (center, quarters, start) = method switch
        {
            FillMethod.Radial360 => (new Vector2(0.5f), 4, side),
            FillMethod.Radial180 => (new Vector2(0.5f) + Direction(side) * 0.5f, 2, clockwise ? side - Quarter : side + Quarter),
            _ => (CornerAfter(origin), 1, clockwise ? side - Quarter * 2 : side + Quarter),
        };
        var reach = new Vector2(center.X == 0.5f ? 0.5f : 1f, center.Y == 0.5f ? 0.5f : 1f);
        var sweep = quarters * Quarter * amount;
        var turn = clockwise ? -1f : 1f;
        var middle = Vertex(area, texture, center, color);
        var last = Vertex(area, texture, center + OnSquare(start) * reach, color);
        // Corners lie at odd eighths of a turn.
        for (var corner = Quarter / 2; corner < sweep; corner += Quarter)
            Step(center + OnSquare(start + turn * corner) * reach);
        Step(center + OnSquare(start + turn * sweep) * reach);

        void Step(Vector2 point)
        {
            var next = Vertex(area, texture, point, color);
            if (clockwise) to.AddTriangle(middle, last, next);
            else to.AddTriangle(middle, next, last);
            last = next;
        }
    }

    static Vector2 CornerAfter(FillOrigin origin) => origin switch
    {
        FillOrigin.Bottom => new(0, 0),
        FillOrigin.Left => new(0, 1),
        FillOrigin.Top => new(1, 1),
        _ => new(1, 0),
    };

    static Vector2 Direction(float angle) => new(MathF.Round(MathF.Cos(angle)), MathF.Round(MathF.Sin(angle)));

    static Vector2 OnSquare(float angle)
    {
        var direction = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        return direction / MathF.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y));
    }

    static CanvasVertex Vertex(Rect area, Rect texture, Vector2 at, Color32 color) => new(new(At(area, at), 0), color, At(texture, at));

    static Vector2 At(Rect area, Vector2 part) => area.Min + area.Size * part;
}
