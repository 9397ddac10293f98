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
        if (core.Itinerary.IsResumed || script.Name == Itinerary.WorldScript) core.Remote.Spoils.Credit();
        core.Client.Call(FuncVII.SetBattleStageInfo, 0, script.Place);
        core.Client.Call(FuncVF.SetPadAnalogDepth, Pad.DeadZone);
        core.Effects.Switches.Read();
        core.Effects.Files.Announce();
        if (script.CanFight && core.Itinerary.BeginsStage) BeginScore();
        var room = core.Remote;
        room.Arrival.Begin();

        // The guests begin to load when they hear this of the host. After the stage's start it would take that start back.
        core.Client.Call(FuncV.NotifyInitialized);
        foreach (var _ in room.Arrival.FetchFlags()) yield return true;
        if (!room.IsAlone) room.Spoils.FindBack();
        if (script.Zones.Count > 0)
        {
            foreach (var _ in change.To(room.Passages.ZoneIn(script), room.Passages.CrystalIn(script))) yield return true;
        }

        // The HUD comes with the first map.
        core.Hud.LetSkip(!script.Playable);
        var start = room.Arrival.IsLate ? OrvelScriptStep.INIT_STAGE_WITHOUT_WAITING : OrvelScriptStep.INIT_STAGE;
        while (Report(start) == 1) yield return true;
        foreach (var _ in room.Arrival.CatchUp(script, change)) yield return true;
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_INITIALIZED);
        Report(OrvelScriptStep.WAIT_FINISH);
        if (room.ReadyPoint.IsDue) room.ReadyPoint.Open();
        else core.Stage.SetOut(room.Arrival.IsLate);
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
        // A scene is seen from where the caravan is.
        if (script.Playable) game->m_location = script.Place;
        core.Land.Refresh();
        core.Roster.Refresh(rested: core.Itinerary.BeginsStage);
    }

    void BeginScore()
    {
        if (core.Stage.Script is { Playable: true }) core.Roster.NeedLeader();
        var own = core.Roster.Leader;
        var condition = core.Remote.IsAlone
            ? Score.Fitting(core.Dice.Throw(Score.Conditions), core.Stage.HasChests)
            : Score.ConditionInRoom(core.Dice.Seed, core.Remote.OwnSeat, core.Stage.HasChests);
        if (own != null) new Score(own).Begin(condition);
        core.Roster.OwnBag.ForgetFound();
    }

    int Report(OrvelScriptStep step) => core.Client.Call(FuncII.InitializedStep, (int)step);
}
