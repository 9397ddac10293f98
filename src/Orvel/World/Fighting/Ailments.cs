using Velmor.Boundary.Core;
using Velmor.Orvel.Senses;

namespace Velmor.Orvel.World;

/// <summary>What weighs on a fighter for a time: each ailment counts its frames down in the record, and shows as an effect.</summary>
sealed unsafe class Ailments(Core core, Fighter fighter)
{
    const int Beat = 90;

    /// <summary>The effects fit bodies up to this radius. Those of a larger one grow with it, or they would be hidden inside.</summary>
    const float FittingRadius = 6;

    // In the order of the ailments.
    static readonly (int Frames, CoreEffect Effect)[] Rows =
    [
        (60, CoreEffect.Frozen),
        (180, CoreEffect.Burning),
        (300, CoreEffect.Poisoned),
        (75, CoreEffect.Petrified),
        (150, CoreEffect.Stopped),
        (300, CoreEffect.Slowed),
        (600, CoreEffect.Hastened),
    ];

    readonly EffectToken[] shown = new EffectToken[Rows.Length];

    /// <summary>It can do nothing in this frame; who is slowed loses every other one.</summary>
    public bool Hold => IsRigid || Left(Ailment.Slowed) % 2 == 1;

    bool IsRigid => Has(Ailment.Frozen) || Has(Ailment.Stone) || Has(Ailment.Stopped);

    float EffectScale => MathF.Max(1, fighter.Radius / FittingRadius);

    public static int FramesOf(Ailment ailment) => IsKnown(ailment) ? Rows[(int)ailment].Frames : 0;

    public bool Has(Ailment ailment) => Left(ailment) > 0;

    /// <summary>Begins an ailment, and tells the client.</summary>
    public void Begin(Ailment ailment, int frames)
    {
        if (!IsKnown(ailment) || frames <= 0) return;
        Set(ailment, frames);
        core.Client.Call(FuncVOII.OnBadConditionStarted, fighter.Handle, (int)ailment, frames);
    }

    /// <summary>Sets an ailment that the room already knows of; false when there is no such.</summary>
    public bool Set(Ailment ailment, int frames)
    {
        if (IsKnown(ailment)) Left(ailment) = (ushort)Math.Clamp(frames, 0, ushort.MaxValue);
        return IsKnown(ailment);
    }

    /// <summary>For a member who has come since they began.</summary>
    public void TellAll()
    {
        for (var ailment = Ailment.Frozen; IsKnown(ailment); ailment++)
        {
            if (Has(ailment)) core.Client.Call(FuncVOII.OnBadConditionStarted, fighter.Handle, (int)ailment, Left(ailment));
        }
    }

    public void Cure()
    {
        for (var ailment = Ailment.Frozen; ailment < Ailment.Hastened; ailment++)
        {
            if (Has(ailment)) End(ailment);
        }
    }

    /// <summary>The effects have gone with the body.</summary>
    public void Forget() => Array.Clear(shown);

    /// <summary>Lets a frame pass; true when poison or fire takes a point.</summary>
    public bool Step()
    {
        var hurts = Beats(Ailment.Poison) || Beats(Ailment.Burning);
        for (var index = 0; index < Rows.Length; index++)
        {
            var ailment = (Ailment)index;
            if (Left(ailment) == 1) End(ailment);
            else if (Has(ailment)) Left(ailment)--;
            if (!Has(ailment)) core.Effects.Stop(ref shown[index]);
            else if (shown[index] == default)
            {
                shown[index] = core.Effects.Start(Rows[index].Effect, fighter, EffectScale);
                if (ailment == Ailment.Slowed) core.Effects.Start(CoreEffect.Bubble, fighter);
            }
        }
        fighter.IsAnimated = !IsRigid || !fighter.IsAlive;
        return hurts;
    }

    static bool IsKnown(Ailment ailment) => (uint)ailment < Rows.Length;

    bool Beats(Ailment ailment) => Has(ailment) && Left(ailment) % Beat == 0;

    ref ushort Left(Ailment ailment) => ref fighter.Body->m_sta_array[(int)ailment];

    void End(Ailment ailment)
    {
        Left(ailment) = 0;
        core.Client.Call(FuncVOI.OnBadConditionFinished, fighter.Handle, (int)ailment);
    }
}
