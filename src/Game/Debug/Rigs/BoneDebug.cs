using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Draws all bones below its object as lines, each with the three axes of its end.</summary>
public sealed class BoneDebug : Component
{
    const float LeftOut = 0.1f;
    const float AxisLength = 0.05f;

    protected override void OnLateFrame() => drawbone(Transform);

    void drawbone(Transform parent)
    {
        foreach (var child in parent.Owner.Children.Select(child => child.Transform))
        {
            var (from, to) = (parent.Position, child.Position);
            DebugLines.Draw(World, Vector3.Lerp(from, to, LeftOut), Vector3.Lerp(to, from, LeftOut));
            foreach (var axis in (ReadOnlySpan<Vector3>)[child.Right, child.Up, child.Forward])
                DebugLines.Draw(World, to, to + axis * AxisLength);
            drawbone(child);
        }
    }
}
