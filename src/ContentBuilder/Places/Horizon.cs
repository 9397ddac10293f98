using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>What lies around a place: on each side the land goes on as most of its border, until the air hides it.</summary>
static class Horizon
{
    const float Far = 4000;

    public static Mesh Around(Layout layout)
    {
        var shell = new Shell();
        var (right, bottom) = (layout.Columns - 1, layout.Rows - 1);
        Ground[] sides =
        [
            Most(Enumerable.Range(0, layout.Columns).Select(c => layout[c, 0])),
            Most(Enumerable.Range(0, layout.Rows).Select(r => layout[right, r])),
            Most(Enumerable.Range(0, layout.Columns).Select(c => layout[c, bottom])),
            Most(Enumerable.Range(0, layout.Rows).Select(r => layout[0, r])),
        ];
        // The lowest goes all round below the others, so that nothing gapes between a high side and a low one.
        var lowest = sides.MinBy(g => g.Height)!;
        for (var side = 0; side < 4; side++)
        {
            Add(shell, layout, side, lowest, lowest.Height - 0.5f);
            Add(shell, layout, side, sides[side], sides[side].Height);
        }
        return shell.ToMesh("beyond");
    }

    static Ground Most(IEnumerable<Ground> border) => border.GroupBy(g => g).MaxBy(g => g.Count())!.Key;

    static void Add(Shell shell, Layout layout, int side, Ground ground, float height)
    {
        var (middle, half) = (layout.Corner + layout.Size / 2, layout.Size / 2);
        var color = (Color32)ground.At(layout.Corner, 0);
        shell.AddQuad(Corner(side, Far), Corner(side + 1, Far), Corner(side + 1, 0), Corner(side, 0));

        int Corner(int corner, float beyond)
        {
            var (x, z) = (corner % 4 is 1 or 2 ? 1 : -1, corner % 4 is 2 or 3 ? 1 : -1);
            return shell.Add(new(-middle.X - x * (half.X + beyond), height, middle.Y + z * (half.Y + beyond)), Vector3.UnitY, color);
        }
    }
}
