/*
 * Brings an effect that was just switched on from hidden to running. BeginStart clears what the
 * last use left and makes the first step. While a needed record or a ring's particle number is
 * missing, StepStart returns with isUpdate still false, and ContinueStart tries again in a later
 * frame. Once the record is there, LearnFrom chooses triggers, colour, aim or a fixed place by its
 * numbers. Then the effect is shown and isUpdate is set, which lets OnUpdate follow the records
 * from then on.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.WorldMap;
using static Velmor.Game.Effects.ChangeTargetRingColor;

namespace Velmor.Game.Effects;

// Each time an effect is switched on it stays hidden until it has learned from the core's record what it is to show.
partial class MorxInstance
{
    const int FramesForParticleNo = 10;
    const int GreyTrigger = 2, RedTrigger = 3, BlueTrigger = 4, GreenTrigger = 5;
    const string WorldMapPrefix = "eff_stg033_fp000_";

    /// <summary>By ring type.</summary>
    static readonly int[] RingTriggers = [2, 3, 4, 5, 6, 11, 10, 7, 13, 9, 8, 12, 14];

    /// <summary>The heading of monster 70's effects, by the x at which they stand.</summary>
    static readonly (float X, float Heading)[] Monster70Headings = [(75.3f, 31), (175.3f, 83), (-74.5f, 200), (-177.5f, 268)];

    int startStepFrame, framesWithoutParticleNo;

    public TargetRingType ringType { get; private set; } = TargetRingType.Missing;

    /// <summary>On the world map the core makes the cage's elements and water, numbers 14 to 22.</summary>
    bool IsCageOnWorldMap => name.StartsWith(WorldMapPrefix, StringComparison.Ordinal) && name.Length >= WorldMapPrefix.Length + 3
        && int.TryParse(name.AsSpan(WorldMapPrefix.Length, 3), out var number) && number is >= 14 and <= 22
        && WorldMapUIController.Instance is not null;

    /// <summary>The one of its ancestors, or itself, that stands directly below "ObjectRoot".</summary>
    public static Transform? UpParent(Transform? transform)
    {
        // For ObjectRoot/A/B/effect this gives A; without an "ObjectRoot" above, null.
        for (var node = transform?.Owner; node?.Parent is { } parent; node = parent)
            if (parent.Name == "ObjectRoot") return node.Transform;
        return null;
    }

    public void DestroyPimsySpecialTarget()
    {
        TargetTransform?.Owner.OrNull()?.Destroy();
        TargetTransform = null;
    }

    /// <summary>
    /// The cast turns negative values into huge ones, so one comparison rejects both ends of the
    /// range.
    /// </summary>
    internal static int? RingTrigger(TargetRingType type) => (uint)type < RingTriggers.Length ? RingTriggers[(int)type] : null;

    internal static int ColorTrigger(Color color, bool mayBeGrey)
    {
        const float Third = 0.33333f, GreyVariance = 0.0001f;
        var channels = new Vector3(color.R, color.G, color.B);
        var mean = Vector3.Sum(channels) * Third;
        // Grey means that the channels' variance is almost zero. (0.9, 0.2, 0.1) has about 0.13,
        // so it goes on to the strongest channel and gives red. Ties go to green over red and to
        // blue over both: (1, 0, 1) gives blue.
        if (mayBeGrey && (channels - new Vector3(mean)).LengthSquared() * Third < GreyVariance) return GreyTrigger;
        var (trigger, value) = color.R > color.G ? (RedTrigger, color.R) : (GreenTrigger, color.G);
        return value > color.B ? trigger : BlueTrigger;
    }

    /// <summary>Goes on with a start that waits, once in each frame after its first.</summary>
    internal void ContinueStart()
    {
        // The frame check prevents a second step in the frame in which BeginStart already made
        // one, which would also count the wait for the number too fast.
        if (!isUpdate && startStepFrame != World.Clock.Frame) StepStart();
    }

    // Not a routine: effects start all through a fight, and each routine takes new memory.
    void BeginStart()
    {
        isUpdate = false;
        targetVelinEffect = null;
        framesWithoutParticleNo = 0;
        SetShow(false);
        StepStart();
    }

    void StepStart()
    {
        startStepFrame = World.Clock.Frame;
        var isCage = effectType == EffectType.UI && IsCageOnWorldMap;
        if ((isCage || effectType == EffectType.Battle) && progMngStList.Count == 0) return;
        if (effectType == EffectType.Battle)
        {
            // Ten steps may pass without a number; the eleventh goes on without it, so a ring that
            // never gets one is still shown.
            if (progMngStList[0].IsTargetRing && tinaParticleNo < 0 && framesWithoutParticleNo++ < FramesForParticleNo) return;
            LearnFrom(progMngStList[0]);
        }
        else if (isCage)
        {
            Owner.SetLayer((Owner.Parent ?? Owner).Layer, needSetChildrens: true);
            KickTrigger(StartTrigger);
            LightSetting(true);
        }
        else if (effectType is EffectType.Field or EffectType.UI)
        {
            LightSetting(true);
        }
        SetShow(true);
        // Must be set before OnUpdate, which otherwise returns early. The direct call makes the
        // effect follow its record in the same frame in which it is shown.
        isUpdate = true;
        OnUpdate();
    }

    void LearnFrom(EffectProxy.progMngSt record)
    {
        if (record.IsTargetRing) FindRing(record);
        if (record is { m_pdtID: 1, m_fpno: 114 or 115 }) TakeColor(record);
        // Without an owner to aim at, the start still goes on and the effect is shown, but its
        // light isn't switched on here.
        if (record is { m_pdtID: 5, m_fpno: 50 or 51 } && !AimAtRing()) return;
        if (record.pdt_name == "eff_m070/m070") StandFixed(record.ParLoc);
        LightSetting(true);
    }

    void FindRing(EffectProxy.progMngSt record)
    {
        var renderer = Velin.Instance;
        if (tinaParticleNo >= 0) targetVelinEffect = renderer?.EffectDictionary.GetValueOrDefault(tinaParticleNo);
        // Numbers above 78 get the renderer's effect but no ring type or trigger; 75 to 78 take
        // the default type without asking for one.
        if (record.m_fpno > 78) return;
        var isRidden = record.m_fpno >= 75;
        ringType = isRidden ? TargetRingType.Default : renderer?.ChangeTargetRingColor?.GetTargetRingType(record) ?? TargetRingType.Default;
        if (RingTrigger(ringType) is { } trigger) KickTrigger(trigger);
    }

    void TakeColor(EffectProxy.progMngSt record)
    {
        var isFirstKind = record.m_fpno == 114;
        if (isFirstKind) Opacity = record.ParCol.A;
        KickTrigger(ColorTrigger(record.ParCol, mayBeGrey: isFirstKind));
    }

    bool AimAtRing()
    {
        if (UpParent(Transform)?.Owner.Get<ObjectAdapter>() is not { } owner) return false;
        // DestroyPimsySpecialTarget removes this object when the effect is switched off, so each
        // start makes its own.
        TargetTransform = World.AddObject("SpecialTarget").Transform;
        TargetTransform.Position = owner.TargetRingPos;
        TargetTransformOffset = new Vector3(0, 4, 0);
        return true;
    }

    void StandFixed(Vector3 position)
    {
        // With these two flags Follow no longer moves the effect and FollowRecords no longer hides
        // it. PlaceIfMovable skips it on later uses too, so each start sets the place here.
        IgnoreVelinIsDraw = true;
        isTransformUpdate = false;
        Transform.Position = position;
        // The x must match exactly: 75.3 gives heading 31, and any x not in the table leaves the
        // rotation as it is.
        foreach (var (x, heading) in Monster70Headings)
            if (position.X == x) Transform.EulerAngles = new Vector3(0, heading, 0);
    }
}
