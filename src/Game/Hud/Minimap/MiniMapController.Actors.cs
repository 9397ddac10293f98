using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using static Velmor.Game.Hud.MiniMapIcon;

namespace Velmor.Game.Hud;

// The icons that come, move and go with those who live on the map.
partial class MiniMapController
{
    const int Nobody = -1;
    const int DisguiseMotion = 15;
    const int OpenedMotion = 18;

    /// <summary>This boss stands far from its own origin.</summary>
    const string LongBoss = "m007";

    const float LongBossShift = 180;

    static readonly Vector3 BossScale = new(1.75f, 1.75f, 1);

    readonly List<IconGroup> playerList = [];

    /// <summary>The mascot, monsters, bosses and treasures.</summary>
    readonly List<IconGroup> otherList = [];

    /// <summary>By seat. Unturned, each points down.</summary>
    [Setting] internal Image[] offMapIndicators = [];

    /// <summary>A member who is farther from the own one, in units of the picture, gets an arrow.</summary>
    [Setting] float indicatorDistanceThreshold = 80;

    /// <summary>The models of monsters that pass for a treasure.</summary>
    [Setting] internal string[] Mimick_Treasure = [];

    IconGroup? currentPlayer;

    public void AddPlayer(ObjectAdapter member)
    {
        var id = member.player?.PlayerId ?? Nobody;
        var group = Add(playerList, member, (IconType)member.OrvelObjId, RootType.Player);
        group.playerID = id;
        group.menuicon.Owner.Name = $"Player{id}";
        if (id == Player.GetMyPlayer()?.PlayerId) currentPlayer = group;
    }

    public void AddZib(ObjectAdapter mascot)
    {
        // In its nest the mascot is no part of the party, and its number names no icon.
        var icon = (IconType)mascot.OrvelObjId is >= IconType.Player_1 and <= IconType.Player_4 and var seat ? seat : IconType.Player_2;
        Add(otherList, mascot, icon, RootType.Player).menuicon.Owner.Name = $"Zib{mascot.OrvelObjId}";
    }

    public void AddEnemy(ObjectAdapter monster)
    {
        if (monster.Owner.Tag == "Boss") AddBoss(monster);
        if (monster.Owner.Tag != "Enemy") return;

        var isDisguised = Mimick_Treasure.Contains(monster.actor?.ModelName);
        Add(otherList, monster, isDisguised ? IconType.Treasure : IconType.Monster, RootType.Monster).MimickFLG = isDisguised;
    }

    public void AddBoss(ObjectAdapter monster)
    {
        var group = Add(otherList, monster, IconType.Boss, RootType.Boss);
        group.menuicon.Transform.LocalScale = BossScale;
        if (monster.Owner.Name.Contains(LongBoss, StringComparison.Ordinal)) group.shift = LongBossShift;
    }

    public void AddTreasure(ObjectAdapter treasure) => Add(otherList, treasure, IconType.Treasure, RootType.Treasure);

    IconGroup Add(List<IconGroup> list, ObjectAdapter adapter, IconType type, RootType root)
    {
        var group = new IconGroup(adapter, CreateIcon(type, root, isActive: false));
        list.Add(group);
        return group;
    }

    void UpdateActors()
    {
        UpdateList(playerList);
        UpdateList(otherList);
    }

    void UpdateList(List<IconGroup> list)
    {
        for (var i = list.Count - 1; i >= 0; i--)
        {
            var group = list[i];
            if (group.objectAdapter.Exists())
            {
                UpdateIcon(group, isPlayer: list == playerList);
                continue;
            }
            ArrowOf(group)?.Owner.Active = false;
            if (group == currentPlayer) currentPlayer = null;
            DestroyIcon(group.menuicon);
            list.RemoveAt(i);
        }
    }

    void UpdateIcon(IconGroup group, bool isPlayer)
    {
        var adapter = group.objectAdapter;
        var icon = group.menuicon;
        if (adapter.actor is { isFarDistanceFLG: true }) return;

        // By the icon's place of the frame before: the map trails the member a little.
        if (isPlayer && adapter.isLocal) miniMapRoot.LocalPosition = -icon.Transform.LocalPosition;
        // An opened chest has nothing left to look for.
        icon.Owner.Active = adapter.IsDrawingActual && adapter.animePlayer?.CurrentAnimeIndex != OpenedMotion;
        if (!icon.Owner.Active)
        {
            ArrowOf(group)?.Owner.Active = false;
            return;
        }

        var position = adapter.Transform.LocalPosition;
        var place = PlaceOf(-position.X, position.Z + group.shift);
        if (icon.Transform.LocalPosition != place) icon.Transform.LocalPosition = place;
        CheckRange(icon);

        // A monster that has no motion yet has not shown itself.
        if (!group.MimickFLG || adapter.animePlayer?.CurrentAnimeIndex is DisguiseMotion or < 0) return;
        SetIcon(icon, IconType.Monster);
        group.MimickFLG = false;
    }

    void UpdateOffMapIndicators()
    {
        if (currentPlayer is not { } own) return;
        foreach (var group in playerList)
        {
            if (group.playerID == own.playerID || !group.menuicon.Owner.Active || ArrowOf(group) is not { } arrow) continue;
            var way = (group.menuicon.Transform.LocalPosition - own.menuicon.Transform.LocalPosition).AsVector2();
            arrow.Owner.Active = way.Length() > indicatorDistanceThreshold;
            arrow.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.X, -way.Y));
        }
    }

    Image? ArrowOf(IconGroup group) => (uint)group.playerID < offMapIndicators.Length ? offMapIndicators[group.playerID] : null;

    sealed class IconGroup(ObjectAdapter adapter, MiniMapIcon icon)
    {
        internal readonly ObjectAdapter objectAdapter = adapter;
        internal readonly MiniMapIcon menuicon = icon;
        internal int playerID = Nobody;

        /// <summary>A monster that still shows as a treasure.</summary>
        internal bool MimickFLG;

        /// <summary>Added to the actor's z.</summary>
        internal float shift;
    }
}
