/*
 * Applies one field of a template to its SceneObject. Set chooses the case by the name and by the
 * shape of the value, so "position: 1 2" ends in the same error as an unknown name. Fill, hang and
 * strip give the object a UiRect if it has none; the latter two get their anchor and numbers from
 * Read.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>The fields of an object itself, and the short forms that place its rectangle.</summary>
static class ObjectFields
{
    static readonly Dictionary<string, Vector2> Anchors = new()
    {
        ["TopLeft"] = new(0, 1),
        ["Top"] = new(0.5f, 1),
        ["TopRight"] = new(1, 1),
        ["Left"] = new(0, 0.5f),
        ["Middle"] = new(0.5f, 0.5f),
        ["Right"] = new(1, 0.5f),
        ["BottomLeft"] = new(0, 0),
        ["Bottom"] = new(0.5f, 0),
        ["BottomRight"] = new(1, 0),
    };

    internal static void Set(SceneObject o, Field field)
    {
        var numbers = ValueParser.Numbers(field.Value);
        switch (field.Name)
        {
            case "position" when numbers is [var x, var y, var z]: o.Transform.LocalPosition = new(x, y, z); break;
            case "rotation" when numbers is [var x, var y, var z]: o.Transform.LocalEulerAngles = new(x, y, z); break;
            case "scale" when numbers is [var x, var y, var z]: o.Transform.LocalScale = new(x, y, z); break;
            case "scale" when numbers is [var all]: o.Transform.LocalScale = new Vector3(all); break;
            case "layer" when int.TryParse(field.Value, out var layer) && layer is >= 0 and < 32: o.Layer = layer; break;
            case "tag": o.Tag = field.Value; break;
            case "active" when field.Value is "true" or "false": o.Active = field.Value == "true"; break;
            case "fill" when numbers is [var all]: o.GetOrAdd<UiRect>().Fill(all, all, all, all); break;
            case "fill" when numbers is [var left, var right, var top, var bottom]:
                // The template's order is left, right, top, bottom, but Fill takes left, bottom,
                // right, top.
                o.GetOrAdd<UiRect>().Fill(left, bottom, right, top);
                break;
            case "hang": Hang(o.GetOrAdd<UiRect>(), field); break;
            case "strip": Strip(o.GetOrAdd<UiRect>(), field); break;
            default:
                throw field.Line.Error($"\"{field.Line.Text}\": an object has position and rotation (x y z), scale, layer (0 to 31), tag, "
                    + "active (true or false), fill (one margin or four), hang, strip and text; a component begins with \"+ \"");
        }
    }

    static void Hang(UiRect rect, Field field)
    {
        if (Read(field) is not ({ } anchor, [var x, var y, var width, var height]))
            throw field.Line.Error($"hang takes one of {string.Join(", ", Anchors.Keys)}, then x, y, width and height");
        rect.Pivot = anchor;
        rect.Hang(anchor, new(x, y), new(width, height));
    }

    static void Strip(UiRect rect, Field field)
    {
        // A side has exactly one coordinate at 0.5: Top is (0.5, 1) and passes, while TopLeft has
        // none and Middle has two, so both are refused.
        if (Read(field) is not ({ } side, [var distance, var thickness, var margin]) || (side.X == 0.5f) == (side.Y == 0.5f))
            throw field.Line.Error("strip takes Top, Bottom, Left or Right, then its distance from there, its thickness and its margin");
        // "Top 10 40 5" gives along (1, 0) and across (0, 1), so the anchors run from (0, 1) to
        // (1, 1), the size is (-10, 40) and the position (0, -10).
        var along = side.X == 0.5f ? Vector2.UnitX : Vector2.UnitY;
        var across = Vector2.One - along;
        rect.Pivot = side;
        rect.AnchorMin = side * across;
        rect.AnchorMax = side * across + along;
        rect.SizeDelta = across * thickness - along * 2 * margin;
        // The factor is 1 at Left and Bottom, -1 at Right and Top, and 0 along the side, so a
        // positive distance leads inwards.
        rect.AnchoredPosition = (Vector2.One - 2 * side) * distance;
    }

    /// <summary>
    /// An unknown anchor or a missing rest gives two nulls, which fail the patterns in Hang and
    /// Strip.
    /// </summary>
    static (Vector2? Anchor, float[]? Numbers) Read(Field field) =>
        field.Value.Split(' ', 2) is [var name, var rest] && Anchors.TryGetValue(name, out var anchor)
            ? (anchor, ValueParser.Numbers(rest))
            : default;
}
