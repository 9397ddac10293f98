using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Map;

namespace Velmor.ContentBuilder.Places;

/// <summary>An object of a place that the core can address, before it is known which kind of map carries it.</summary>
sealed record Piece(SceneObject Node)
{
    public const int None = MapObjectModel.None;

    /// <summary>The mesh id of all that fades before the camera, in every place.</summary>
    public const int FadingMesh = 1;

    public int Id { get; init; } = None;

    public int MeshId { get; init; } = None;

    public int Effect { get; init; } = None;

    /// <summary>The collision group, for a piece that carries a collider.</summary>
    public int Group { get; init; } = None;

    public bool IsLand { get; init; }

    public AnimationClip? Motion { get; init; }

    public Vector3 Spin { get; init; }

    public MOTextureAnimationData? Pictures { get; init; }
}
