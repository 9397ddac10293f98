using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Stages;

/// <summary>The start of a script, up to the first step that the player is free to make.</summary>
sealed unsafe class Opening(Core core)
{
    public IEnumerable<bool> Run(Script script, ZoneChange change)
    {
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_LOADED);
        Note(script);
        core.Client.Call(FuncVII.SetBattleStageInfo, 0, script.Place);
        core.Client.Call(FuncVF.SetPadAnalogDepth, Pad.DeadZone);
        core.Hud.LetSkip(!script.Playable);
        core.Effects.Switches.Read();
        if (script.Zones.Count > 0)
        {
            foreach (var _ in change.To(script.Zones[0])) yield return true;
        }
        if (script.CanFight && core.Itinerary.BeginsStage) BeginScore();
        while (Report(OrvelScriptStep.INIT_STAGE) == 1) yield return true;
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_INITIALIZED);
        Report(OrvelScriptStep.WAIT_FINISH);
        Report(OrvelScriptStep.IN_GAME_START);
        core.Client.Call(FuncV.NotifyInitialized);
        change.Reveal();
        core.Stage.Play(script.OnStart, null);
    }

    /// <summary>Instead of a script that cannot be read: nobody shall be left before a loading picture.</summary>
    public IEnumerable<bool> GiveUp()
    {
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_LOADED);
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_INITIALIZED);
        Report(OrvelScriptStep.WAIT_FINISH);
        core.Screen.OpenTitle();
        yield return true;
    }

    void Note(Script script)
    {
        var game = core.Blocks.Game;
        game->m_battleStage = (short)script.Place;
        game->m_bBossStage = (byte)(script.Boss ? 1 : 0);
        game->m_bGameOver = 0;
        game->m_location = script.Place;
        core.Land.Refresh();
        core.Roster.Refresh(rested: core.Itinerary.BeginsStage);
    }

    void BeginScore()
    {
        var own = core.Roster.AtSeat(core.Remote.OwnSeat);
        if (own != null) new Score(own).Begin(core.Dice.Throw(Score.Conditions));
        core.Roster.OwnBag.ForgetFound();
    }

    int Report(OrvelScriptStep step) => core.Client.Call(FuncII.InitializedStep, (int)step);
}
