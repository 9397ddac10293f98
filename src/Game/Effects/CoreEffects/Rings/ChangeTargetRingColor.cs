using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using static Velmor.Game.Effects.EffectProxy;

namespace Velmor.Game.Effects;

/// <summary>Gives a member's ring the colours of the spell that is being cast.</summary>
public sealed class ChangeTargetRingColor : Component
{
    const int TARGET_RING_PDTID = 1;
    const int TARGET_RING_NORMAL_FPNO_MIN = 71, TARGET_RING_NORMAL_FPNO_MAX = 74;
    const int TARGET_RING_RIDE_FPNO_MIN = 75, TARGET_RING_RIDE_FPNO_MAX = 78;
    const string Sonic = "j_sonic04", Inner = "j_ring02mesh", Thorns = "hm_toge", Outer = "j_ring01mesh", Sickle = "j_kama01";

    /// <summary>By pattern: the parts of a ring that are coloured.</summary>
    static readonly ItemKey[][] ITEM_KEYS_FOR_NORMAL_RING =
    [
        [],
        [new(0, 1, Sonic), new(1, 2, Inner), new(2, 3, Inner), new(3, 4, Thorns), new(4, 5, Outer), new(5, 6, Sickle), new(6, 7, Outer)],
        [new(0, 1, Sonic), new(1, 2, Inner), new(2, 3, Inner)],
        [new(4, 5, Outer), new(5, 6, Sickle), new(6, 7, Outer)],
    ];

    static readonly ItemKey[][] ITEM_KEYS_FOR_RIDE_RING =
    [
        [],
        [new(1, 2, Inner), new(4, 3, Outer), new(6, 1, Outer)],
        [new(1, 2, Inner), new(6, 1, Outer)],
        [new(4, 3, Outer), new(6, 1, Outer)],
    ];

    [Setting] public NormalPattern normalPattern = NormalPattern.PATTERN1;
    [Setting] public RidePattern ridePattern = RidePattern.PATTERN1;

    /// <summary>In the order of the ring types, from <see cref="TargetRingType.Fire"/> on.</summary>
    [Setting] public List<ChangeData> changeDatas = [];

    /// <summary>These effects give a ring its own colours back.</summary>
    [Setting] public List<VelinEffectId> colorResetIds = [];

    readonly Dictionary<VelinEffectId, Color[]> effectColorDictionary = [];

    /// <summary>By the address of the caster in the core.</summary>
    readonly Dictionary<long, Color[]> characterColorDictionary = new(16);
    readonly VelinEffectId effectId = new();

    public enum NormalPattern
    {
        OFF,
        PATTERN1,
        PATTERN2,
        PATTERN3,
    }

    public enum RidePattern
    {
        OFF,
        PATTERN1,
        PATTERN2,
        PATTERN3,
    }

    public enum TargetRingType
    {
        Missing = -1,
        Default,
        Fire,
        Frost,
        Thunder,
        Cure,
        Slow,
        Heist,
        Stop,
        Gravity,
        Holly,
        Clear,
        Raise,
        Skyvo,
    }

    public static bool IsNormalTargetRingEffect(in progMngSt mng) =>
        mng is { m_pdtID: TARGET_RING_PDTID, m_fpno: >= TARGET_RING_NORMAL_FPNO_MIN and <= TARGET_RING_NORMAL_FPNO_MAX };

    public static bool IsRideTargetRingEffect(in progMngSt mng) =>
        mng is { m_pdtID: TARGET_RING_PDTID, m_fpno: >= TARGET_RING_RIDE_FPNO_MIN and <= TARGET_RING_RIDE_FPNO_MAX };

    public void InitDictionaries()
    {
        effectColorDictionary.Clear();
        characterColorDictionary.Clear();
        foreach (var change in changeDatas) effectColorDictionary[change.effectId] = change.colors;
    }

    /// <summary>Notes what an effect that is being drawn means for its caster's ring.</summary>
    public void UpdateInfoIfNeed(in progMngSt mng)
    {
        effectId.Set(mng.m_pdtID, mng.m_fpno);
        var caster = mng.m_pHGObject != 0 ? mng.m_pHGObject : mng.m_pTgtHGObject;
        if (effectColorDictionary.TryGetValue(effectId, out var colors)) characterColorDictionary[caster] = colors;
        else if (colorResetIds.Contains(effectId)) characterColorDictionary.Remove(caster);
    }

    /// <summary>Replaces the colour of a part of a ring, if its caster has a spell.</summary>
    public bool OverrideColor(in EffectUpdateItem updateItem, string objectName, in progMngSt mng, ref Color color)
    {
        var keys = IsNormalTargetRingEffect(mng) ? ITEM_KEYS_FOR_NORMAL_RING[(int)normalPattern]
            : IsRideTargetRingEffect(mng) ? ITEM_KEYS_FOR_RIDE_RING[(int)ridePattern]
            : [];
        if (!characterColorDictionary.TryGetValue(mng.m_pTgtHGObject, out var colors)) return false;
        foreach (var key in keys)
        {
            if (updateItem.pdataNo != key.pdataNo || !objectName.StartsWithCustom(key.nameStartWith)) continue;
            color = colors[key.color].WithAlpha(MathF.Min(color.A, colors[key.color].A));
            return true;
        }
        return false;
    }

    public TargetRingType GetTargetRingType(progMngSt mng)
    {
        const float NearlySame = 1e-5f;
        if (!characterColorDictionary.TryGetValue(mng.m_pTgtHGObject, out var colors)) return TargetRingType.Default;
        return TargetRingType.Fire + changeDatas.FindLastIndex(change => Vector4.Distance(change.colors[0], colors[0]) < NearlySame);
    }

    protected override void OnStarted() => InitDictionaries();

    /// <summary>The seven colours that a spell gives to the parts of a ring.</summary>
    public sealed class ChangeData
    {
        [Setting] public VelinEffectId effectId = new();
        [Setting] public Color[] colors = new Color[7];
    }

    /// <summary>Which of the spell's colours the part with this number and name takes.</summary>
    sealed record ItemKey(int color, int pdataNo, string nameStartWith);
}
