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
        core.Screen.FadeOut(Frames);
        for (var frame = 0; frame < Frames; frame++) yield return true;
        core.ChangeScript(GameOverScript, newGame: false, 0);
        yield return true;
    }

    public IEnumerable<bool> ShowResult(int dungeon, string next)
    {
        core.Stage.ResultIsOver = false;
        core.Screen.HideMenus();
        core.Client.Call(FuncV.OpenBonusMenu);
        while (!core.Stage.ResultIsOver) yield return true;
        core.Progress.Clear(dungeon);
        core.Diary.Write();
        core.ChangeScript(next, newGame: false, 0);
        yield return true;
    }

    void NoteLoss() => core.Blocks.Game->m_bGameOver = 1;
}
