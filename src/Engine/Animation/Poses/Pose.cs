using System.Numerics;

namespace Velmor.Engine;

/// <summary>The placements of all nodes and the values of all settings that an object's clips move, at one moment.</summary>
sealed class Pose
{
    internal NodePose[] Nodes = [];
    internal Vector4[] Values = [];

    internal void CopyFrom(Pose other)
    {
        Resize(other.Nodes.Length, other.Values.Length);
        other.Nodes.CopyTo(Nodes, 0);
        other.Values.CopyTo(Values, 0);
    }

    /// <summary>Takes over a pose that was taken when fewer things were moved; the rest stays.</summary>
    internal void Overlay(Pose earlier)
    {
        earlier.Nodes.CopyTo(Nodes, 0);
        earlier.Values.CopyTo(Values, 0);
    }

    /// <summary>Goes some part of the way, from 0 to 1, towards another pose.</summary>
    internal void Blend(Pose other, float part)
    {
        for (var i = 0; i < Nodes.Length; i++)
        {
            ref var mine = ref Nodes[i];
            ref readonly var its = ref other.Nodes[i];
            mine.Position = Vector3.Lerp(mine.Position, its.Position, part);
            mine.Rotation = Quaternion.Lerp(mine.Rotation, its.Rotation, part);
            mine.Scale = Vector3.Lerp(mine.Scale, its.Scale, part);
        }
        for (var i = 0; i < Values.Length; i++) Values[i] = Vector4.Lerp(Values[i], other.Values[i], part);
    }

    internal void Resize(int nodes, int values)
    {
        if (Nodes.Length != nodes) Array.Resize(ref Nodes, nodes);
        if (Values.Length != values) Array.Resize(ref Values, values);
    }
}
