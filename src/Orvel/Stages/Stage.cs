using Velmor.Boundary.Core;
using Velmor.Orvel.Rooms;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Stages;

/// <summary>The running script: how it opens, how its zones change, how it ends.</summary>
sealed class Stage(Core core)
{
    public const int WorldMap = 33;

    const int AllWindows = -1;

    readonly Routines routines = new(core);
    readonly Opening opening = new(core);
    readonly ZoneChange change = new(core);
    readonly Ending ending = new(core);

    // What has to be over before the party is free: the start of a script, a change of zone, an end.
    IEnumerator<bool>? passage;

    public Script? Script { get; private set; }

    public Zone? Zone { get; set; }

    public string Name => Script?.Name ?? "";

    public bool IsWorldMap => Zone?.MapStage == WorldMap;

    /// <summary>Members and monsters may strike each other here.</summary>
    public bool CanFight => Script is { CanFight: true };

    /// <summary>All chests of a stage stand in its first part.</summary>
    public bool HasChests =>
        Itinerary.PartOf(Name) > 0 || Script?.Placements.Exists(static placement => placement.Sort == PlacementSort.Chest) == true;

    /// <summary>The player leads his member.</summary>
    public bool IsFree => passage == null && Script is { Playable: true } && !routines.HoldPlayer;

    public bool IsInPassage => passage != null;

    /// <summary>The player is held by something that he has not chosen himself.</summary>
    public bool HoldsParty => passage != null || routines.HoldParty;

    /// <summary>The last monster has fallen since the party came into the zone.</summary>
    public bool IsCleared { get; set; }

    /// <summary>That was the stage's boss.</summary>
    public unsafe bool IsWon => IsCleared && core.Blocks.Game->m_bBossStage != 0;

    /// <summary>The client has the map that it was asked for.</summary>
    public bool MapIsThere { get; set; }

    /// <summary>The client is through with the result of a stage.</summary>
    public bool ResultIsOver { get; set; }

    /// <summary>Where the party comes into the running zone.</summary>
    public Entrance Start { get; set; }

    public int Line => routines.Line;

    /// <summary>Takes a script that has been read; null stands for one that could not be.</summary>
    public void Take(Script? next) => Script = next;

    public void Begin()
    {
        core.Remote.BeginScript();
        Pass(Script == null ? opening.GiveUp() : opening.Run(Script, change));
    }

    /// <summary>Play begins in the zone that stands.</summary>
    /// <param name="isUnderWay">The others are playing there already, so this member comes without the zone's scene.</param>
    public void SetOut(bool isUnderWay = false)
    {
        core.Client.Call(FuncII.InitializedStep, (int)OrvelScriptStep.IN_GAME_START);
        change.Reveal();
        if (isUnderWay) routines.Hurry();
        Play(Script?.OnStart, null);
    }

    /// <summary>Ends all that the running script does. What the client was asked for is forgotten: it will not answer.</summary>
    public void Leave()
    {
        passage = null;
        routines.Stop();
        if (IsWorldMap) core.Travel.Leave();
        change.Empty();
        core.Games.End();
        core.Client.Call(FuncV.ReleaseAllObjects);
        Script = null;
        Zone = null;
        IsCleared = false;
    }

    /// <summary>Starts statements for which the player waits.</summary>
    public void Play(Statement[]? statements, Placement? owner, bool isPersonal = false) =>
        routines.Start(statements, owner, holds: true, isPersonal);

    public void PlayBeside(Statement[] statements, Routine parent) =>
        routines.Start(statements, parent.Owner, holds: false, parent.IsPersonal);

    /// <summary>Goes on alone to another zone of the script.</summary>
    public void Enter(int zone)
    {
        if (Script == null || (uint)zone >= Script.Zones.Count || passage != null) return;
        routines.StopThoseBeside();
        Pass(GoAlone(Script.Zones[zone]));
    }

    /// <summary>Goes the way that the room's host has ordered, whatever the player is doing.</summary>
    public void Follow(Way way, bool isDark)
    {
        Interrupt(way);
        Pass(core.Remote.Passages.Go(way, isDark, change));
    }

    public void WalkOut(string script) => Pass(core.Remote.Finale.WalkOut(script));

    /// <summary>Breaks off menus, talks and scenes, since the room does not wait for them.</summary>
    public void Interrupt(Way? spared = null)
    {
        core.Remote.ReadyPoint.Close();
        core.Pause.End();
        if (!routines.StopAllBut(spared)) return;
        core.Talk.Close(AllWindows);
        core.Screen.Clear();
        core.Sound.Stage(false);
    }

    /// <summary>Fills the running zone anew, on the map that is there.</summary>
    public void Restock()
    {
        if (Zone != null) Pass(change.Restock(Zone));
    }

    /// <summary>One frame of the passage, if there is one; true while it lasts.</summary>
    public bool StepPassage()
    {
        if (passage is { } running && !running.MoveNext() && passage == running) passage = null;
        return passage != null;
    }

    /// <summary>Hurries a scene to its end.</summary>
    public void Skip()
    {
        if (Script is not { Playable: false }) return;
        core.Talk.Close(AllWindows);
        routines.Hurry();
    }

    /// <summary>The others wait: hurries what holds the player, and nothing that runs beside play.</summary>
    public void HurryScene()
    {
        if (routines.HurryThoseThatHold()) core.Talk.Close(AllWindows);
    }

    public void StepRoutines()
    {
        routines.Step();

        // In a room the host's client says when all are beaten. On the world map nobody is, though a game loaded behind its menu may lack
        // the member who leads there.
        var isAlone = core.Remote is { IsAlone: true, IsLost: false };
        if (isAlone && core.World.Party.Own.IsLost && !routines.HoldPlayer && passage == null && !IsWorldMap) Lose();
    }

    public void Lose()
    {
        Interrupt();
        Pass(ending.Lose());
    }

    /// <summary>The zone's last monster has fallen.</summary>
    public void Cleared()
    {
        if (IsCleared) return;
        IsCleared = true;
        core.Remote.Spoils.Note();
        if (core.Remote.IsHost) core.Remote.Wire.Tell(NewsKind.Cleared);
        else core.World.Monsters.TellOfVictory();
        core.World.Party.Own.RiseToWin();
        Play(Zone?.OnClear, null);
    }

    /// <summary>Shows the result and leaves the stage once the client is through with it.</summary>
    public void Finish(Finish finish) => Pass(ending.ShowResult(finish));

    IEnumerable<bool> GoAlone(Zone zone)
    {
        foreach (var _ in change.To(zone, core.World.Items.Crystal?.Placement)) yield return true;
        change.Reveal();
    }

    void Pass(IEnumerable<bool> next) => passage = next.GetEnumerator();
}
