using System.Text;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>
/// The dialog before a dungeon, and all that its answers lead to. On the world map the client itself starts the dungeon by
/// night and every room; at a port it leaves that to the core.
/// </summary>
sealed class LevelGate(int location, string script) : Statement
{
    const int Alone = 0, ByNight = 10, Together = 20, TogetherByNight = 30;
    const int FadeFrames = 20;

    // The client begins its change after two seconds. When none has come by now, its room was lost on the way.
    const int Patience = 240;

    // At a port the client always finds a stage, the room's or the same alone. Till then nobody walks off or asks for a second room.
    const long UntilTheClientLeaves = long.MaxValue;

    readonly string nightScript = Itinerary.StemOf(script) + "_m_0";

    public override bool Run(Routine routine)
    {
        var core = routine.Core;
        if (routine.Task == 0) return Ask(routine);

        // The task is the frame in which the wait is over.
        if (routine.Frame != routine.Task) return false;
        var answer = core.Client.Call(FuncIV.GetWorldMapDialogSelection);
        if (answer != Alone && core.Stage.IsWorldMap)
        {
            core.Screen.Fade(away: false, FadeFrames);
            core.Music.Play(CoreMusic.World);
            core.Travel.Signs.Close();
            return true;
        }
        core.Itinerary.Ask(answer == Alone ? script : nightScript);
        return false;
    }

    bool Ask(Routine routine)
    {
        var core = routine.Core;
        if (routine.Frame == 0)
        {
            var landmark = routine.Owner?.Landmark;
            var dialog = new DialogInfo { level = location, attr1 = landmark?.FirstElement ?? 0, attr2 = landmark?.SecondElement ?? 0 };
            core.Travel.Signs.StandAside(true);
            core.Client.Call(FuncVP.OpenWorldMapDialog, ref dialog);
            return false;
        }
        return core.Client.Call(FuncIV.IsWorldMapDialogInUse) == 0 && Obey(routine, core.Client.Call(FuncIV.GetWorldMapDialogSelection));
    }

    bool Obey(Routine routine, int answer)
    {
        var core = routine.Core;
        switch (answer)
        {
            case ByNight or Together or TogetherByNight when core.Stage.IsWorldMap:
                core.Screen.Fade(away: true, FadeFrames);
                core.Music.Leave();
                routine.Task = routine.Frame + Patience;
                return false;
            case Alone or ByNight:
                core.Screen.Spot(away: true, FadeFrames);
                core.Music.Leave();
                routine.Task = routine.Frame + FadeFrames;
                return false;
            case Together or TogetherByNight:
                core.Roster.Present();
                StartRoom(core.Client, answer == Together ? script : nightScript);
                routine.Task = UntilTheClientLeaves;
                return false;
            default:
                if (answer > 0) core.Land.Element = answer;
                core.Travel.Signs.StandAside(false);
                return true;
        }
    }

    static unsafe void StartRoom(CoreCallbacks client, string name)
    {
        fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0"))
            client.Call(FuncVT.StartupMulti, text);
    }
}
