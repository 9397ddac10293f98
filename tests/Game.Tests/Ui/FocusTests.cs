/*
 * Checks which part may read input while several have grabbed the focus, and when control passes
 * on. Parts made by AddPart write to the shared list told, so it shows the order of gains and
 * losses across them. A part that comes to the front again is told at once, but may read input
 * only a frame later, so the tests run Frames before they expect control.
 */
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public class FocusTests : HandsRun
{
    readonly List<string> told = [];

    [Fact]
    public void Only_the_front_most_part_reads_input_and_nobody_until_the_next_frame_after_it_closed()
    {
        var (a, b) = (AddPart("a"), AddPart("b"));
        Assert.True(a.CanControl());
        a.GrabFocus();
        b.GrabFocus();
        // a is already in the stack below b, so grabbing again neither raises it nor tells anyone.
        a.GrabFocus();
        Assert.Equal((false, true), (a.CanControl(), b.CanControl()));
        Assert.Equal(["a got", "a lost", "b got"], told);

        // A release by a part that is not in front does not take it out of the stack: a still gets
        // the focus back when b is switched off.
        a.ReleaseFocus();
        Assert.True(b.CanControl());
        b.Owner.Active = false;
        Assert.Equal("a got back", told[^1]);
        Assert.False(a.CanControl());
        Frames(1);
        Assert.True(a.CanControl());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_part_that_is_destroyed_or_closes_below_the_top_does_not_block_the_others(bool isDestroyed)
    {
        var (a, b, c) = (AddPart("a"), AddPart("b"), AddPart("c"));
        foreach (var part in new[] { a, b, c }) part.GrabFocus();
        if (isDestroyed) b.Owner.DestroyNow();
        else FocusStacker.Instance!.Forget(b);
        c.ReleaseFocus();
        Frames(1);
        Assert.True(a.CanControl());
        Assert.Equal("a got back", told[^1]);
    }

    [Fact]
    public void A_lock_holds_for_its_time()
    {
        var part = AddPart("a");
        FocusStacker.Instance!.LockForATime(0.5f);
        // Half a second is 15 frames of 1/30 s, so the lock holds after 14 and is over after 16.
        Frames(14);
        Assert.False(part.CanControl());
        Frames(2);
        Assert.True(part.CanControl());
    }

    [Fact]
    public void A_part_that_is_locked_for_a_frame_and_switched_off_in_it_reads_input_when_it_comes_back()
    {
        var part = AddPart("a");
        part.LockUntilEndOfFrame();
        Assert.False(part.CanControl());
        part.Owner.Active = false;
        part.Owner.Active = true;
        Frames(1);
        Assert.True(part.CanControl());
    }

    Part AddPart(string name)
    {
        var part = World.AddObject(name).Add<Part>();
        part.Told = told;
        return part;
    }

    sealed class Part : FocusObject
    {
        public List<string> Told { get; set; } = [];

        public override void OnLostFocus() => Told.Add($"{Owner.Name} lost");

        public override void OnGrabFocus(bool refocus) => Told.Add($"{Owner.Name} got{(refocus ? " back" : "")}");
    }
}
