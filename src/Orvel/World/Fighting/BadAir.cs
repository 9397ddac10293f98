using Velmor.Orvel.Caravan;

namespace Velmor.Orvel.World;

/// <summary>Where the air is bad, only the sphere around the crystal keeps it off.</summary>
static class BadAir
{
    public const float SafeRadius = 70;

    const int Beat = 60;

    /// <summary>Whether it takes a point from a member in this frame. It never takes the last.</summary>
    public static bool Bites(Core core, PartyMember member) =>
        core.Stage is { Zone: { HasBadAir: true, IsBadAirThin: false }, IsFree: true } && core.Frame % Beat == 0 && member.Health > 1
        && !core.Remote.ReadyPoint.IsOn && member.Boosts[Boost.AgainstBadAir] == 0
        && (core.World.Items.Crystal is not { } crystal || Flat.Distance(crystal.Position, member.Position) > SafeRadius);
}
