/*
 * Feeds the monitors of a running link with made-up samples and checks when they call it delayed
 * or ended. FrameData judges frame counts and round-trip times, with the time passed in by hand;
 * Rtt measures one probe after another on the clock of the test world.
 */
using Velmor.Game.Session;
using Velmor.Game.Tests.Foundation;

namespace Velmor.Game.Tests.Session;

public class LinkMonitorTests : TestRun
{
    // The first means exist after 15 seconds.
    [Theory]
    [InlineData(2799, 11, null, null)]
    [InlineData(2800, 45, 26.0, 37.0)]
    [InlineData(0, 10, 20.0, 25.0)]
    public void A_bad_link_is_delayed_after_half_its_time_and_then_ends(int rtt, int framesPerSample, double? delayedAt, double? endedAt)
    {
        var data = new InGameConnection.FrameData(new(), 0, 0);
        (double? Delayed, double? Ended) seen = default;
        for (var now = 0.5; now < 60; now += 0.5)
        {
            // The frame count is a running total: at 3.0 seconds with 45 per sample it is 2 * 45 =
            // 90.
            if (data.IsSampleDue(now)) data.AddSample(now, (int)(now / 1.5) * framesPerSample, rtt);
            data.CheckDelay(now);
            // Keeps the first moment, as the state goes on being true in later steps.
            if (data.IsDelay) seen.Delayed ??= now;
            if (data.IsTimeout) seen.Ended ??= now;
        }
        Assert.Equal((delayedAt, endedAt), seen);
    }

    [Theory]
    [InlineData(2401, true)]
    [InlineData(2400, false)]
    public void A_delay_ends_only_well_below_the_limit(int laterRtt, bool isDelayed)
    {
        var data = new InGameConnection.FrameData(new(), 0, 0);
        for (var sample = 1; sample <= 20; sample++)
        {
            // The frames stay at full speed, so the round-trip time alone decides. Starting a
            // delay took 2800, but ending it takes 2400 or less.
            data.AddSample(sample * 1.5, sample * 45, sample <= 10 ? 2800 : laterRtt);
            data.CheckDelay(sample * 1.5);
        }
        Assert.Equal(isDelayed, data.IsDelay);
    }

    [Fact]
    public void Who_was_too_slow_alone_has_all_his_time_again_once_somebody_comes()
    {
        var data = new InGameConnection.FrameData(new(), 0, 0);
        for (var sample = 1; sample <= 20; sample++)
        {
            data.AddSample(sample * 1.5, sample * 10, 0);
            data.CheckDelay(sample * 1.5);
        }
        Assert.True(data.IsTimeout);

        // Time 30 and frame 200 are where the loop stopped, so the next sample is measured from
        // there and the slow past no longer counts.
        data.Restart(30, 200);
        data.AddSample(31.5, 210, 0);
        data.CheckDelay(31.5);
        Assert.False(data.IsDelay || data.IsTimeout);
    }

    [Fact]
    public void The_probe_dies_of_five_time_outs_in_a_row_and_late_answers_do_not_count()
    {
        var rtt = new InGameConnection.Rtt(World.Clock, World.Log);
        TimeOut(4);
        var answered = rtt.TryBegin()!;
        Frames(45);
        answered.Accept();
        // An answered probe blocks the next one until Take has fetched its time, here 45 frames or
        // 1.5 seconds.
        Assert.Null(rtt.TryBegin());
        Assert.Equal(1.5, rtt.Take(), 0.001);

        // Eight time-outs by now, but the answer between them began the count anew.
        TimeOut(4);
        Assert.False(rtt.IsDead);
        TimeOut(1);
        Assert.True(rtt.IsDead);

        void TimeOut(int times)
        {
            for (var i = 0; i < times; i++)
            {
                var probe = rtt.TryBegin()!;
                Frames(120);
                rtt.CheckTimeout();
                // Comes after the time-out and must not reset the count.
                probe.Accept();
            }
        }
    }
}
