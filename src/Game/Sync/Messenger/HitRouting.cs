using Velmor.Boundary.Core;
using static Velmor.Boundary.Core.OrvelObjectType;

namespace Velmor.Game.Sync;

/// <summary>
/// Who tells the room of a hit that every core may see. A monster's is told by the one it has hit, a member's by that member.
/// Only the host's hits on monsters are told by nobody: each core applies them as it sees them.
/// </summary>
public readonly record struct HitRouting(OrvelObjectType Attacker, OrvelObjectType Target)
{
    public enum Route
    {
        /// <summary>Somebody else tells of it, or nobody.</summary>
        Ignore,
        Apply,
        Send,
    }

    public bool IsAttackerLocal { get; init; }

    public bool IsAttackerHost { get; init; }

    public bool IsTargetLocal { get; init; }

    /// <param name="hasLanded">The core's result is 1.</param>
    public Route OfBlow(bool hasLanded) => (Attacker, Target) switch
    {
        (PUBLIC_MONOBJ, PUBLIC_PARTYOBJ or PUBLIC_MONOBJ) => SendIf(IsTargetLocal && hasLanded),
        (PUBLIC_PARTYOBJ, PUBLIC_MONOBJ) when IsAttackerHost => Route.Apply,
        (PUBLIC_PARTYOBJ, PUBLIC_MONOBJ or PUBLIC_PARTYOBJ) => SendIf(IsAttackerLocal && hasLanded),
        (PUBLIC_PARTYOBJ, _) => SendIf(IsAttackerLocal),
        _ => Route.Ignore,
    };

    public Route OfEffect() => (Attacker, Target) switch
    {
        (PUBLIC_MONOBJ, PUBLIC_PARTYOBJ or PUBLIC_MONOBJ) => SendIf(IsTargetLocal),
        (PUBLIC_PARTYOBJ, PUBLIC_MONOBJ) when IsAttackerHost => Route.Apply,
        (PUBLIC_PARTYOBJ, _) => SendIf(IsAttackerLocal),
        _ => Route.Apply,
    };

    static Route SendIf(bool isWitness) => isWitness ? Route.Send : Route.Ignore;
}
