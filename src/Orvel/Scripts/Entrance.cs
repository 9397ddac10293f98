using System.Numerics;

namespace Velmor.Orvel.Scripts;

/// <summary>Where the party comes into a zone.</summary>
readonly record struct Entrance(Vector3 Position, float Heading);
