/*
 * Checks small animations frame by frame, at 1/30 s a frame. The constructor ties an alpha track
 * to an animator that runs for one second, so alpha follows the animator's progress and 15 frames
 * move it by 0.5. AssertAlphaAfter counts its frames from the previous call, not from the start of
 * the test. The other tests put their own animation on the same object.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public sealed class LightTweenTests : HandsRun
{
    readonly CanvasGroup faded;
    readonly AnimatorLite animator;

    public LightTweenTests()
    {
        faded = Canvas.AddChild("Faded").Add<CanvasGroup>();
        var track = faded.Owner.Add<AlphaLite>();
        Set(track, "canvasGroup", faded);
        animator = faded.Owner.Add<AnimatorLite>();
        animator.animationList = [track];
        animator.duration = 1;
    }

    [Fact]
    public void A_play_begins_at_0_however_soon_it_comes_and_waits_the_reverse_delay()
    {
        animator.reverseDelay = 0.2f;
        animator.startDelay = 0.4f;
        AssertAlphaAfter(10, 0);

        // Play waits reverseDelay, 0.2 s or 6 frames, and then runs from 0, so 15 frames later
        // alpha is 0.5. Reverse below waits startDelay instead, 0.4 s or 12 frames.
        animator.Play();
        AssertAlphaAfter(6, 0);
        AssertAlphaAfter(15, 0.5f);
        AssertAlphaAfter(20, 1);

        animator.Reverse();
        AssertAlphaAfter(12, 1);
        AssertAlphaAfter(15, 0.5f);
    }

    [Fact]
    public void A_run_turns_where_it_is_also_in_a_pause_and_leaves_its_tracks_alone_at_its_end()
    {
        World.Clock.Scale = 0;
        animator.reverseDelay = 1;
        animator.Reverse();
        AssertAlphaAfter(15, 0.5f);

        // A turn in mid-run goes on from 0.5 at once and skips the reverse delay of a second:
        // three frames add 0.1.
        animator.Play();
        AssertAlphaAfter(3, 0.6f);
        AssertAlphaAfter(13, 1);

        faded.Alpha = 0.3f;
        AssertAlphaAfter(2, 0.3f);
    }

    [Fact]
    public void A_rectangle_begins_at_its_original_place_but_with_its_end_scale()
    {
        var rect = faded.Owner.Add<UiRect>();
        var track = rect.Owner.Add<RectTransformLite>();
        Set(track, "objectTransform", rect);
        track.SetStartPosition(new(5, 0));
        track.SetEndPosition(new(10, 0));
        track.SetEndScale(new(3));
        // The end position is added to the start, 5 + 10 = 15, whereas the scale runs from the end
        // value 3 back to 1.
        Assert.Equal((5, 3), (rect.AnchoredPosition.X, rect.Transform.LocalScale.X));

        track.SetProgress(1);
        Assert.Equal((15, 1), (rect.AnchoredPosition.X, rect.Transform.LocalScale.X));
    }

    [Fact]
    public void A_shake_goes_round_and_ends_where_it_began_however_often_it_is_asked_for()
    {
        var shake = faded.Owner.Add<UIElementShake>();
        shake.Transform.LocalPosition = new(3, 4, 7);
        var places = new List<Vector3>();

        for (var frame = 0; frame < 12; frame++)
        {
            // Asking in each frame must not restart the shake, or it would stay at its first
            // place, 5 to the right.
            shake.Shake();
            Frames(1);
            places.Add(shake.Transform.LocalPosition);
        }

        Assert.Equal([new(8, 4, 0), new(3, 9, 0), new(-2, 4, 0), new(3, -1, 0)], places[..4]);
        Assert.Equal(new Vector3(3, 4, 0), places[^1]);
    }

    [Fact]
    public void A_flip_book_goes_round_and_begins_anew_when_it_is_switched_on()
    {
        var pages = Enumerable.Range(0, 3).Select(_ => Canvas.AddChild("Page").Add<Image>()).ToArray();
        var book = faded.Owner.Add<CrystalAnimation>();
        Set(book, "crystalImages", pages);
        Assert.Equal([0, 1, 2, 0, 1], Shown(5));

        book.Enabled = false;
        book.Enabled = true;
        Assert.Equal([0, 1], Shown(2));

        int[] Shown(int ticks) => [.. Enumerable.Range(0, ticks).Select(_ =>
        {
            Frames(2);
            // Single also fails if two pages, or none, are visible.
            return pages.Index().Single(page => page.Item.Color.A == 1).Index;
        })];
    }

    [Fact]
    public void A_slide_keeps_the_places_that_it_first_found()
    {
        var slide = faded.Owner.Add<MoonSlide>();
        Set(slide, "hideOffset", new Vector3(100, 0, 0));
        slide.Transform.LocalPosition = new(5, 0, 0);
        slide.Set(isShow: false);

        // The slide stands at 105 now, yet ends at 5, the place found before it was hidden; the
        // later reset jumps back to 105 before any frame runs.
        slide.Move(isShow: true, duration: 0.2f, isResetPos: false);
        Frames(8);
        Assert.Equal(5, slide.Transform.LocalPosition.X);
        slide.Move(isShow: true, duration: 0.2f, isResetPos: true);
        Assert.Equal(105, slide.Transform.LocalPosition.X);
    }

    void AssertAlphaAfter(int frames, float alpha)
    {
        Frames(frames);
        Assert.Equal(alpha, faded.Alpha, 0.001f);
    }
}
