using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Stages;

/// <summary>The way into a zone: its map, then all that stands in it.</summary>
sealed unsafe class ZoneChange(Core core)
{
    const int NoMap = 999, ModelsAreMade = 2;

    // A fight is seen from farther away, so that the marks on the ground are in the picture; the world map from farther still.
    const float FightScale = 1.25f, BossScale = 1.7f, WorldScale = 3.2f;

    // The world map is looked down upon, so that its land fills the picture and not the sea behind it.
    const float WorldRise = 1.7f;

    bool HasParty => core.Stage.Script is { Playable: true };

    /// <param name="crystal">The one that the party brings along.</param>
    public IEnumerable<bool> To(Zone zone, Placement? crystal)
    {
        var former = core.Stage.Zone;
        Empty();
        core.Stage.Zone = zone;
        core.Stage.IsCleared = false;
        core.Stage.Start = zone.Entrances.GetValueOrDefault(former?.Name ?? core.Itinerary.Former, zone.Start);

        // Who joins a room in this zone has no map to switch from.
        var isAhead = zone.Ahead && former != null;
        foreach (var _ in zone.MapStage < 0 ? [] : isAhead ? SwitchMap(zone) : LoadMap(zone)) yield return true;
        core.Light.Apply(zone.Surroundings);
        Note(zone);
        foreach (var _ in Stock(zone, crystal)) yield return true;
        core.World.Monsters.LoadBanner();
        if (zone.Music is { } music) core.Music.Play(music);
        core.Ambience.Begin(zone);
    }

    public IEnumerable<bool> Restock(Zone zone)
    {
        core.World.Clear();
        return Stock(zone, null);
    }

    /// <summary>Shows the HUD of the zone that stands, and starts what happens on entering it.</summary>
    public void Reveal()
    {
        if (core.Stage.IsWorldMap) core.Travel.Begin();
        else if (HasParty) core.Hud.Show();
        core.Stage.Play(core.Stage.Zone?.OnEnter, null);
    }

    /// <summary>Takes away all that belongs to the running zone.</summary>
    public void Empty()
    {
        core.Hud.Hide();
        core.World.Clear();
        core.Effects.Clear();
        core.Layers.Clear();
        core.Ambience.End(core.Stage.Zone);
    }

    IEnumerable<bool> Stock(Zone zone, Placement? crystal)
    {
        while (!core.World.IsEmpty) yield return true;
        var isWorldMap = core.Stage.IsWorldMap;

        // On the world map the player may still have to choose whom he leads.
        if (isWorldMap) core.Stage.Start = core.Travel.StartIn(zone);
        else if (HasParty) core.Roster.NeedLeader();
        if (isWorldMap) core.Roster.Present();
        var (position, heading) = core.Stage.Start;
        if (HasParty) core.World.Party.Appear(core.Remote.OwnSeat);
        core.World.Populate(zone, crystal);
        if (HasParty && !isWorldMap && zone.HasMascot && core.Remote is { IsAlone: true, IsLost: false })
            core.World.Mascot.Appear(position, heading, zone.View, goesOn: crystal != null);
        core.Camera.Scale = isWorldMap ? WorldScale : HasBoss(zone) ? BossScale : core.Stage.CanFight ? FightScale : 1;
        core.Camera.Rise = isWorldMap ? WorldRise : 1;
        core.Camera.Begin(zone.View, position);
        // The client makes what the members hold by itself.
        while (!core.World.IsComplete || core.Client.Call(FuncII.IsTaskCompleted, ModelsAreMade) == 0) yield return true;
    }

    bool HasBoss(Zone zone) =>
        zone.Placements.Exists(placement => placement.Sort == PlacementSort.Monster && core.Tables!.Monsters[placement.Id].Boss);

    void Note(Zone zone)
    {
        core.Client.Call(FuncVII.SetBattleStageInfo, 1, zone.MapZone);
        core.Blocks.Game->m_battleZone = (short)zone.MapZone;
    }

    IEnumerable<bool> SwitchMap(Zone zone)
    {
        var ahead = new LoadMapParam { stage = zone.MapStage, zone = zone.MapZone };
        var loading = core.Client.Call(FuncLP.LoadMapAsync, ref ahead);
        while (!core.Client.IsDone(loading)) yield return true;
        var effects = new LoadEffectParam { stage = zone.MapStage, zone = zone.MapZone };
        loading = core.Client.Call(FuncLP.LoadEffectAsync, ref effects);
        while (!core.Client.IsDone(loading)) yield return true;
        loading = core.Client.Call(FuncLP.WaitForEffectLoaded, ref effects);
        while (!core.Client.IsDone(loading)) yield return true;
        core.Client.Call(FuncVII.SetActiveScene, zone.MapStage, zone.MapZone);
        ReleaseUnused();
    }

    void ReleaseUnused() => core.Client.Call(FuncVP.ReleaseAsset, null);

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
