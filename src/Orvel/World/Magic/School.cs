using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>How the spells of one kind look and sound. The colour is their number in the client's timing chart.</summary>
sealed record School(int Colour, Command Command, CoreEffect Ring, CoreEffect Burst, CoreSound Sound)
{
    public static readonly School
        Focus = new(0, Command.Attack, CoreEffect.FocusRing, CoreEffect.Focus, CoreSound.HardHit),
        Fire = new(1, Command.Fire, CoreEffect.FireRing, CoreEffect.Fire, CoreSound.Fire),
        Frost = new(2, Command.Frost, CoreEffect.FrostRing, CoreEffect.Frost, CoreSound.Frost),
        Thunder = new(3, Command.Thunder, CoreEffect.ThunderRing, CoreEffect.Thunder, CoreSound.Thunder),
        Weight = new(4, Command.Weight, CoreEffect.WeightRing, CoreEffect.Weight, CoreSound.Weight),
        Holy = new(5, Command.Holy, CoreEffect.HolyRing, CoreEffect.Holy, CoreSound.Holy),
        Life = new(6, Command.Raise, CoreEffect.LifeRing, CoreEffect.Life, CoreSound.Revive),
        Haste = new(7, Command.Haste, CoreEffect.HasteRing, CoreEffect.Haste, CoreSound.Time),
        Slow = new(8, Command.Slow, CoreEffect.SlowRing, CoreEffect.Slow, CoreSound.Time),
        Stop = new(9, Command.Slow, CoreEffect.StopRing, CoreEffect.Stop, CoreSound.Time),
        Heal = new(10, Command.Heal, CoreEffect.HealRing, CoreEffect.Heal, CoreSound.Heal),
        Clear = new(11, Command.Clear, CoreEffect.ClearRing, CoreEffect.Clear, CoreSound.Heal);
}
