namespace Velmor.Orvel.World;

/// <summary>A blow that is about to fall.</summary>
/// <param name="Reach">From the striker's middle.</param>
/// <param name="Width">The angle to either side of its heading.</param>
/// <param name="WindUp">The frame of the striker's state in which it falls.</param>
readonly record struct Threat(float Reach, float Width, int WindUp);
