using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;
using static Velmor.Boundary.Core.OrvelFunctionCode;

namespace Velmor.Orvel.Travel;

/// <summary>What the world map has of its own: its objects, its frame of year and area, its menu and its signs.</summary>
sealed unsafe class WorldMap(Core core)
{
    const int FirstHandle = 221, ArrivalFrames = 60;

    readonly Route route = new(core);

    // Where the caravan last left the map, and where it comes back to from a memory.
    Entrance? left, back;

    // A stick that still leans out of the last place doesn't lead past its sign before so many frames.
    Vector2 leaning;
    int arriving;

    /// <summary>The models of the menu's ring; those of the signs follow them.</summary>
    public static ReadOnlySpan<short> RingModels => [110, 141, 52, 139, 67, 143, 142];

    public WorldMenu Menu { get; } = new(core);

    public Signs Signs { get; } = new(core);

    /// <summary>The event that the client has told last; read by the statements that wait for one.</summary>
    public OnWorldParam? Told { get; set; }

    /// <summary>Has the client load the objects of the map, and shows it.</summary>
    public IEnumerable<bool> Load()
    {
        core.Diary.Load();
        var loading = AskForObjects();
        while (!core.Client.IsDone(loading)) yield return true;
        core.Client.Call(FuncVIII.SyncStatus, (int)OrvelSyncStatus.OnCompleteWorldmapInitialize, 0, 0);

        // Its screen has only now been switched on.
        yield return true;
        Signs.HandOverModels(FirstHandle + RingModels.Length);
    }

    /// <summary>The diary has played a memory, which takes the caravan nowhere.</summary>
    public void ComeBack() => back = left;

    /// <summary>The caravan stands at the place where it stood last.</summary>
    public Entrance StartIn(Zone zone)
    {
        route.End();
        if (back is { } spot)
        {
            back = null;
            return spot;
        }
        var place = zone.Placements.Find(placement => placement.Landmark?.Location == core.Land.Location);
        return place == null ? zone.Start : new Entrance(place.Position, place.Heading);
    }

    public void Begin()
    {
        (leaning, arriving) = (core.Pad.Stick, ArrivalFrames);
        Signs.NotePlace();
        ShowFrame();
        Menu.Arrive();
    }

    /// <summary>The client ignores this as long as no game is loaded, so it is told again whenever that may have changed.</summary>
    public void ShowFrame()
    {
        const int In = 0;
        core.Client.Call(FuncVI.SetWorldMapYear, core.Land.Year);
        core.Client.Call(FuncVI.SetWorldMapAreaText, Signs.Area);
        core.Client.Call(FuncVI.WorldMapTransitionAnimaion, In);
    }

    public void Leave()
    {
        var caravan = core.World.Party.Own;
        left = caravan.IsPresent && !Menu.IsStale ? new Entrance(caravan.Position, caravan.Heading) : null;
        Signs.Close();
        Menu.Forget();
        for (var handle = FirstHandle; handle < FirstHandle + Blocks.WorldThingCount; handle++)
        {
            if (core.Blocks.ModelIds[handle] != 0) core.Client.Call(FuncVO.ReleaseObject, handle);
            core.Blocks.ModelIds[handle] = 0;
        }
    }

    /// <summary>B opens the menu, X the drawn map, and a touch sends the caravan to a place. Answers what steers it.</summary>
    public Pad Step(in Pad pad, Zone zone)
    {
        var caravan = core.World.Party.Own;
        if (pad.Pressed(PadStatusFlag.PAD_BUTTON_B)) Menu.Open();
        else if (pad.Pressed(PadStatusFlag.PAD_BUTTON_X)) Menu.OpenDrawnMap();
        if (Menu.HasPlayer) arriving = 0;
        if (Menu.HasPlayer || !caravan.IsPresent) return default;
        // The client takes a sign away when a fade begins.
        if (!core.Screen.IsClearing) Signs.Step(zone, caravan.Position);
        Touch(zone, core.Client.Call(FuncIV.GetTouchObjectId));
        arriving = Vector2.Dot(pad.Stick, leaning) > 0 ? Math.Max(0, arriving - 1) : 0;
        if (pad.Stick != Vector2.Zero) route.End();
        if (route.Lead(caravan) is not { } way) return arriving > 0 && !pad.Pressed(PadStatusFlag.PAD_BUTTON_A) ? default : pad;

        // Whose sign is seen can be entered on the way to it, too.
        if (!pad.Pressed(PadStatusFlag.PAD_BUTTON_A) || Signs.Here is not { } here) return Pad.Along(way, core.Camera.View);
        route.End();
        core.Stage.Play(here[Event.Open], here);
        return default;
    }

    public void Hear(OnWorldParam what, int value)
    {
        Told = what;
        switch (what)
        {
            case OnWorldParam.ON_WMFUNC_WM_MENU_STATE when value == WMARG_WM_MENU_OPEN: Menu.Open(); break;
            case OnWorldParam.ON_WMFUNC_LOAD_END:
                core.Land.Refresh();
                core.Roster.Refresh(rested: true);
                // From the menu, which stays open, a way leads into a room.
                core.Roster.Present();
                Menu.NoteLoad();
                break;
            case OnWorldParam.ON_WMFUNC_WORLD_MAP_END: Menu.DrawnMapCloses(); break;
        }
    }

    void Touch(Zone zone, int id)
    {
        if (id <= 0) return;
        foreach (var placement in zone.Placements)
        {
            if (placement.Touch != id || !core.World.Exists(placement)) continue;
            if (placement == Signs.Here) core.Stage.Play(placement[Event.Open], placement);
            else route.Begin(Signs.Here, placement, zone, core.World.Party.Own.Position);
        }
    }

    long AskForObjects()
    {
        var things = new Span<short>(core.Blocks.WorldThings, Blocks.WorldThingCount);
        RingModels.CopyTo(things);
        Signs.Models.CopyTo(things[RingModels.Length..]);
        var load = new LoadWorldMapDataParam
        {
            maxAnimWaitPtr = (nint)core.Blocks.LongestWait, dataTablePtr = (nint)core.Blocks.WorldThings, handleTop = FirstHandle,
        };
        return core.Client.Call(FuncLP.LoadWorldMapData, ref load);
    }
}
