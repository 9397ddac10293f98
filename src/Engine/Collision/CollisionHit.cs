using System.Numerics;

namespace Velmor.Engine;

/// <summary>What a ray or a moving shape met first.</summary>
/// <param name="Collider">What was met.</param>
/// <param name="Point">Where, in the world.</param>
/// <param name="Normal">The way out of the surface there.</param>
/// <param name="Distance">How far the ray or shape came.</param>
/// <param name="Triangle">The triangle of a mesh, counted through all its submeshes; -1 for other shapes.</param>
public readonly record struct CollisionHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance, int Triangle);
