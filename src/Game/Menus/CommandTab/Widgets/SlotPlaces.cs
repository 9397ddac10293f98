using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>Where a widget stands among the slots, in the space of their parent.</summary>
static class SlotPlaces
{
    public static Vector3 Between(Component first, Component second) =>
        (first.Transform.LocalPosition + second.Transform.LocalPosition) / 2;

    /// <summary>The height of the middle of two or three slots in a column.</summary>
    public static float MiddleY(Component first, Component second, Component? third) =>
        third is null ? Between(first, second).Y : second.Transform.LocalPosition.Y;

    /// <summary>The touch slots run in a zigzag, even ones above. This is the gap between the outer two of three.</summary>
    /// <param name="inwards">How far from their row, towards the other one.</param>
    public static Vector3 InZigzag(int start, Component first, Component second, float inwards) =>
        new(second.Transform.LocalPosition.X, first.Transform.LocalPosition.Y + (int.IsOddInteger(start) ? inwards : -inwards), 0);
}
