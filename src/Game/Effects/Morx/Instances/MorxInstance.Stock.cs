using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Effects;

// A fight takes no new memory: the copies that its effects need are made while the stage loads.
partial class MorxInstance
{
    const int StockedPerFrame = 16;

    /// <summary>Makes switched-off copies of all effects of the core, as many as a crowded fight shows at once.</summary>
    public static IEnumerator StockFightEffects()
    {
        var made = 0;
        foreach (var effect in Enum.GetValues<CoreEffect>())
        {
            var wanted = MostAtOnce(effect);
            if (wanted == 0) continue;
            var name = EffectProxy.MorxName(effect);
            var load = EffectPackages.Of(name, preload: false).Load<Template>(name);
            while (!load.IsDone) yield return null;
            // One instance of the other types serves all, and must not be switched off.
            if (load.GetAsset<Template>()?.Root.OrNull()?.Get<MorxInstance>() is not { effectType: EffectType.Battle }) continue;
            for (var count = CountOf(name); count < wanted && Make(load) is { } copy; count++)
            {
                copy.Owner.SetParent(WispEffectHolder.Instance?.Owner);
                PutAside(copy);
                if (++made % StockedPerFrame == 0) yield return null;
            }
        }
    }

    /// <summary>0 for what the runtime doesn't play.</summary>
    static int MostAtOnce(CoreEffect effect) => effect switch
    {
        CoreEffect.Warning or >= CoreEffect.Shatter and <= CoreEffect.Water => 0,
        CoreEffect.Dust or CoreEffect.Splash => MostSpares,
        >= CoreEffect.Hit and <= CoreEffect.MonsterFalls => 8,
        >= CoreEffect.Poisoned and <= CoreEffect.Hastened => 3,
        >= CoreEffect.Danger and <= CoreEffect.Silence => 4,
        // The next spell is cast while the last still burns out.
        >= CoreEffect.Fire and <= CoreEffect.Focus => 2,
        _ => 1,
    };

    static int CountOf(string name)
    {
        var count = 0;
        foreach (var instance in ListData.ThisList)
            if (instance.name.StartsWith(name, StringComparison.Ordinal)) count++;
        return count;
    }
}
