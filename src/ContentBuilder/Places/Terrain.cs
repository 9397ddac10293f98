using System.Numerics;
using System.Runtime.CompilerServices;

namespace Velmor.ContentBuilder.Places;

/// <summary>
/// The land of a layout between its letters. Each point belongs to the letters around it by shares, the nearest most: so
/// borders become curves, and heights slopes or steep sides.
/// </summary>
public sealed class Terrain(Layout layout)
{
    /// <summary>The ground at a point of the layout, and how near another one is (0 to 1).</summary>
    public (Ground Ground, float Edge) At(Vector2 point)
    {
        var shares = new Shares(layout, point);
        return (shares[0].Ground, 1 - Math.Clamp((shares[0].Part - shares[1].Part) * 1.8f, 0, 1));
    }

    public float HeightAt(Vector2 point)
    {
        var shares = new Shares(layout, point);
        var steep = 0f;
        for (var i = 0; i < shares.Count; i++)
            if (shares[i].Ground.Steep) steep += shares[i].Part;
        // The more of a steep ground is near, the less its neighbours give way to it.
        var power = 1 + 2.2f * MathF.Min(1, steep * 5);
        var (sum, whole) = (0f, 0f);
        for (var i = 0; i < shares.Count; i++)
        {
            var part = MathF.Pow(shares[i].Part, power);
            sum += part * shares[i].Ground.Height;
            whole += part;
        }
        return sum / whole;
    }

    /// <summary>The highest ground around a point: steep sides belong to it.</summary>
    public Ground HighestNear(Vector2 point)
    {
        var shares = new Shares(layout, point);
        var highest = shares[0].Ground;
        for (var i = 1; i < shares.Count; i++)
            if (shares[i].Ground.Height > highest.Height && shares[i].Part > 0.02f) highest = shares[i].Ground;
        return highest;
    }

    /// <summary>How much of a point belongs to which ground, the largest share first.</summary>
    ref struct Shares
    {
        Nearest shares;

        public Shares(Layout layout, Vector2 point)
        {
            // Borders wander a little, so that nobody sees the letters.
            point += new Vector2(Noise.Soft(point / 17, 1) - 0.5f, Noise.Soft(point / 17, 2) - 0.5f) * 5;
            var p = (point - layout.Corner) / Layout.Cell;
            var (column, row) = ((int)MathF.Floor(p.X), (int)MathF.Floor(p.Y));
            var (x, y) = (p.X - column - 0.5f, p.Y - row - 0.5f);
            for (var j = -1; j <= 1; j++)
            for (var i = -1; i <= 1; i++) Add(layout[column + i, row + j], Weight(i, x) * Weight(j, y));
            for (var i = 1; i < Count; i++)
            for (var j = i; j > 0 && shares[j].Part > shares[j - 1].Part; j--) (shares[j], shares[j - 1]) = (shares[j - 1], shares[j]);
        }

        /// <summary>How many grounds are near; a fifth one goes unnoticed.</summary>
        public int Count { get; private set; }

        public readonly (Ground Ground, float Part) this[int i] => shares[i];

        void Add(Ground ground, float part)
        {
            for (var i = 0; i < Count; i++)
            {
                if (!ReferenceEquals(shares[i].Ground, ground)) continue;
                shares[i].Part += part;
                return;
            }
            if (Count < Nearest.Length) shares[Count++] = (ground, part);
        }

        /// <summary>The pull of the letter before, of this one and of the next, at a distance from this one's middle.</summary>
        static float Weight(int letter, float away) => letter switch
        {
            0 => 0.75f - away * away,
            < 0 => 0.5f * (0.5f - away) * (0.5f - away),
            _ => 0.5f * (0.5f + away) * (0.5f + away),
        };
    }

    [InlineArray(Length)]
    struct Nearest
    {
        public const int Length = 4;
        (Ground Ground, float Part) first;
    }
}
