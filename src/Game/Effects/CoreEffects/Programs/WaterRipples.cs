/*
 * Simulates ripples on a grid of 17 by 17 heights and shows them as a mesh. MakeWave sets the
 * middle height, and each Step works out the next heights from the last two states, then writes
 * them into the mesh. Heights and mesh positions share one index, row * Side + column.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>A square of water on which one drop spreads for ever.</summary>
sealed class WaterRipples
{
    const int WATER_TESS = 16, Side = WATER_TESS + 1;

    float[] current = new float[Side * Side], previous = new float[Side * Side];

    public WaterRipples(float width)
    {
        var cells = Enumerable.Range(0, Side * Side).Select(i => new Vector2(i % Side, i / Side)).ToList();
        var corners = from row in Enumerable.Range(0, WATER_TESS) from column in Enumerable.Range(0, WATER_TESS) select row * Side + column;
        Mesh = new Mesh
        {
            Positions = [.. cells.Select(cell => new Vector3(cell.X * width / Side - width / 2, 0, cell.Y * width / Side - width / 2))],
            Normals = [.. cells.Select(_ => Vector3.UnitY)],
            Colors = [.. cells.Select(_ => (Color32)Color.White)],
            TextureCoordinates = [.. cells.Select(cell => cell / WATER_TESS)],
            Submeshes = [[.. corners.SelectMany(g => new[] { g, g + Side, g + Side + 1, g + Side + 1, g + 1, g })]],
        };
        Mesh.FindBounds();
    }

    public Mesh Mesh { get; }

    /// <summary>
    /// Index 289 / 2 = 144 is row 8, column 8, the middle of the grid.
    /// </summary>
    public void MakeWave(float power) => current[current.Length / 2] = power;

    public void Step()
    {
        // The outermost rows and columns are skipped: they have no full set of neighbours and stay
        // at height 0.
        for (var row = 1; row < WATER_TESS; row++)
        {
            for (var i = row * Side + 1; i < row * Side + WATER_TESS; i++)
                previous[i] = (current[i - Side] + current[i + Side] + current[i - 1] + current[i + 1]) / 2 - previous[i];
        }
        (current, previous) = (previous, current);
        // After the swap current holds the new heights. With a wave of 1 in the middle, the first
        // step gives its four neighbours 0.5 and the middle 0.
        for (var i = 0; i < current.Length; i++) Mesh.Positions[i].Y = current[i];
        Mesh.FindNormals();
        Mesh.FindTangents();
        Mesh.Changed();
    }
}
