using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Rooms;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>Chests give up what they hold once, and stay open as long as their stage lasts.</summary>
sealed class Chests(Core core)
{
    const float Before = 10, Aside = 0.6f;
    const int HealingStone = 444, LifeStone = 446;

    public bool IsShut(Placement chest) => !core.Spawns.IsGone(chest);

    /// <summary>Opens a chest on every core; what it holds comes from the host's.</summary>
    public void Open(Figure figure, PartyMember? opener)
    {
        var chest = figure.Placement;
        if (!IsShut(chest)) return;
        var isFirst = core.Stage.Script?.Placements.Exists(other => other.Sort == PlacementSort.Chest && !IsShut(other)) == false;
        core.Spawns.Remove(chest);
        figure.Play(Motion.Open, loop: false);
        core.Effects.Start(CoreEffect.ChestOpens, figure.Position);
        core.Sound.Play(CoreSound.ChestOpens, figure.Position);
        opener?.Count(Feat.Chest);
        if (core.Remote.IsHost) Empty(figure, opener, isFirst);
        core.Stage.Play(chest[Event.Open], chest);
    }

    void Empty(Figure figure, PartyMember? opener, bool isFirst)
    {
        var chest = figure.Placement;
        core.Remote.Wire.Tell(NewsKind.Opened, chest.Index, opener?.Seat ?? -1);
        if (chest.Holds > 0) core.World.Items.Drop(chest.Holds, figure.Position + Flat.Step(figure.Heading, Before));

        // Only who has company can use it, and he needs it early.
        if ((isFirst || chest.Holds == HealingStone) && !core.Remote.IsAlone)
            core.World.Items.Drop(LifeStone, figure.Position + Flat.Step(figure.Heading - Aside, Before));
        if (chest.Money > 0) core.World.Items.DropMoney(chest.Money, figure.Position + Flat.Step(figure.Heading + Aside, Before));
    }
}
