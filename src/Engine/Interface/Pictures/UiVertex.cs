using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>A corner of an interface triangle.</summary>
/// <param name="Position">In the space of the rectangle that it belongs to.</param>
/// <param name="Color">Multiplies the texture's colour.</param>
/// <param name="Texture">From the lower left corner of the texture, in parts of its size.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct UiVertex(Vector3 Position, Color32 Color, Vector2 Texture, Vector2 Second = default, Vector4 Extra = default);
