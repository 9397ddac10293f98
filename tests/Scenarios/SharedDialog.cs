using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Scenarios;

/// <summary>Reads and answers the game's one dialog.</summary>
static class SharedDialog
{
    /// <summary>Within this many frames a dialog comes, or says the next thing.</summary>
    const int Patience = 300;

    /// <summary>Waits for a dialog with this message, and presses the button with that text.</summary>
    public static void Answer(this GameRun run, TextId message, TextId button)
    {
        for (var frame = 0; !run.Ask(() => Labels().Exists(label => label.Text == GameTextManager.GetText(message))); frame++)
        {
            Assert.True(frame < Patience, $"No dialog says {message}: {run.Client.StateText()}");
            run.Play("wait 1");
        }
        run.Play("until focus=DialogBoxController 90\nwait 15");
        // One that breaks into a fight takes no press at first.
        for (var frame = 0; !run.Ask(() => Press(button)); frame++)
        {
            Assert.True(frame < Patience, $"The dialog takes no {button}: {run.Client.StateText()}");
            run.Play("wait 1");
        }
        run.Play("wait 15");
    }

    /// <summary>Something else has to tell the player something.</summary>
    public static void TakeDialog(this GameRun run) => run.Do(_ =>
        DialogBoxController.EasyShow("Something else", "Close", null, DialogBoxController.AndroidBackButtonAssign.Accept));

    static bool Press(TextId button)
    {
        Labels().Single(label => label.Text == GameTextManager.GetText(button)).Owner.GetInParents<Button>()!.Press();
        return DialogBoxController.Instance!.IsHiding;
    }

    static List<Label> Labels()
    {
        List<Label> labels = [];
        if (DialogBoxController.Instance is { IsShown: true } dialog) dialog.Owner.Collect(labels);
        return labels;
    }
}
