/*
 * Kicks a quality trigger on an effect, either for all registered components at once or for one
 * after it is enabled. QualityChangeAll stores the choice in the run's shared state and passes it
 * on to each component. The routine started by OnEnabled waits until the effect plays and then
 * applies the stored choice, so a late effect catches up.
 */
using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Switches an effect between its fine and its quick form, by a trigger for each.</summary>
public sealed class MorxQualityChange : Component
{
    [Setting] public MorxInstance? targetMorxInstance;
    [Setting] public int waitFrameIntervalCount = 60;
    [Setting] public int loadWaitFrameIntervalCount = 120;
    [Setting] public int lowTrigger = 2;
    [Setting] public int highTrigger = 3;

    /// <summary>
    /// Set when the first wait has run to its end. Enabling the component again then skips that
    /// wait.
    /// </summary>
    bool isWaitFrame;

    /// <summary>The quality last asked for.</summary>
    public static ref bool IsHigh => ref Run.Current.Get<Shared>().IsHigh;

    static List<MorxQualityChange> MorxQualityChangeList => Run.Current.Get<Shared>().All;

    public static void QualityChangeAll(bool isHigh)
    {
        // Stored before the loop, so components whose routine is still waiting read the new
        // choice.
        IsHigh = isHigh;
        foreach (var change in MorxQualityChangeList) change.QualityChange(isHigh);
    }

    public void QualityChange(bool isHigh) => targetMorxInstance.OrNull()?.KickTrigger(isHigh ? highTrigger : lowTrigger);

    protected override void OnCreated()
    {
        MorxQualityChangeList.Add(this);
        targetMorxInstance ??= Get<MorxInstance>();
    }

    protected override void OnEnabled() => StartRoutine(QualityChangeYieldo());

    protected override void OnDestroyed() => MorxQualityChangeList.Remove(this);

    IEnumerator QualityChangeYieldo()
    {
        for (var frame = 0; !isWaitFrame && frame < waitFrameIntervalCount; frame++) yield return null;
        isWaitFrame = true;
        // Without a runtime nothing ever plays, and that is no fault of this effect.
        if (MorxSystem.IsNullDevice) yield break;
        // A missing target never equals true, so it runs into the same limit as an effect that
        // does not start. With the default counts the error comes after 60 + 120 frames.
        for (var frame = 0; targetMorxInstance.OrNull()?.IsPlaying() != true; frame++)
        {
            if (frame >= loadWaitFrameIntervalCount)
            {
                World.Log.Error($"{Owner.Name} : クオリティ変更に失敗しました。");
                yield break;
            }
            yield return null;
        }
        yield return null;
        // Reads the choice now, not when the routine began, as it may have changed during the
        // wait.
        QualityChange(IsHigh);
    }

    sealed class Shared
    {
        internal readonly List<MorxQualityChange> All = [];
        internal bool IsHigh = true;
    }
}
