/*
 * Tests the driver that plays script lines against the game: which lines pass, how a failing one
 * is named, when a tap or a text counts as an error, and that runs are repeatable and independent.
 * TryPlay returns whether the lines passed, and the run's Output collects the messages, which the
 * tests compare. AddCanvas supplies a topmost canvas for tests that need objects of their own.
 */
using Velmor.Engine;

namespace Velmor.Scenarios;

public sealed class DriveTests : IDisposable
{
    readonly GameRun run = new();

    public void Dispose() => run.Dispose();

    /// <summary>
    /// A failure reads as script name, line number from 1, the line itself and the reason, so a bad
    /// second line begins with run:2. Null stands for lines that pass; empty lines and text behind
    /// # are allowed. An error in the log fails the line that caused it unless an allow line names
    /// it beforehand.
    /// </summary>
    [Theory]
    [InlineData("wait 3\nexpect frame=3", null)]
    [InlineData("until frame>9 20\nexpect frame=10\nexpect scene!=null", null)]
    [InlineData("expect message=null # nobody speaks\n\nexpect player.x=null\nexpect room=null", null)]
    [InlineData("monkey 40\nexpect frame=40", null)]
    [InlineData("start village_0 veteran\nmonkey 1500\nanswers 900", null)]
    [InlineData("start river_0 veteran\nuntil covers!~fill 120\nuntil player.z<200 300 strike\nwait 20\nexpect player.z>180", null)]
    [InlineData("open ui/kit:Note\nanswers 200", "run:2: answers 200: no button has changed anything")]
    [InlineData("allow no template ui/none\nopen ui/none:Nothing", null)]
    [InlineData("picture town.png", "picture town.png skipped: there is no window")]
    [InlineData("wait", "run:1: wait: 'wait' lacks frames")]
    [InlineData("wait 1\npress Z", "run:2: press Z: there is no button 'Z'")]
    [InlineData("expect weather=rain", "run:1: expect weather=rain: there is no 'weather' in the state")]
    [InlineData("start river_0\nexpect player.hpp!=0", "run:2: expect player.hpp!=0: there is no 'player.hpp' in the state")]
    [InlineData("until frame<0 5", "run:1: until frame<0 5: not within 5 frames; the state is {\"frame\":5,")]
    [InlineData("expect screens~Shop", "run:1: expect screens~Shop: the state is")]
    [InlineData("start river_0 novice", "run:1: start river_0 novice: 'start' takes 'veteran' here")]
    [InlineData("allow other\nopen ui/none:Nothing", "run:2: open ui/none:Nothing: the log has an error: There is no template ui/none:")]
    [InlineData("dance", "run:1: dance: there is no command 'dance'")]
    public void Lines_are_played_and_the_failing_one_is_named(string lines, string? output)
    {
        // A skipped picture counts as passed although it leaves a note in the output. For null the
        // prefix is empty, so the output isn't checked there.
        Assert.Equal(output is null || output.StartsWith("picture"), run.TryPlay(lines));
        Assert.StartsWith(output ?? "", run.Output);
    }

    [Theory]
    [InlineData("Probe/Low", "Probe/Low is covered by Probe/High")]
    [InlineData("Other/High", "nothing visible is called Other/High")]
    [InlineData("Faded", "nothing visible is called Faded")]
    public void A_tap_fails_where_a_player_could_not_click(string name, string reason)
    {
        run.Do(world =>
        {
            var canvas = AddCanvas(world);
            // Alpha 0 on the group hides the image, so a tap finds nothing visible by that name.
            canvas.AddChild("Faded").Add<Image>().Owner.Add<CanvasGroup>().Alpha = 0;
            canvas.AddChild("Low").Add<Image>();
            // Added after Low and just as large, High lies over it.
            canvas.AddChild("High").Add<Image>();
        });
        Assert.False(run.TryPlay($"wait 1\ntap Probe/High\ntap {name}"));
        Assert.Equal($"run:3: tap {name}: {reason}", run.Output.TrimEnd());
    }

    /// <summary>
    /// The sign is 180 by 44. With a smallest size of 0 the text isn't shrunk and Donaudampfer is
    /// too wide; with 20 it may shrink and fits, while the longer word still doesn't. Two lines
    /// fail as well, and so does a letter the font lacks.
    /// </summary>
    [Theory]
    [InlineData("Hut", 0, null)]
    [InlineData("Donaudampfer", 0, "The text \"Donaudampfer\" doesn't fit Probe/Sign")]
    [InlineData("Donaudampfer", 20, null)]
    [InlineData("Donaudampfschifffahrt", 20, "doesn't fit")]
    [InlineData("one\ntwo", 0, "doesn't fit")]
    [InlineData("\u0E01", 0, "the letter '\u0E01'")]
    public void A_visible_text_that_has_no_room_or_no_letter_is_an_error(string text, float smallest, string? error)
    {
        run.Do(world =>
        {
            var label = AddCanvas(world).AddChild("Sign").Add<Label>();
            label.Font = world.Get<Bundles>().Load("fonts").Load<Font>("Main");
            label.Rect.Size = new(180, 44);
            label.MinFontSize = smallest;
            label.Text = text;
        });
        Assert.Equal(error is null, run.TryPlay("wait 5"));
        Assert.Contains(error ?? "", run.Output);
    }

    [Fact]
    public void The_monkey_does_the_same_for_the_same_seed()
    {
        using var other = new GameRun();
        run.Play("monkey 200\nstate");
        other.Play("monkey 200\nstate");
        Assert.Equal(run.Output, other.Output);
    }

    [Fact]
    public void Two_clients_stepped_in_turn_do_not_touch_each_other()
    {
        using var other = new GameRun();
        for (var i = 0; i < 10; i++)
        {
            run.Play("wait 1");
            // Only the even rounds step the other client, so it stands at frame 5 when the first
            // is at 10; a shared clock would show in either count.
            if (i % 2 == 0) other.Play("wait 1");
        }
        run.Play("expect frame=10");
        other.Play("expect frame=5");
    }

    static SceneObject AddCanvas(World world)
    {
        var canvas = world.PersistentScene.Add("Probe").Add<Canvas>();
        // The highest sorting order keeps the game's own screens from covering the probes.
        canvas.SortingOrder = short.MaxValue;
        return canvas.Owner;
    }
}
