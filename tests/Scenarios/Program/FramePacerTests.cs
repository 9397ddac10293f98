using Velmor.Desktop;
using Velmor.Engine;

namespace Velmor.Scenarios;

public class FramePacerTests
{
    const int Minute = 60 * Clock.FrameRate;

    [Theory]
    [InlineData(30, 30)]
    [InlineData(59.94f, 59.94f)]
    [InlineData(60, 59.95f)]
    [InlineData(120, 120)]
    public void Pictures_stand_equally_long_where_the_screens_rate_allows_it_and_none_waits_for_long(float told, float real)
    {
        // Whether they come about as the screen changes is luck.
        for (var start = 0.0; start < 1; start += 0.125)
        {
            var screen = new Screen(real, start / real) { ToldRate = told };
            screen.Play(Minute);
            screen.Play(Minute);
            // The pace is a little slower than the screen's, so now and then one stands for a change longer.
            Assert.InRange(screen.Stood.Count(changes => changes != Math.Round(told / Clock.FrameRate)), 0, told / 7);
            Assert.InRange(screen.LongestWait, 0, 1 / real + Screen.Unrest);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(14)]
    [InlineData(24)]
    [InlineData(50)]
    [InlineData(75)]
    [InlineData(144)]
    public void Another_rate_leaves_the_pace_alone(float rate) =>
        Assert.Equal((1, Clock.Step), SdlWindow.PictureLength(rate, isSteady: true));

    [Fact]
    public void After_each_late_frame_pictures_come_as_soon_as_they_can_for_five_seconds()
    {
        var screen = new Screen(60);
        screen.Play(Minute);
        for (var i = 0; i < 3; i++)
        {
            screen.StandStill(0.1);
            screen.Play(150);
            Assert.Equal(1, screen.Interval);
            screen.Play(100);
            Assert.Equal(2, screen.Interval);
        }
    }

    [Fact]
    public void A_screen_that_does_not_keep_the_rate_it_tells_is_followed_ever_more_seldom()
    {
        var screen = new Screen(57) { ToldRate = 60 };
        screen.Play(10 * Minute);
        Assert.InRange(screen.TimesFollowed, 2, 10);
    }

    /// <summary>Shows frames in a time of its own, as a driver does that lets one picture wait.</summary>
    sealed class Screen
    {
        /// <summary>How much longer one frame's work takes than another's.</summary>
        internal const double Unrest = 0.002;

        readonly Random random = new(1);
        readonly FramePacer pacer;
        readonly double rate;
        double now;
        long lastChange;

        internal Screen(float rate, double start = 0)
        {
            this.rate = ToldRate = rate;
            now = start;
            pacer = new(Follow);
        }

        internal float ToldRate { get; init; }

        internal int Interval { get; private set; } = 1;

        internal int TimesFollowed { get; private set; }

        /// <summary>For how many changes each picture of the last frames stood.</summary>
        internal List<long> Stood { get; } = [];

        /// <summary>From a finished picture of the last frames until it was shown.</summary>
        internal double LongestWait { get; private set; }

        internal void StandStill(double seconds) => now += seconds;

        internal void Play(int frames)
        {
            Stood.Clear();
            LongestWait = 0;
            for (var i = 0; i < frames; i++)
            {
                now += Math.Max(-pacer.Take(now), 0) + 0.01 + random.NextDouble() * Unrest;
                var change = Math.Max((long)Math.Ceiling(now * rate), lastChange + Interval);
                Stood.Add(change - lastChange);
                LongestWait = Math.Max(LongestWait, change / rate - now);
                now = Math.Max(now, lastChange / rate);
                lastChange = change;
            }
        }

        double Follow(bool isSteady)
        {
            var former = Interval;
            (Interval, var seconds) = SdlWindow.PictureLength(ToldRate, isSteady);
            if (Interval > former) TimesFollowed++;
            return seconds;
        }
    }
}
