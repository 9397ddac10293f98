/*
 * Tests the command carousel under swipes, and the snapping view by itself. The first test drags
 * on the real screen and reads the held button from VirtualControls; the second builds a bare view
 * and calls its end of drag directly.
 */
using Velmor.Engine;
using Velmor.Game.Menus;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Menus;

public sealed class CarouselTests : MenuRun
{
    [Fact]
    public void The_carousel_turns_once_while_it_slides_and_holds_the_action_until_a_swipe_down()
    {
        var carousel = run.Open<CommandListController>("ui/commandlist:CommandList");
        run.Do(_ => carousel.objectAdapter = Game.Actors.Player.GetMyPlayer()!.ObjAdapter);
        // The second swipe starts while the first is still sliding and must be ignored, so the
        // index is 1 and not 2.
        run.Play("drag 1150 550 1000 550 3\ndrag 1150 550 1000 550 3\nwait 12");
        Assert.Equal((1, false), (carousel.slotIndex, IsActionHeld()));
        // Single also proves that just one card is visible at rest.
        Assert.Equal("まもる", TextsOf(carousel.Owner.Children.Single(card => card.Active && card.Get<CanvasGroup>()!.Alpha > 0)));
        run.Play("drag 1080 620 1080 480 3\nwait 5");
        Assert.True(IsActionHeld());
        run.Play("drag 1080 480 1080 620 3\nwait 5");
        Assert.False(IsActionHeld());

        bool IsActionHeld() => run.Client.Ask(world => world.Get<VirtualControls>().IsHeld(InputAlias.Button.Action));
    }

    [Fact]
    public void The_snapping_view_rests_on_the_nearest_item()
    {
        var view = run.Client.Ask(world => world.AddObject("View").Add<CommandListSnapScrollRect>());
        run.Do(_ => (view.Content, view.Movement) = (view.Owner.AddChild("Content").Add<UiRect>(), ScrollMovement.Unrestricted));
        // Items are 174.2 apart, so the border lies at 87.1: from 100 the view goes on to 174.2,
        // from 80 it returns to 0.
        foreach (var (from, to) in new[] { (100, 174.2f), (80, 0), (-100, -174.2f) })
        {
            run.Do(world =>
            {
                view.Content!.Transform.LocalPosition = new(from, 0, 0);
                view.OnEndDrag(new PointerEvent(world.Get<UserInterface>().Events));
            });
            run.Play("wait 15");
            Assert.Equal(to, view.Content!.Transform.LocalPosition.X, 0.01f);
        }
    }
}
