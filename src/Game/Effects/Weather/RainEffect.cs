/*
 * Watches the core's stage and zone each frame and turns a change of place into a trigger number
 * for one rain effect. The first place with rain starts a delayed load; Take then stores the
 * instance and Apply sends it the strength. From then on the instance is reused, and dry places
 * only hide it and end it by trigger.
 */
using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Map;

namespace Velmor.Game.Effects;

/// <summary>The rain before the main camera. Stage and zone decide how hard it falls.</summary>
public sealed class RainEffect : Component
{
    const string EffectName = "new_rain";
    const int LoadDelay = 60;

    /// <summary>A strength is the number of the effect's trigger; this one ends it.</summary>
    const int Dry = 1;

    static readonly (int Stage, int Zone) EventPlace = (34, 1);

    /// <summary>What the rain goes along with; without one, this object.</summary>
    [Setting] public CameraReference? cameraReference;

    /// <summary>The core asks for rain.</summary>
    public bool eventRainFlag;

    (int Stage, int Zone)? previous;
    Routine? loading;
    string effectName = "";

    public MorxInstance? SetRainEffect { get => field.OrNull(); private set; }

    public int triggerNum { get; private set; } = Dry;

    /// <summary>
    /// Zones outside the listed ones stay dry: stage 36 with zone 3 gives 2, with zone 4 it gives
    /// Dry.
    /// </summary>
    static int StrengthIn(int stage, int zone) => (stage, zone) switch
    {
        (34, 1) => 5,
        (36, >= 0 and <= 3) => 2,
        (39, >= 0 and <= 2) => 3,
        (48, 0 or 1) => 4,
        _ => Dry,
    };

    protected override void OnFrame()
    {
        if (!CameraProxy.StartLookAt || OrvelEngine.Instance is not { } core) return;
        (int Stage, int Zone) place = (core.GetNowStageNo(), core.GetNowStageZoneNo());
        // Returning before previous is set leaves an arrival here pending, so once the flag is up
        // the place still counts as new and gets strength 5.
        if (place == EventPlace && !eventRainFlag)
        {
            SetRainEffect?.KickTrigger(Dry);
            SetRainEffect?.SetShow(false);
            return;
        }
        if (place == previous) return;
        previous = place;
        triggerNum = StrengthIn(place.Stage, place.Zone);
        if (SetRainEffect is { } rain)
        {
            Apply(rain);
            if (triggerNum == Dry) eventRainFlag = false;
        }
        else if (triggerNum != Dry && loading is not { IsDone: false })
        {
            loading = StartRoutine(LoadRainEffect());
        }
    }

    IEnumerator LoadRainEffect()
    {
        for (var i = 0; i < LoadDelay; i++) yield return null;
        yield return MorxInstance.CreateEffectYieldo(EffectName, null, Take);
        yield return null;
        // Apply reads triggerNum only now, so a move during the load counts: going from stage 36
        // to stage 39, both in zone 0, it sends 3 and not 2.
        if (SetRainEffect is { } rain) Apply(rain);
    }

    void Take(MorxInstance? rain)
    {
        if (rain is null) return;
        rain.Owner.SetParent(cameraReference?.Owner ?? Owner);
        rain.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        rain.SetEffectType(MorxInstance.EffectType.Field);
        // Kept without a suffix, so that the ones Apply adds don't pile up.
        effectName = rain.Owner.Name;
        SetRainEffect = rain;
    }

    void Apply(MorxInstance rain)
    {
        // Rain that was ended hears no trigger.
        if (triggerNum != Dry && rain.IsKickedTrigger(Dry)) rain.Play();
        rain.SetShow(triggerNum != Dry);
        rain.Owner.Name = $"{effectName}_trigger({triggerNum})";
        rain.KickTrigger(triggerNum);
    }
}
