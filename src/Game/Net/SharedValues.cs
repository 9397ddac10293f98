using System.Numerics;
using Velmor.Engine;
using Velmor.Net.Serialization;

namespace Velmor.Game.Net;

/// <summary>The engine's value types that members of a room send each other.</summary>
static class SharedValues
{
    static readonly Type[] Types =
    [
        typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Vector2Int), typeof(Vector3Int), typeof(Quaternion), typeof(Matrix4x4),
        typeof(Color), typeof(Color32), typeof(Rect), typeof(RectInt), typeof(Bounds), typeof(LayerMask),
    ];

    public static void Register() => Array.ForEach(Types, ObjectFactory.Instance.Register);
}
