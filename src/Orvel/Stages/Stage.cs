using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Stages;

/// <summary>The running script: how it opens, how its zones change, how it ends.</summary>
sealed unsafe class Stage(Core core)
{
    public const int WorldMap = 33;

    const int NoMap = 999;
    const string TitleScript = "qarn_9", GameOverScript = "qarn_2";

    readonly Routines routines = new(core);
    IEnumerator<bool>? passage;
    Script? script;
    Zone? zone;
    bool mapIsThere, resultIsOver;

    public string Name => script?.Name ?? "";

    public bool IsWorldMap => zone?.MapStage == WorldMap;

    /// <summary>Members and monsters may strike each other here.</summary>
    public bool CanFight => script is { Battle: >= 0 };

    /// <summary>The player leads his member.</summary>
    public bool IsFree => passage == null && script is { Playable: true } && !routines.AnyRunning;

    /// <summary>The zone's wind, in gusts.</summary>
    public Vector3 Wind => zone == null ? Vector3.Zero : zone.Surroundings.Wind * (1 + Flat.Sine(core.Blocks.Game->m_playTime % 120 / 120f * 2 * Flat.HalfTurn));

    /// <summary>Where the party comes into the running zone.</summary>
    public Vector3 Start => zone?.Start ?? Vector3.Zero;

    public int Line => routines.Line;

    /// <summary>Takes a script that has been read; null stands for one that could not be.</summary>
    public void Take(Script? next) => script = next;

    public void Begin()
    {
        passage = (script == null ? GiveUp() : Open(script)).GetEnumerator();
    }

    /// <summary>Ends all that the running script does. What the client was asked for is forgotten: it will not answer.</summary>
    public void Leave()
    {
        passage = null;
        routines.Stop();
        core.World.Clear();
        core.Effects.Clear();
        core.Screen.HideMenus();
        core.Client.Call(FuncV.ReleaseAllObjects);
        script = null;
        zone = null;
    }

    public void MapIsThere() => mapIsThere = true;

    public void ResultIsOver() => resultIsOver = true;

    public void Play(Statement[]? statements, Placement? owner) => routines.Start(statements, owner);

    /// <summary>Goes on to another zone of the script.</summary>
    public void Go(string name)
    {
        if (script?.Zones.Find(next => next.Name == name) is { } next)
            passage = Enter(next).GetEnumerator();
        else
            core.Log.Error($"{Name}: there is no zone {name}");
    }

    /// <summary>One frame of the passage, if there is one; true while it lasts.</summary>
    public bool StepPassage()
    {
        if (passage is { } running && !running.MoveNext() && passage == running)
            passage = null;
        return passage != null;
    }

    /// <summary>Hurries a scene to its end.</summary>
    public void Skip()
    {
        const int AllWindows = -1;
        if (script is not { Playable: false })
            return;
        core.Talk.Close(AllWindows);
        routines.Hurry();
    }

    public void StepRoutines()
    {
        routines.Step();
        if (core.World.Party.IsBeaten && !routines.AnyRunning && passage == null)
            passage = LoseGame().GetEnumerator();
    }

    public void MonsterFell(Placement monster)
    {
        routines.Start(monster[Event.Die], monster);
        if (!core.World.Monsters.AnyAlive())
            routines.Start(zone?.OnClear, null);
    }

    /// <summary>Shows the result and leaves the stage once the client is through with it.</summary>
    public void Finish(int location, string next) => passage = ShowResult(location, next).GetEnumerator();

    /// <summary>Asks for the models of the coming zone, so that they are there when the map is.</summary>
    public void PreloadModels()
    {
        const int Kinds = 4, Each = 32;
        short* models = stackalloc short[Kinds * Each];
        new Span<short>(models, Kinds * Each).Clear();
        Span<int> counts = stackalloc int[Kinds];
        counts.Clear();
        foreach (Placement placement in zone?.Placements ?? [])
        {
            if (core.Tables?.ModelOf(placement) is { Kind: >= 0 and < Kinds } model && counts[model.Kind] < Each)
                models[model.Kind * Each + counts[model.Kind]++] = (short)model.Number;
        }
        core.Client.Call(FuncVP.PreloadModel, models);
    }

