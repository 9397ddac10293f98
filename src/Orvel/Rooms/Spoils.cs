using Velmor.Orvel.Caravan;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// What a member has won with the others when he loses the room between the boss's fall and the end of the result. He is credited
/// with it on his way to the world map, unless he finds back to the others before.
/// </summary>
sealed unsafe class Spoils(Core core)
{
    const int None = -1;

    int dungeon = None, treasure;
    bool hasChosen;

    /// <summary>The treasure that the player has yet to hear of; 0 for none.</summary>
    public int News { get; private set; }

    /// <summary>The client hands over an item: in the result that is the one which the player has taken.</summary>
    public void NoteItem()
    {
        if (!core.Stage.IsInPassage) return;
        hasChosen = true;
        treasure = 0;
    }

    public void NoteLoss()
    {
        if (core.Remote.Finale.KnowsTheWay || !core.Stage.IsCleared || core.Blocks.Game->m_bBossStage == 0) return;
        if (core.Stage.Script?.Lines.Values.OfType<Finish>().FirstOrDefault() is not { } finish) return;
        dungeon = finish.Dungeon;
        treasure = hasChosen ? 0 : ChooseTreasure();
    }

    public void Forget()
    {
        dungeon = None;
        hasChosen = false;
    }

    public void Credit()
    {
        if (dungeon == None) return;
        core.Diary.WriteVisit(dungeon);
        core.Land.Clear(dungeon);
        core.Roster.OwnBag.Add(treasure, 1);
        News = treasure;
        Forget();
    }

    /// <summary>The player has heard of it.</summary>
    public void Tell() => News = 0;

    // Of what the place offers for few points, as the others choose before him: the first artifact that he lacks, or something else.
    int ChooseTreasure()
    {
        var offered = new ReadOnlySpan<short>((void*)core.Rewards.Choose(members: 1, points: 0), Tables.RewardRow.Places);
        var other = 0;
        foreach (var item in offered)
        {
            if (Bag.IsArtifact(item) && core.Roster.OwnBag.Count(item) == 0) return item;
            if (other == 0 && item > 0 && !Bag.IsArtifact(item)) other = item;
        }
        return other;
    }
}
