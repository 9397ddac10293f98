/*
 * Checks two views that come to rest on whole steps: one that turns pages sideways, and one that
 * rests on multiples of itemSize. Both types are called SnapScrollRect, so the alias PagedView
 * keeps the paged one apart from the stepped one. AddPages builds the paged view with four pages,
 * and AssertShows checks the page number and its place together.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;
using PagedView = Velmor.Game.Ui.ObjectUI.SnapScrollRect;

namespace Velmor.Game.Tests.Ui;

public sealed class PagedViewTests : HandsRun
{
    const int PageWidth = 800;

    /// <summary>
    /// Pages are 800 wide. A drag of -200 falls back to page 0, and one of -500 passes the half and
    /// ends on page 1. -240 in six frames falls short of the half but is fast enough to turn. A
    /// swipe the other way from page 0 stays there, or reaches page 3 in a circle.
    /// </summary>
    [Theory]
    [InlineData(-10, 20, false, 0)]
    [InlineData(-10, 50, false, 1)]
    [InlineData(-40, 6, false, 1)]
    [InlineData(40, 6, false, 0)]
    [InlineData(40, 6, true, 3)]
    public void A_drag_ends_on_the_nearest_page_and_a_swipe_turns_one(int unitsPerFrame, int frames, bool isCircle, int page)
    {
        var view = AddPages(isCircle);

        Touch(WindowEventKind.TouchDown, 960, 540);
        for (var frame = 1; frame <= frames; frame++) Touch(WindowEventKind.TouchMoved, 960 + frame * unitsPerFrame, 540);
        Touch(WindowEventKind.TouchUp, 960 + frames * unitsPerFrame, 540);
        Frames(30);

        AssertShows(view, page);
    }

    [Theory]
    [InlineData(false, new[] { 1, 2, 3, 3, 3 })]
    [InlineData(true, new[] { 1, 2, 3, 0, 1 })]
    public void Pages_are_turned_to_the_end_or_in_a_circle(bool isCircle, int[] pages)
    {
        var view = AddPages(isCircle);
        view.PrevObj = Canvas.AddChild("Before");
        view.NextObj = Canvas.AddChild("Next");

        foreach (var page in pages)
        {
            view.NextScreen();
            Frames(1);
            AssertShows(view, page);
            // Both objects follow the page number in a circle too: Before is off on page 0 and
            // Next on page 3, even though the pages go on.
            Assert.Equal((page > 0, page < 3), (view.PrevObj.Active, view.NextObj.Active));
        }
    }

    /// <summary>
    /// 100 / 60 is 1.67 and 90 / 60 is 1.5, and both give step 2 at 120; -20 / 60 is -0.33 and
    /// gives step 0.
    /// </summary>
    [Theory]
    [InlineData(100, 2)]
    [InlineData(90, 2)]
    [InlineData(70, 1)]
    [InlineData(-20, 0)]
    public void A_stepped_view_rests_on_the_nearest_step(float releasedAt, int step)
    {
        var view = AddArea("View").Add<ScrollView>();
        view.Movement = ScrollMovement.Unrestricted;
        view.Content = view.Owner.AddChild("Content").Add<UiRect>();
        view.Content.Size = new(100, 600);
        var steps = view.Owner.Add<SnapScrollRect>();
        Set(steps, "itemSize", 60f);
        var told = -1;
        steps.AddCallback(index => told = index);

        view.Content.AnchoredPosition = new(0, releasedAt);
        steps.OnEndDrag(new PointerEvent(Interface.Events));
        Frames(40);

        Assert.Equal((step, step * 60f), (told, view.Content.AnchoredPosition.Y));
    }

    static void AssertShows(PagedView view, int page)
    {
        Assert.Equal(page, view.CurrentPage);
        Assert.Equal(view.Transform.Position, view.Content!.Owner.Children[page].Transform.Position);
    }

    PagedView AddPages(bool isCircle)
    {
        var area = Canvas.AddChild("Pages");
        area.Add<Image>().Rect.Size = new Vector2(PageWidth, 600);
        var view = area.Add<PagedView>();
        view.Vertical = false;
        view.IsInfinityScroll = isCircle;
        view.Content = area.AddChild("Content").Add<UiRect>();
        for (var page = 0; page < 4; page++) view.Content.Owner.AddChild("Page");
        view.ScrollReset();
        return view;
    }
}
