using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Stages;
using static Velmor.Boundary.Core.GlobalWord;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// What a member has won between the boss's fall and the end of the result. It is saved, and who closes the window or loses the room
/// meanwhile is credited with it on his way to the world map, unless he finds back to the others and their result. Who plays alone has
/// also won the money that still lies there and the letter that is on its way; in a room both are left to those who stay.
/// </summary>
sealed unsafe class Spoils(Core core)
{
    // A seed may be 0, but no run that was won.
    const long IsRun = 1L << 32;

    /// <summary>The treasure that the player has yet to hear of; 0 for none.</summary>
    public int News { get; private set; }

    /// <summary>The player has closed the window behind this fight, was credited with it, and has come back to the others.</summary>
    public bool IsCredited => IsNoted && core.Blocks.Global[WonDungeons] == 0;

    /// <summary>A splinter has yet to speak, and does so on the world map.</summary>
    public bool HasUnheard => core.Blocks.Global[UnheardSplinters] != 0;

    // Of the room's running stage.
    bool IsNoted => !core.Remote.IsAlone && core.Blocks.Global[WonRun] == Run;

    bool IsAlone => core.Remote is { IsAlone: true, IsLost: false };

    long Run => IsRun | (uint)core.Dice.Seed;

    /// <summary>
    /// The client hands over an item: in the result that is the one which the player has taken. Who comes back to the result of a room and
    /// has a treasure of it already gives that back for it; false when he can't.
    /// </summary>
    public bool Receive(int item)
    {
        if (!core.Stage.IsInPassage) return true;
        if (IsNoted && !GiveBack((int)core.Blocks.Global[TakenTreasure])) return false;
        core.Blocks.Global[TakenTreasure] = item;
        core.Blocks.Global[OwedTreasure] = 0;
        return true;
    }

    public void Note()
    {
        if (core.Remote.Finale.KnowsTheWay || !core.Stage.IsWon) return;
        if (core.Stage.Script?.Lines.Values.OfType<Finish>().FirstOrDefault() is not { } finish) return;
        if (IsNoted) return;
        core.Blocks.Global[WonRun] = Run;
        core.Blocks.Global[TakenTreasure] = 0;
        core.Blocks.Global[WonDungeons] = 1L << finish.Dungeon;
        core.Blocks.Global[OwedTreasure] = ChooseTreasure();
        var speaks = core.Stage.Script.Lines.Values.OfType<Heard>().Any();
        if (speaks && !core.Remote.Home.HasWon(finish.Dungeon)) core.Blocks.Global[UnheardSplinters] |= 1L << finish.Dungeon;
        if (!IsAlone) return;
        core.Blocks.Global[OwedLetter] = core.Stage.Script.Lines.Values.OfType<Post>().Any() ? 1 : 0;
        NoteMoney();
    }

    /// <summary>The player has won there for the first time, and hasn't heard what the splinter says.</summary>
    public bool IsUnheard(int dungeon) => (core.Blocks.Global[UnheardSplinters] >> dungeon & 1) != 0;

    public void Hear(int dungeon) => core.Blocks.Global[UnheardSplinters] &= ~(1L << dungeon);

    /// <summary>Some of the money that lay about may have been gathered.</summary>
    public void NoteMoney()
    {
        if (IsAlone && core.Blocks.Global[WonDungeons] != 0) core.Blocks.Global[OwedMoney] = core.World.Items.Money;
    }

    /// <summary>
    /// The member gets his next letter; false when there is none. Who loses the room over it and comes back reads on in the same one.
    /// </summary>
    public bool BringLetter()
    {
        core.Blocks.Global[OwedLetter] = 0;
        if (IsNoted && core.Blocks.Global[LetterRun] == Run) return true;
        if (!core.Mailbox.SendNext(core.Remote.OwnSeat)) return false;
        core.Blocks.Global[LetterRun] = Run;
        return true;
    }

    /// <summary>
    /// The room's seed is known. With the same one as before, the others still have their result before them; else they have gone on to
    /// the next stage without this member.
    /// </summary>
    public void FindBack()
    {
        if (core.Blocks.Global[WonDungeons] != 0 && core.Blocks.Global[WonRun] != Run) core.Remote.Home.Change(Credit);
    }

    public void Forget()
    {
        foreach (var word in (ReadOnlySpan<int>)[WonDungeons, MoreWins, OwedTreasure, OwedMoney, OwedLetter]) core.Blocks.Global[word] = 0;
    }

    public void Credit()
    {
        var won = core.Blocks.Global[WonDungeons];
        if (won == 0) return;
        for (var dungeon = 0; dungeon < Land.Dungeons; dungeon++)
        {
            if ((won >> dungeon & 1) == 0) continue;
            for (var more = WinCounts.Of(core.Blocks.Global[MoreWins], dungeon); more >= 0; more--)
            {
                core.Diary.WriteVisit(dungeon);
                core.Land.Clear(dungeon);
            }
        }
        core.Roster.DropBattleItems();

        // A save may hold anything.
        News = (int)Math.Clamp(core.Blocks.Global[OwedTreasure], 0, Bag.Kinds - 1);
        core.Roster.OwnBag.Add(News, 1);
        core.Roster.OwnBag.AddMoney((int)Math.Clamp(core.Blocks.Global[OwedMoney], 0, Bag.MostMoney));
        if (core.Blocks.Global[OwedLetter] != 0) BringLetter();
        if (News > 0) core.Blocks.Global[TakenTreasure] = News;
        Forget();
    }

    /// <summary>The player has heard of it.</summary>
    public void Tell() => News = 0;

    bool GiveBack(int treasure)
    {
        if (treasure == 0) return true;
        if (core.Roster.OwnBag.Count(treasure) == 0) return false;
        core.Roster.OwnBag.Remove(treasure, 1);
        return true;
    }

    // Of what the place offers for few points, as the others choose before him: the first artifact that he lacks, or something else.
    int ChooseTreasure()
    {
        var offered = new ReadOnlySpan<short>((void*)core.Rewards.Choose(members: 1, points: 0), Tables.RewardRow.Places);
        var other = 0;
        foreach (var item in offered)
        {
            if (Bag.IsArtifact(item) && core.Roster.OwnBag.Count(item) == 0) return item;
            if (other == 0 && item > 0 && !Bag.IsArtifact(item) && core.Roster.OwnBag.HasRoomFor(item)) other = item;
        }
        return other;
    }
}
