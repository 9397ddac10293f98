using Velmor.Boundary.Core;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>
/// The mascot's visit with a letter. The client does not tell when its letters close: the pad is empty while they are open, and
/// afterwards it presses A by itself.
/// </summary>
sealed class Post(int message) : Statement
{
    const int Mascot = 19;
    const long Announcing = 0, Reading = 1;

    public override bool Run(Routine routine)
    {
        var core = routine.Core;
        if (routine.Frame == 0 && !core.Remote.Spoils.BringLetter() || routine.IsHurried) return true;
        if (routine.Frame == 0)
        {
            core.Sound.Play(CoreSound.Letter);
            core.World.Mascot.Speak(CoreMascotMode.BringsPost);
            core.Talk.Say(message, Mascot);
        }
        else if (routine.Task == Announcing && !core.Talk.IsOpen(Talk.Speech))
        {
            core.Hud.ShowForLetters();
            core.Client.Call(FuncV.OpenLetterMenu);
            routine.Task = Reading;
        }
        else if (routine.Task == Reading && core.Pad.Pressed(PadStatusFlag.PAD_BUTTON_A))
        {
            core.Hud.Hide();
            core.Hud.Show();
            return true;
        }
        return false;
    }
}
