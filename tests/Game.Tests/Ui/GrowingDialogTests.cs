/*
 * Hides an open dialog twice and checks that both callbacks run, once each and in order, after its
 * object has been switched off.
 */
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public sealed class GrowingDialogTests : HandsRun
{
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void Everybody_who_has_hidden_the_dialog_hears_once_that_it_has_gone(int framesBetween)
    {
        var owner = AddArea("Slip");
        owner.Active = false;
        var slip = owner.Add<Slip>();
        Set(slip, "bg", owner.Get<Image>()!);
        Set(slip, "bgFrame", owner.AddChild("Frame").Add<UiRect>());
        Set(slip, "canvasGroup", owner.Add<CanvasGroup>());
        slip.Show();
        Frames(20);

        List<string> heard = [];
        slip.Hide(() => heard.Add($"first {owner.Active}"));
        // With 0 the second Hide falls into the same frame, with 4 it comes while the dialog is
        // still closing; either way it joins the close under way.
        Frames(framesBetween);
        slip.Hide(() => heard.Add($"second {owner.Active}"));
        Assert.Empty(heard);
        Frames(20);
        Assert.Equal(["first False", "second False"], heard);
    }

    sealed class Slip : GrowingDialog
    {
        public void Show() => Open();

        protected override void OnControl(PadController pad) { }
    }
}
