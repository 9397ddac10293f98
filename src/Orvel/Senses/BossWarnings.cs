/*
 * Starts a warning for a boss once it enters Strike, and keeps the token under the monster's index
 * until a later step finds the boss in another state or gone, which stops it.
 */
using Velmor.Boundary.Core;
using Velmor.Orvel.Memory;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Senses;

/// <summary>Shows how far a boss's blow will reach while it winds up, and then where it falls.</summary>
sealed class BossWarnings(Core core)
{
    const float BlowWidth = 0.8f;

    readonly EffectToken[] shown = new EffectToken[Blocks.MonsterCount];

    public void Step()
    {
        foreach (var monster in core.World.Monsters.All)
        {
            ref var warning = ref shown[monster.Index];
            if (monster is { IsPresent: true, Row.Boss: true, Stat: Stat.Strike })
            {
                // A refused start leaves the default here, so the next step tries again.
                if (warning == default)
                    warning = core.Effects.Warn(monster, new(monster.Row.Reach + monster.Radius, BlowWidth, monster.Row.WindUp));
            }
            else if (warning != default)
            {
                core.Effects.Stop(ref warning);
                // A boss that left Strike for anything but Rest, or is no longer present, shows no
                // impact.
                if (monster is { IsPresent: true, Stat: Stat.Rest }) ShowBlow(monster);
            }
        }
    }

    void ShowBlow(Monster boss) =>
        core.Effects.Start(CoreEffect.Impact, core.World.Ground.Below(boss.Position + Flat.Step(boss.Heading, boss.Row.Reach)),
            boss.Heading);
}
