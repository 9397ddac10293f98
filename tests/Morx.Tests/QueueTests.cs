/*
 * Checks the queues through which the runtime asks its caller for work or tells it of events. A
 * queue is switched on first; then a Get call fills a record and returns a token, 0 when none is
 * left, and the matching End call takes the token back. Instances come from the rig, whose Id and
 * Mask turn up again in the collision records.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Velmor.Morx.Tests;

public sealed unsafe class QueueTests : IDisposable
{
    readonly Rig rig = new();

    MorxEntries Call => rig.Call;

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// The records cross the border by pointer, so a changed size would put the two sides out of
    /// step.
    /// </summary>
    [Fact]
    public void The_records_have_the_sizes_of_the_border() => Assert.Equal(
        [320, 56, 88, 296, 40, 20, 64],
        new[]
        {
            sizeof(DRAWPARAMETER), sizeof(COLLISIONDATA), sizeof(SOUNDDATA), sizeof(CLIPEVENTDATA), sizeof(POSITIONNOTIFICATION_DATA),
            sizeof(MemoryInfo), Unsafe.SizeOf<TextField>(),
        });

    [Fact]
    public void A_falling_particle_asks_for_the_ground_and_comes_to_rest_on_it()
    {
        Call.EnableQuendCollision(1);
        Call.EnablePositionNotificationCallback(1);
        rig.Play(Rig.Burst with { Place = new(3, 10, 0), Gravity = 400, Traits = EmitterTraits.Lands, Signal = EmitterSignal.Position });
        rig.Step();
        COLLISIONDATA ray;
        var token = Call.GetCollisionData(&ray);
        Assert.Equal((Rig.Id, Rig.Mask, 3), (ray.InstanceID, ray.UniqueParam, ray.RayEnd.X));
        // The test plays the ground here: it writes a hit at height 2 and returns the record with
        // its token.
        ray.HitPosition = new(3, 2, 0);
        Call.EndCollisionData(token, 1, &ray);
        Assert.Equal(0, Call.GetCollisionData(&ray));

        // 13 steps in all stay within the 15 of the particle's life, so it still reports.
        rig.Step(12);
        Assert.Equal(new Vector3(3, 2, 0), LastPosition());
    }

    [Fact]
    public void Particles_leave_their_named_point_and_reach_the_target()
    {
        Call.EnablePositionNotificationCallback(1);
        var handle = rig.Play(
            Rig.Burst with
            {
                Anchor = EmitterAnchor.Sender,
                AnchorName = "hand",
                Traits = EmitterTraits.Seeks,
                Signal = EmitterSignal.Position,
            });
        var (hand, target) = (Matrix4x4.CreateTranslation(0, 9, 0), Matrix4x4.CreateTranslation(100, 9, 0));
        // C# puts a zero after a u8 literal, so the pointer serves as a zero-terminated name.
        fixed (byte* name = "hand"u8) Call.Instance_SetBinderAttachPointTransform(handle, BinderAttachPoint.Sender, name, &hand);
        Call.Instance_SetTargetTransform(handle, &target);
        rig.Step();
        Assert.Equal(hand.Translation, LastPosition());
        rig.Step(14);
        Assert.InRange(LastPosition().X, 85, 100);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "crackle")]
    public void An_emitter_tells_its_sound_when_its_trigger_starts_it_if_the_queue_is_on(int isOn, string expected)
    {
        Call.EnableSoundCallback(isOn);
        var handle = rig.Play(Rig.Burst with { Trigger = 3, Signal = EmitterSignal.Sound, SignalText = "crackle" });
        SOUNDDATA sound;
        rig.Step(30);
        Assert.Equal(0, Call.GetSoundData(&sound));
        Call.Instance_KickTrigger(handle, 3);
        rig.Step(3);
        var token = Call.GetSoundData(&sound);
        Assert.Equal(expected, sound.FileName.ToString());
        // With the queue off the token is 0, and the End call has to bear that too.
        Call.EndSoundData(token);
        Assert.Equal(0, Call.GetSoundData(&sound));
    }

    /// <summary>
    /// Empties the queue and keeps the last record. NaN equals no position, so an empty queue fails
    /// the caller's check.
    /// </summary>
    Vector3 LastPosition()
    {
        var last = Vector3.NaN;
        POSITIONNOTIFICATION_DATA record;
        for (nint token; (token = Call.GetPositionNotificationData(&record)) != 0; Call.EndPositionNotificationData(token))
            last = record.Position;
        return last;
    }
}
