using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;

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
        foreach (var _ in core.Remote.IsAlone ? [] : core.Remote.Finale.Lose()) yield return true;
        for (var frame = 0; frame < Frames && !core.Remote.IsLost; frame++) yield return true;

        // Some fall when all is won, as in bad air.
        if (core.Remote is { IsAlone: true, IsLost: false }) core.Remote.Spoils.Credit();
        core.Itinerary.Ask(GameOverScript);
        while (true) yield return true;
    }

    public IEnumerable<bool> ShowResult(Finish finish)
    {
        const int Frames = 20;
        var room = core.Remote;
        core.Stage.ResultIsOver = false;
        core.Hud.Hide();
        foreach (var _ in room.Finale.Gather(finish)) yield return true;
        core.Music.Play(CoreMusic.Result);
        core.Client.Call(FuncV.OpenBonusMenu);

        // Who loses the room meanwhile is credited on his way home.
        while (!core.Stage.ResultIsOver || room.IsLost) yield return true;
        room.Home.Restore();
        if (!room.Spoils.IsCredited)
        {
            core.Diary.WriteVisit(finish.Dungeon);
            core.Land.Clear(finish.Dungeon);
        }
        room.Spoils.Forget();

        // Where the story goes on with another script, each sees it by himself.
        var leadsToWorld = finish.Next == Itinerary.WorldScript;
        foreach (var _ in leadsToWorld && !room.IsAlone ? room.Finale.OfferNext() : []) yield return true;
        foreach (var _ in room.IsAlone && !room.IsLost ? [] : room.Finale.Close()) yield return true;

        // If the player wants to read the new page, the world map opens the diary by itself. It would hide a splinter's words.
        if (leadsToWorld && !room.Spoils.HasUnheard)
        {
            core.Client.Call(FuncV.OpenLatestDiaryDialog);
            while (core.Client.Call(FuncIV.IsOpenLatestDiaryDialogOpen) != 0) yield return true;
        }
        core.Screen.Fade(away: true, Frames);
        for (var frame = 0; frame < Frames; frame++) yield return true;
        core.Itinerary.Ask(finish.Next);
        while (true) yield return true;
    }

    void NoteLoss() => core.Blocks.Game->m_bGameOver = 1;
}
