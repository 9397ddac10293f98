/*
 * Lights a world, puts each item into a cell of a grid and draws everything as one picture with an
 * orthographic camera. The grid's measures decide both where models stand and how much the camera
 * sees, so the two must change together.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Looking;

/// <summary>Shows models side by side, each from an angle of its own.</summary>
static class ContactSheet
{
    const int Columns = 8;
    const float CellWidth = 18, CellHeight = 26;

    /// <param name="items">Moments as <see cref="LookingGlass.Place"/> takes them, with an angle if wanted: "c100:run:0.25@90".</param>
    public static Picture Draw(LookingGlass glass, IReadOnlyList<string> items)
    {
        var sun = glass.World.AddObject("Sun").Add<Light>();
        sun.Transform.LocalEulerAngles = new Vector3(42, 24, 0);
        sun.Color = new Color(0.72f, 0.69f, 0.63f);
        sun.CastsShadows = true;
        glass.Surroundings.Ambient = new Color(0.5f, 0.48f, 0.56f);
        glass.Surroundings.ShadowDistance = 400;

        var columns = Math.Min(items.Count, Columns);
        // Rounds up: 9 items in 8 columns give (9 + 7) / 8 = 2 rows.
        var rows = (items.Count + columns - 1) / columns;
        for (var i = 0; i < items.Count; i++)
        {
            var (moment, angle) = items[i].Split('@') is [var m, var a] ? (m, float.Parse(a)) : (items[i], 25);
            // Columns are centred on x = 0 and rows go down from y = 0: three items stand at -18,
            // 0 and 18.
            glass.Place(moment, new Vector3((i % columns - (columns - 1) / 2f) * CellWidth, i / columns * -CellHeight, 0), 180 - angle);
        }

        var camera = glass.World.AddObject("Camera").Add<Camera>();
        camera.Background = new Color(0.83f, 0.87f, 0.83f);
        camera.IsOrthographic = true;
        camera.Far = 600;
        // Half the height that must be seen, by rows or by columns, whichever needs more: one row
        // of 8 at 16:9 gives max(26, 81) / 2 = 40.5.
        camera.OrthographicSize = MathF.Max(rows * CellHeight, columns * CellWidth / camera.Aspect) / 2;
        var middle = new Vector3(0, CellHeight * (0.45f - (rows - 1) / 2f), 0);
        camera.Transform.LocalPosition = middle + new Vector3(0, 40, -200);
        camera.Transform.LookAt(middle);
        return glass.Draw();
    }
}
