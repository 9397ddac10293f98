using System.Numerics;

namespace Velmor.Boundary.Morx;

/// <summary>What a trigger makes of an effect; that of trigger 0 holds from the start.</summary>
/// <param name="Trigger">0, or 2 to 32.</param>
/// <param name="Tint">The effect's main colour.</param>
/// <param name="Light">Its lighter companion.</param>
/// <param name="Density">A factor of all rates.</param>
public readonly record struct VariantRecord(int Trigger, Vector3 Tint, Vector3 Light, float Density);
