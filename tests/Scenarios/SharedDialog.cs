using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Scenarios;

/// <summary>Reads and answers the game's one dialog.</summary>
static class SharedDialog
{
    /// <summary>Waits for a dialog with this message, and presses the button with that text.</summary>
    public static void Answer(this GameRun run, TextId message, TextId button)
    {
        run.Play("until focus=DialogBoxController 90\nwait 15");
        run.Do(_ =>
        {
            List<Label> labels = [];
            DialogBoxController.Instance!.Owner.Collect(labels);
            Assert.Contains(GameTextManager.GetText(message), labels.Select(label => label.Text));
            labels.Single(label => label.Text == GameTextManager.GetText(button)).Owner.GetInParents<Button>()!.Press();
        });
        run.Play("wait 15");
    }

    /// <summary>Something else has to tell the player something.</summary>
    public static void TakeDialog(this GameRun run) => run.Do(_ =>
        DialogBoxController.EasyShow("Something else", "Close", null, DialogBoxController.AndroidBackButtonAssign.Accept));
}
