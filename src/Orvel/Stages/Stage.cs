using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Stages;

/// <summary>The running script: how it opens, how its zones change, how it ends.</summary>
sealed class Stage(Core core)
{
    public const int WorldMap = 33;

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

    /// <summary>The player leads his member.</summary>
    public bool IsFree => passage == null && Script is { Playable: true } && !routines.HoldPlayer;

    public bool IsInPassage => passage != null;

    /// <summary>The client has the map that it was asked for.</summary>
    public bool MapIsThere { get; set; }

    /// <summary>The client is through with the result of a stage.</summary>
    public bool ResultIsOver { get; set; }

    /// <summary>Where the party comes into the running zone.</summary>
    public Entrance Start { get; set; }

    public int Line => routines.Line;

    /// <summary>Takes a script that has been read; null stands for one that could not be.</summary>
    public void Take(Script? next) => Script = next;

    public void Begin() => Pass(Script == null ? opening.GiveUp() : opening.Run(Script, change));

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
    }

    /// <summary>Starts statements for which the player waits.</summary>
    public void Play(Statement[]? statements, Placement? owner) => routines.Start(statements, owner, holds: true);

    public void PlayBeside(Statement[] statements, Placement? owner) => routines.Start(statements, owner, holds: false);

    /// <summary>Asks to go on to another zone of the script. A scene has no party that would have to agree.</summary>
    public void Go(string name)
    {
        var zone = 0;
        while (Script!.Zones[zone].Name != name) zone++;
        var own = core.World.Party.Own;
        if (own.IsPresent) core.World.Referee.Request(new Act(ActKind.ChangeZone, own, Item: zone));
        else Enter(zone);
    }

    public void Enter(int zone)
    {
        if (Script == null || (uint)zone >= Script.Zones.Count || passage != null) return;
        routines.StopThoseBeside();
        Pass(change.To(Script.Zones[zone]));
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
        const int AllWindows = -1;
        if (Script is not { Playable: false }) return;
        core.Talk.Close(AllWindows);
        routines.Hurry();
    }

    public void StepRoutines()
    {
        routines.Step();
        if (core.World.Party.IsBeaten && !routines.HoldPlayer && passage == null) Pass(ending.Lose());
    }

    public void MonsterFell(Placement monster)
    {
        Play(monster[Event.Die], monster);
        if (!core.World.Monsters.AnyAlive()) Play(Zone?.OnClear, null);
    }

    /// <summary>Shows the result and leaves the stage once the client is through with it.</summary>
    public void Finish(int dungeon, string next) => Pass(ending.ShowResult(dungeon, next));

    void Pass(IEnumerable<bool> next) => passage = next.GetEnumerator();
}
