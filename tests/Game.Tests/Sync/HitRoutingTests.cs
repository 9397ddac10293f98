/*
 * Tabulates which device reports a hit, so that it is told once and not by each device that sees
 * it. A row names the kinds of attacker and target and what is true on one device, and HitRouting
 * answers with Send, Apply or Ignore for a landed blow, a miss and an effect.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Sync;
using static Velmor.Boundary.Core.OrvelObjectType;
using static Velmor.Game.Sync.HitRouting.Route;

namespace Velmor.Game.Tests.Sync;

public class HitRoutingTests
{
    [Theory]
    [InlineData(PUBLIC_MONOBJ, PUBLIC_PARTYOBJ, "target", Send, Ignore, Send)]
    [InlineData(PUBLIC_MONOBJ, PUBLIC_PARTYOBJ, "attacker host", Ignore, Ignore, Ignore)]
    [InlineData(PUBLIC_MONOBJ, PUBLIC_MONOBJ, "attacker host target", Send, Ignore, Send)]
    [InlineData(PUBLIC_MONOBJ, PUBLIC_OBJ, "attacker host target", Ignore, Ignore, Apply)]
    [InlineData(PUBLIC_PARTYOBJ, PUBLIC_MONOBJ, "attacker", Send, Ignore, Send)]
    [InlineData(PUBLIC_PARTYOBJ, PUBLIC_MONOBJ, "attacker host target", Apply, Apply, Apply)]
    [InlineData(PUBLIC_PARTYOBJ, PUBLIC_MONOBJ, "host", Apply, Apply, Apply)]
    [InlineData(PUBLIC_PARTYOBJ, PUBLIC_MONOBJ, "target", Ignore, Ignore, Ignore)]
    [InlineData(PUBLIC_PARTYOBJ, PUBLIC_PARTYOBJ, "attacker host", Send, Ignore, Send)]
    [InlineData(PUBLIC_PARTYOBJ, PUBLIC_PARTYOBJ, "host target", Ignore, Ignore, Ignore)]
    [InlineData(PUBLIC_PARTYOBJ, PUBLIC_ITEMOBJ, "attacker", Send, Send, Send)]
    [InlineData(PUBLIC_PARTYOBJ, PUBLIC_ITEMOBJ, "target", Ignore, Ignore, Ignore)]
    [InlineData(PUBLIC_ITEMOBJ, PUBLIC_MONOBJ, "attacker host target", Ignore, Ignore, Apply)]
    public void One_device_tells_of_a_hit(
        OrvelObjectType attacker, OrvelObjectType target, string facts, HitRouting.Route blow, HitRouting.Route miss,
        HitRouting.Route effect)
    {
        // The facts are found by word, and a word left out means false. For a monster striking a
        // member, the device that owns the target sends; for a member striking a monster, the
        // attacker's device does. If that attacker is the host, the blow is applied whether or not
        // he is local.
        var hit = new HitRouting(attacker, target)
        {
            IsAttackerLocal = facts.Contains("attacker"), IsAttackerHost = facts.Contains("host"), IsTargetLocal = facts.Contains("target"),
        };
        Assert.Equal((blow, miss, effect), (hit.OfBlow(hasLanded: true), hit.OfBlow(hasLanded: false), hit.OfEffect()));
    }
}
