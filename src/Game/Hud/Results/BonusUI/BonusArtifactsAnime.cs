/*
 * Plays the entry of the reward slots. Play puts the slots back to their start and then schedules
 * one FlyIn for each, 0.2 seconds apart. A flight turns the pivot and slides the slot inward at
 * the same time, which makes the spiral. What runs is kept in tweens, so a reset can stop an entry
 * halfway.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Hud.BonusUI;

/// <summary>Lets the slots of the pick spiral in, one after another, until they stand in a ring.</summary>
public sealed class BonusArtifactsAnime : Component
{
    const float START_ROTA_X = 270;
    const float START_X = 800;
    const float END_X = 305;
    const float MOVE_TIME = 0.6f;
    const float DELAY_TIME = 0.2f;
    const float FirstEndAngle = 720;
    const float AngleBetweenSlots = 45;

    readonly RunningTweens tweens = new();

    [Setting] List<ArtifactMoveSet> artifactSets = [];

    public void BonusArtifactReset()
    {
        // Flights are stopped first, or they would go on overwriting the start values set below.
        tweens.KillAll();
        foreach (var set in artifactSets)
        {
            set.ChildTrans.LocalPosition = set.ChildTrans.LocalPosition with { X = START_X };
            set.Turn(START_ROTA_X);
        }
    }

    public void Play(Action? endCallback)
    {
        BonusArtifactReset();
        foreach (var (slot, set) in artifactSets.Index())
        {
            // The last slot starts last and all flights last equally long, so its end means that
            // the ring is complete.
            var atEnd = slot == artifactSets.Count - 1 ? endCallback : null;
            // Slot 0 ends at 720 degrees, slot 1 at 675 and slot 7 at 405, so eight slots fill the
            // circle in steps of 45. Slot 7 starts after 1.4 seconds and stands after 2.
            tweens.Later(Owner, DELAY_TIME * slot, () => FlyIn(set, FirstEndAngle - AngleBetweenSlots * slot, atEnd));
        }
    }

    public void SetDisplayColor(int index, Color color) => artifactSets[index].DisplayImage.Color = color;

    // A slot stays upright while its pivot turns.
    protected override void OnLateFrame()
    {
        foreach (var set in artifactSets) set.ChildTrans.Rotation = Quaternion.Identity;
    }

    void FlyIn(ArtifactMoveSet set, float angle, Action? atEnd)
    {
        var flight = Owner.Sequence()
            .Append(Owner.Tween(START_ROTA_X, angle, MOVE_TIME, set.Turn).With(Ease.Linear))
            .Join(set.ChildTrans.SlideTo(END_X, MOVE_TIME));
        tweens.Add(flight, atEnd);
    }

    public sealed class ArtifactMoveSet
    {
        /// <summary>A pivot in the middle of the ring.</summary>
        [Setting] public Transform ParentTrans = null!;

        /// <summary>The slot, which moves along its pivot's x.</summary>
        [Setting] public Transform ChildTrans = null!;

        [Setting] public RawImage DisplayImage = null!;

        internal void Turn(float degrees) => ParentTrans.LocalEulerAngles = new Vector3(0, 0, degrees);
    }
}
