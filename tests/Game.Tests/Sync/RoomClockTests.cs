/*
 * Checks how a client estimates the host's time and runs the room's timers on it, with no network
 * involved. Pass steps the world frame by frame and plays the host: a request raised by the clock
 * leaves one pending answer, which Pass hands to SetHostTime once its frame has come. The tests
 * set the delay through framesEachWay, and what the timers send to the core is collected in told.
 */
using Velmor.Engine;
using Velmor.Game.Sync;
using Velmor.Game.Tests.CoreBridge;

namespace Velmor.Game.Tests.Sync;

public sealed class RoomClockTests : CoreTest
{
    const float HostsLead = 600;

    /// <summary>A cycle ends with a frame.</summary>
    const float Slack = 2 * Clock.Step;

    readonly SyncTimeManager clock;
    readonly ScriptTimerSequencer timers;
    readonly List<string> told = [];

    int framesEachWay = 1;
    (int Frame, float Time)? answer;

    public RoomClockTests()
    {
        Core.On<RoomMember.Numbers>("Orvel_ReceiveSyncMessage", (player, type, key, value) => told.Add($"{player} {type} {key} {value}"));
        timers = Controller.Add<ScriptTimerSequencer>();
        timers.Register(4);
        clock = SyncTimeManager.Instance();
        clock.OnRequestHostTime += _ =>
        {
            // The time is the one the host would read when the request reaches it, so it is
            // already one way old on arrival. With framesEachWay at 3 the answer is due 6 frames
            // on and carries the time of 3 frames on. A request made while an answer is pending
            // changes nothing.
            answer ??= (World.Clock.Frame + 2 * framesEachWay, HostsTime + framesEachWay * Clock.Step);
            return true;
        };
    }

    float HostsTime => HostsLead + (float)World.Clock.RealTime;

    /// <summary>
    /// Zero when the synced time trails the host's by exactly SyncInterval.
    /// </summary>
    float Error => SyncTimeManager.SyncTime - (HostsTime - SyncTimeManager.SyncInterval);

    [Theory]
    [InlineData(1, 33)]
    [InlineData(3, 100)]
    public void A_late_joiner_is_near_the_hosts_time_from_the_first_answer_on(int frames, int ping)
    {
        framesEachWay = frames;
        while (clock.HostTime == 0) Pass(Clock.Step);
        for (var frame = 1; frame <= 7 * Clock.FrameRate; frame++)
        {
            Pass(Clock.Step);
            Assert.InRange(Error, -frames * Clock.Step - Slack, 2 * frames * Clock.Step + Slack);
            if (frame <= 4 * Clock.FrameRate) Assert.Equal(0, SyncTimeManager.Ping);
        }
        Assert.Equal(ping, SyncTimeManager.Ping);
    }

    [Fact]
    public void The_wait_for_a_host_who_is_gone_is_no_round_trip()
    {
        Pass(7);
        // An answer is now due 20,000 frames on, so none can arrive within the wait below.
        framesEachWay = 10_000;
        Pass(10);
        Assert.InRange(SyncTimeManager.DelayedCount, 8 * Clock.FrameRate, 10 * Clock.FrameRate);

        (framesEachWay, answer) = (1, null);
        clock.ForgetRequest();
        for (var frame = 0; frame < 2 * Clock.FrameRate; frame++)
        {
            Pass(Clock.Step);
            Assert.InRange(Error, -2 * Slack, 2 * Slack);
        }
        Assert.Equal(33, SyncTimeManager.Ping);
    }

    [Fact]
    public void A_shared_timer_tells_the_core_once_when_the_rooms_clock_has_passed_its_end()
    {
        Pass(3);
        // Begun two seconds ago with ten to run, it has eight left: silent after 7.9, told by 8.2.
        timers.SetSyncTimer(SyncTimeManager.SyncTime - 2, id: 2, timer: 10, messageId: 77);
        Pass(7.9f);
        Assert.Empty(told);
        Pass(0.3f);
        Assert.Equal(["-1 77 2 10"], told);
        Pass(20);
        Assert.Single(told);

        Assert.Equal(11, timers.AddTimer(2, 1, messageId: 78));
        Pass(Clock.Step);
        Assert.Equal("-1 78 2 11", told[^1]);
    }

    [Fact]
    public void A_stopped_timer_gets_its_time_back_and_one_without_a_message_never_runs_out()
    {
        Pass(30);
        timers.AddTimer(0, 1, messageId: -1);
        timers.SetTimer(1, 9, messageId: 5);
        // Nine less five is four; timer 3 was not set, and its result stops at zero.
        Assert.Equal((4, 0), (timers.SubTimer(1, 5), timers.SubTimer(3, 5)));
        Pass(1);
        timers.StopTimer(1);
        Pass(10);
        // Four seconds less the eleven that have passed; the stop does not hold this reading
        // still.
        Assert.Equal(-7, timers.GetTimer(1), 0.01);

        // It was stopped after one of its four seconds, so three are left from here.
        timers.StartTimer(1);
        Pass(2.9f);
        Assert.Empty(told);
        Pass(0.2f);
        Assert.Equal(["-1 5 1 4"], told);
    }

    void Pass(float seconds)
    {
        for (var frame = 0; frame < MathF.Round(seconds * Clock.FrameRate); frame++)
        {
            Frames(1);
            clock.Update();
            if (answer is not { } due || due.Frame > World.Clock.Frame) continue;
            answer = null;
            clock.SetHostTime(due.Time);
        }
    }
}
