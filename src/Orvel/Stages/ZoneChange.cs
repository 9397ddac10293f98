using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Stages;

/// <summary>The way into a zone: its map, then all that stands in it.</summary>
sealed unsafe class ZoneChange(Core core)
{
    const int NoMap = 999;

    // The world map is seen from farther away.
    const float WorldScale = 4;

    public IEnumerable<bool> To(Zone zone)
    {
        var hasParty = core.Stage.Script is { Playable: true };
        core.Screen.HideMenus();
        core.World.Clear();
        core.Stage.Zone = zone;
        var isWorldMap = core.Stage.IsWorldMap;
        foreach (var _ in zone.MapStage < 0 ? [] : zone.Ahead ? SwitchMap(zone) : LoadMap(zone)) yield return true;
        while (!core.World.IsEmpty) yield return true;
        core.Light.Apply(zone.Surroundings);
        Note(zone);

        // On the world map the player may still have to choose whom he leads.
        if (hasParty && !isWorldMap) core.Roster.NeedLeader();
        if (hasParty) core.World.Party.Appear(zone.Start, zone.StartHeading);
        core.World.Populate(zone);
        if (hasParty && !isWorldMap && core.Remote.IsAlone) core.World.Mascot.Appear(zone.Start, zone.StartHeading);
        core.Camera.Scale = isWorldMap ? WorldScale : 1;
        core.Camera.Begin(zone.View, zone.Start);
        while (!core.World.IsComplete) yield return true;

        core.World.Party.Arm();
        core.World.Monsters.LoadBanner();
        if (zone.Music > 0) core.Sound.PlayMusic(zone.Music);
        if (isWorldMap) core.Travel.Begin();
        if (hasParty) core.Screen.ShowMenus(core.Stage.CanFight);
        core.Stage.Play(zone.OnEnter, null);
    }

    void Note(Zone zone)
    {
        core.Client.Call(FuncVII.SetBattleStageInfo, 1, zone.MapZone);
        core.Blocks.Game->m_battleZone = (short)zone.MapZone;
    }

    IEnumerable<bool> SwitchMap(Zone zone)
    {
        var ahead = new LoadMapParam { stage = zone.MapStage, zone = zone.MapZone };
        var loading = core.Client.Call(FuncLP.LoadMapAsync, ref ahead);
        while (core.Client.Call(FuncIL.IsAsyncTaskCompleted, loading) == 0) yield return true;
        core.Client.Call(FuncVII.SetActiveScene, zone.MapStage, zone.MapZone);
    }

    IEnumerable<bool> LoadMap(Zone zone)
    {
        // The client tells the end of a change itself: the task of one to the world map is forgotten on the way.
        core.Stage.MapIsThere = false;
        var change = new ChangeMapParam
        {
            stage = zone.MapStage, zone = zone.MapZone, shouldLoadEffect = zone.MapStage == NoMap ? 0 : 1,
        };
        core.Client.Call(FuncLP.ChangeMap, ref change);
        while (!core.Stage.MapIsThere) yield return true;
        foreach (var _ in core.Stage.IsWorldMap ? core.Travel.Load() : []) yield return true;
    }
}
