using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>The gauge over the enemy that was struck last. It goes after a while, but stays over a boss.</summary>
sealed class EnemyGauge(Core core)
{
    const int Width = 300, GrowFrames = 64, ShownFrames = 150;
    const float Lowest = 20, AboveHead = 10;

    // Clear of who strikes at a boss from behind.
    const float AboveBoss = 30;

    Monster? target;
    int left;

    public void Watch(Monster? monster)
    {
        left = ShownFrames;
        if (monster == target) return;
        target = monster;
        var gauge = Describe();
        gauge.disp = monster == null ? 0 : 1;
        core.Client.Call(FuncVP.SetHpGauge, ref gauge);
    }

    public void Step()
    {
        if (target == null) return;
        var gauge = Describe();
        core.Client.Call(FuncVP.UpdateHpGauge, ref gauge);
        if (--left <= 0 && !target.Row.Boss || !target.IsAlive) Watch(null);
    }

    SetHpGaugeParam Describe() => target == null
        ? new() { hpMax = 1 }
        : new()
        {
            pos = target.Position + new Vector3(0, Math.Max(Lowest, target.Radius * 2 + (target.Row.Boss ? AboveBoss : AboveHead)), 0),
            dispCounter = GrowFrames, gaugeSize = Width, hpMax = target.MostHealth,
            hpNow = target.Health,
        };
}