    // A script that cannot be read must not leave the player before a loading picture.
    IEnumerable<bool> GiveUp()
    {
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_LOADED);
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_INITIALIZED);
        Report(OrvelScriptStep.WAIT_FINISH);
        core.Screen.OpenTitle();
        yield return true;
    }

    IEnumerable<bool> Open(Script opening)
    {
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_LOADED);
        NoteBeginning(opening);
        core.Client.Call(FuncVII.SetBattleStageInfo, 0, opening.Battle);
        core.Client.Call(FuncVF.SetPadAnalogDepth, Pad.DeadZone);
        core.Screen.LetSkip(!opening.Playable);
        if (opening.Zones.Count > 0)
        {
            foreach (bool _ in Enter(opening.Zones[0]))
                yield return true;
        }
        while (Report(OrvelScriptStep.INIT_STAGE) == 1)
            yield return true;
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_INITIALIZED);
        Report(OrvelScriptStep.WAIT_FINISH);
        Report(OrvelScriptStep.IN_GAME_START);
        core.Client.Call(FuncV.NotifyInitialized);
        routines.Start(opening.OnStart, null);
    }

    IEnumerable<bool> Enter(Zone next)
    {
        core.Screen.HideMenus();
        core.World.Clear();
        zone = next;
        if (next.MapStage >= 0)
        {
            foreach (bool _ in LoadMap(next))
                yield return true;
        }
        while (!core.World.IsEmpty)
            yield return true;
        core.Light.Apply(next.Surroundings);
        core.Client.Call(FuncVII.SetBattleStageInfo, 1, next.MapZone);

        // On the world map the player may still have to choose whom he leads.
        if (script!.Playable && !IsWorldMap)
            core.Roster.NeedLeader();
        if (script.Playable)
            core.World.Party.Appear(next.Start, next.StartHeading);
        core.World.Populate(next);
        if (script.Playable && core.Remote.IsAlone && !IsWorldMap)
            core.World.Mascot.Appear(next.Start, next.StartHeading);
        core.Camera.Scale = IsWorldMap ? 4 : 1;
        core.Camera.Begin(next.View, next.Start);
        while (!core.World.IsComplete)
            yield return true;

        core.World.Party.Arm();
        core.World.Monsters.LoadBanner();
        if (next.Music > 0)
            core.Sound.PlayMusic(next.Music);
        if (IsWorldMap)
            core.Travel.Begin();
        if (script.Playable)
            core.Screen.ShowMenus(CanFight);
        routines.Start(next.OnEnter, null);
    }

    IEnumerable<bool> LoadMap(Zone next)
    {
        if (next.Ahead)
        {
            var ahead = new LoadMapParam { stage = next.MapStage, zone = next.MapZone };
            long loading = core.Client.Call(FuncLP.LoadMapAsync, ref ahead);
            while (core.Client.Call(FuncIL.IsAsyncTaskCompleted, loading) == 0)
                yield return true;
            core.Client.Call(FuncVII.SetActiveScene, next.MapStage, next.MapZone);
            yield break;
        }
        // The client tells the end of a change itself: the task of one to the world map is forgotten on the way.
        mapIsThere = false;
        var change = new ChangeMapParam { stage = next.MapStage, zone = next.MapZone, shouldLoadEffect = next.MapStage == NoMap ? 0 : 1 };
        core.Client.Call(FuncLP.ChangeMap, ref change);
        while (!mapIsThere)
            yield return true;
        if (next.MapStage != WorldMap)
            yield break;
        foreach (bool _ in core.Travel.Load())
            yield return true;
    }

    IEnumerable<bool> LoseGame()
    {
        const int Frames = 90;
        NoteLoss();
        Report(OrvelScriptStep.START_GAME_OVER);
        core.Screen.FadeOut(Frames);
        for (int frame = 0; frame < Frames; frame++)
            yield return true;
        core.ChangeScript(GameOverScript, newGame: false, 0);
        yield return true;
    }

    IEnumerable<bool> ShowResult(int location, string next)
    {
        resultIsOver = false;
        core.Screen.HideMenus();
        core.Client.Call(FuncV.OpenBonusMenu);
        while (!resultIsOver)
            yield return true;
        core.Progress.Clear(location);
        core.Diary.Write();
        core.ChangeScript(next, newGame: false, 0);
        yield return true;
    }

    void NoteBeginning(Script opening)
    {
        CGameWork* game = core.Blocks.Game;
        game->m_battleStage = (short)opening.Battle;
        game->m_bBossStage = (byte)(opening.Boss ? 1 : 0);
        game->m_bGameOver = 0;
        game->m_location = opening.Place;
        CaravanWork* member = core.Roster.AtSeat(core.Remote.OwnSeat);
        if (member == null || opening.Battle < 0)
            return;
        const int Conditions = 8;
        member->m_bonus = (byte)core.Dice.Throw(Conditions);
        member->m_bonusCounter = default;
    }

    void NoteLoss() => core.Blocks.Game->m_bGameOver = 1;

    int Report(OrvelScriptStep step) => core.Client.Call(FuncII.InitializedStep, (int)step);
}
