using Velmor.Boundary.Core;

namespace Velmor.Orvel.Stages;

/// <summary>The two ends that a stage can take.</summary>
sealed unsafe class Ending(Core core)
{
    const string GameOverScript = "qarn_2";

    public IEnumerable<bool> Lose()
    {
        const int Frames = 90;
        NoteLoss();
        core.Client.Call(FuncII.InitializedStep, (int)OrvelScriptStep.START_GAME_OVER);
        core.Music.Stop(0);
        core.Sound.Play(CoreSound.Defeat);
        core.Screen.Spot(away: true, Frames);
        for (var frame = 0; frame < Frames; frame++) yield return true;
        core.Itinerary.Ask(GameOverScript);
        while (true) yield return true;
    }

    public IEnumerable<bool> ShowResult(int dungeon, string next)
    {
        const int Frames = 20;
        core.Stage.ResultIsOver = false;
        core.Hud.Hide();
        core.Music.Play(CoreMusic.Result);
        core.Client.Call(FuncV.OpenBonusMenu);
        while (!core.Stage.ResultIsOver) yield return true;
        core.Diary.WriteVisit(dungeon);
        core.Land.Clear(dungeon);

        // If the player wants to read the new page, the world map opens the diary by itself.
        if (next == Itinerary.WorldScript)
        {
            core.Client.Call(FuncV.OpenLatestDiaryDialog);
            while (core.Client.Call(FuncIV.IsOpenLatestDiaryDialogOpen) != 0) yield return true;
        }
        core.Screen.Fade(away: true, Frames);
        for (var frame = 0; frame < Frames; frame++) yield return true;
        core.Itinerary.Ask(next);
        while (true) yield return true;
    }

    void NoteLoss() => core.Blocks.Game->m_bGameOver = 1;
}
