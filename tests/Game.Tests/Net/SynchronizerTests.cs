using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Game.Tests.Foundation;

namespace Velmor.Game.Tests.Net;

/// <summary>An owner and a copy in one world, with the properties carried between them by hand.</summary>
public sealed class SynchronizerTests : TestRun
{
    const int Position = QuorlReplicatorIndexCache.Position_X;
    const int Velocity = QuorlReplicatorIndexCache.Velocity_X;

    readonly SceneObject owner;
    readonly SceneObject copy;

    public SynchronizerTests()
    {
        owner = World.AddObject("owner");
        copy = World.AddObject("copy");
        var replicator = copy.Add<QuorlReplicator>();
        replicator.replica = new() { ownerUid = new Velmor.Net.Client.Core.ServerUID { id = 1 } };
    }

    [Theory]
    [InlineData(0f, 0f, "0")]
    [InlineData(0.001f, 0f, "0 6 12")] // Too little to mislead anybody: sent only after 200 ms.
    [InlineData(0.001f, 5f, "0 2")] // A jump waits 50 ms; further samples follow.
    public void The_owner_sends_when_the_prediction_is_wrong_or_old(float step, float jump, string framesSent)
    {
        var movement = owner.Add<QuorlMovementSynchronizer>();
        var sent = new List<int>();
        for (var frame = 0; frame < (jump > 0 ? 4 : 14); frame++)
        {
            if (Write(movement).Count > 0) sent.Add(frame);
            owner.Transform.Position += new Vector3(step + (frame == 0 ? jump : 0), 0, 0);
            Frames(1);
        }
        Assert.Equal(framesSent, string.Join(' ', sent));
    }

    [Fact]
    public void An_object_that_stops_where_it_last_reported_calls_its_velocity_off()
    {
        var movement = owner.Add<QuorlMovementSynchronizer>();
        owner.Transform.Position = new(50, 0, 0);
        Assert.Equal(0f, Write(movement)[Velocity]);
        Frames(2);
        owner.Transform.Position += Vector3.UnitX;
        Assert.NotEqual(0f, Write(movement)[Velocity]);
        Frames(7);
        Assert.Equal(0f, Write(movement)[Velocity]);
        Frames(7);
        Assert.Empty(Write(movement));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)] // Samples arrive in bunches.
    public void A_copy_follows_a_tenth_of_a_second_late_without_jerks_and_ends_where_the_owner_does(int deliveryPeriod)
    {
        const int delay = 3;
        const float speed = 4;
        var (sender, receiver) = (owner.Add<QuorlMovementSynchronizer>(), copy.Add<QuorlMovementSynchronizer>());
        var wire = new Queue<Dictionary<int, object?>>();
        for (var frame = 0; frame < 150; frame++)
        {
            if (frame is > 10 and < 100)
            {
                owner.Transform.EulerAngles = new(0, frame * 2, 0);
                owner.Transform.Position += owner.Transform.Forward * speed * Clock.Step;
            }
            wire.Enqueue(Write(sender));
            while (frame % deliveryPeriod == 0 && wire.Count > delay) receiver.OnQuorlDeserialize(new(wire.Dequeue()));
            var before = copy.Transform.Position;
            Frames(1);
            Assert.InRange(Vector3.Distance(before, copy.Transform.Position), 0, receiver.MaxSpeed * Clock.Step * 1.5f);
            Assert.InRange(Vector3.Distance(owner.Transform.Position, copy.Transform.Position), 0, 1.5f);
        }
        Assert.Equal(owner.Transform.Position, copy.Transform.Position);
        Assert.Equal(1, Vector3.Dot(owner.Transform.Forward, copy.Transform.Forward), 3);
    }

    [Fact]
    public void A_copy_whose_owner_falls_silent_on_the_way_stops_until_it_hears_of_him_again()
    {
        var (sender, receiver) = (owner.Add<QuorlMovementSynchronizer>(), copy.Add<QuorlMovementSynchronizer>());
        void Walk(int frames, bool isHeard)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                owner.Transform.Position += Vector3.UnitX * 4 * Clock.Step;
                var sample = Write(sender);
                if (isHeard) receiver.OnQuorlDeserialize(new(sample));
                Frames(1);
            }
        }
        Walk(30, isHeard: true);
        Walk(60, isHeard: false);
        var waitsAt = copy.Transform.Position;
        Walk(60, isHeard: false);
        Assert.Equal((true, waitsAt), (receiver.IsStranded, copy.Transform.Position));
        Walk(30, isHeard: true);
        Assert.False(receiver.IsStranded);
        Assert.InRange(Vector3.Distance(owner.Transform.Position, copy.Transform.Position), 0, 1);
    }

    [Fact]
    public void A_copy_of_a_placement_moves_and_turns_on_between_two_passes()
    {
        var body = owner.Add<Rigidbody>();
        body.Velocity = new(3, 0, 0);
        body.AngularVelocity = new(0, 1, 0);
        var carried = owner.AddChild("carried").Add<QuorlTransformSynchronizer>();
        Frames(6);
        Write(carried);
        Frames(6);
        var properties = Write(carried);
        Assert.Equal(3, (float)properties[Velocity]!, 2);
        copy.Add<QuorlTransformSynchronizer>().OnQuorlDeserialize(new(properties));
        Assert.Equal(properties[Position], copy.Transform.Position.X);
        Frames(30);
        Assert.Equal(owner.Transform.Position.X, copy.Transform.Position.X, 2);
        Assert.Equal(1, Vector3.Dot(owner.Transform.Forward, copy.Transform.Forward), 3);
    }

    [Fact]
    public void A_copy_of_an_animator_takes_the_chosen_parameters_and_the_state()
    {
        var controller = new AnimatorController();
        controller.Parameters.AddRange([new() { Name = "pace" }, new() { Name = "mood" }]);
        controller.Layers.Add(new());
        controller.Layers[0].States.AddRange([new() { Name = "idle" }, new() { Name = "run" }]);
        QuorlAnimationSynchronizer Animate(SceneObject o)
        {
            var synchronizer = o.Add<QuorlAnimationSynchronizer>();
            synchronizer.Animator = o.Add<Animator>();
            synchronizer.Animator.Controller = controller;
            synchronizer.ParameterSynchronizationFlags = [true, false];
            return synchronizer;
        }
        var (sender, receiver) = (Animate(owner), Animate(copy));
        Frames(1);
        Write(sender);
        sender.Animator!.SetFloat("pace", 2);
        sender.Animator.SetFloat("mood", 3);
        sender.Animator.Play(Animator.Hash("run"), 0.5f);
        Frames(1);
        receiver.OnQuorlDeserialize(new(Write(sender)));
        Frames(1);
        var animator = receiver.Animator!;
        Assert.Equal((2, 0), (animator.GetFloat(Animator.Hash("pace")), animator.GetFloat(Animator.Hash("mood"))));
        Assert.Equal(Animator.Hash("run"), animator.CurrentState().NameHash);
    }

    static Dictionary<int, object?> Write(QuorlBehaviour behaviour)
    {
        var properties = new QuorlSerializationProperties();
        behaviour.OnQuorlSerialize(properties);
        return properties.GetProperties();
    }
}
