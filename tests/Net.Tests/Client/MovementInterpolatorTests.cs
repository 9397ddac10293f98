/*
 * Checks how a copy of a moving object is steered by samples of the object's position and speed.
 * Each test puts samples along the X axis into the interpolator's path, then asks for a step, a
 * prediction or the path's content. The clock stands still, so the times in play are those the
 * test passes in.
 */
using System.Numerics;
using Velmor.Net.Client.Interpolation;
using static Velmor.Net.Client.Interpolation.MovementInterpolator;

namespace Velmor.Net.Tests.Client;

public class MovementInterpolatorTests
{
    const float Dt = 1f / 30;

    static readonly DateTime Start = DateTime.UnixEpoch;

    readonly MovementInterpolator interpolator = new(Vector3.Zero, new StoppedClock());

    /// <summary>
    /// The step changes from a walk to a jump between 1.8 and 1.81. 6 * Dt is 0.2, so a walk with
    /// 1.8 to go covers just 0.2 of it, while a jump arrives at once.
    /// </summary>
    [Theory]
    [InlineData(0.01f, MovementType.Idle, 0.01f)]
    [InlineData(0.1f, MovementType.Move, 0.1f)] // Never past the goal,
    [InlineData(1.8f, MovementType.Move, 6 * Dt)] // and never faster than the limit.
    [InlineData(1.81f, MovementType.Teleport, 1.81f)]
    public void A_copy_rests_walks_or_jumps_by_its_distance(float goal, MovementType type, float reached)
    {
        interpolator.MovementPath.Add(Sample(goal, 0, 0));
        var step = interpolator.Move(new Movement(Vector3.Zero, new(6, 0, 0)), Dt);
        Assert.Equal(type, step.movementType);
        Assert.Equal(reached, step.position.X, 4);
    }

    /// <summary>
    /// With speed 2 throughout, the position is twice the time: 1 after 0.5 s and 3 after 1.5 s. In
    /// the last row the speed fell from 5 to 2, and the result stays below the 2.4 that speed 2
    /// would reach.
    /// </summary>
    [Theory]
    [InlineData(2, 0.5, 1)] // On the curve between the samples,
    [InlineData(2, 1.5, 3)] // straight on beyond them,
    [InlineData(5, 1.2, 2.09)] // or slowing down further where the object did.
    public void The_prediction_follows_the_samples(float firstSpeed, double seconds, double expected)
    {
        interpolator.Timestep = 1f / 64;
        interpolator.Reset(Sample(0, firstSpeed, 0));
        interpolator.MovementPath.Add(Sample(2, 2, 1));
        // The 0.03 is a tolerance, unlike the 4 in the test above, which is a number of decimals.
        Assert.Equal(expected, interpolator.Predict(Start.AddSeconds(seconds)).State.Position.X, 0.03);
    }

    [Fact]
    public void A_path_keeps_five_samples_and_two_behind_its_current_one()
    {
        var path = interpolator.MovementPath;
        for (var i = 1; i <= 4; i++) path.Add(Sample(i, 0, i));
        Assert.Equal([0, 1, 2, 3, 4], path.List.Select(s => s.State.Position.X));
        // Nine calls move on four times, from sample 0 to sample 4, and then find no next one.
        // Samples 0 and 1 are dropped on the way.
        Assert.Equal(4, Enumerable.Range(0, 9).Count(_ => path.Next()));
        Assert.Equal([2, 3, 4], path.List.Select(s => s.State.Position.X));
        Assert.Equal(4, path.Get(0)?.State.Position.X);
    }

    static MovementSnapshot Sample(float x, float speed, double seconds) =>
        new(new Movement(new(x, 0, 0), new(speed, 0, 0)), Start.AddSeconds(seconds));

    sealed class StoppedClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => Start;
    }
}
