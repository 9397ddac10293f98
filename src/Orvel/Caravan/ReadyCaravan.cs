using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Caravan;

/// <summary>A caravan for a game that begins without the title and the questions of a new journey.</summary>
sealed unsafe class ReadyCaravan(Core core)
{
    const int Fresh = 1, Veteran = 2;
    const int VillagePlace = 31, FordCrossed = 6, ThievesMet = 111;
    const int Departure = 2, Thieves = 13, Feast = 303;

    static readonly (int Item, int Count)[] Belongings =
    [
        (2, 1), (3, 1), (147, 1), (166, 1), (261, 1), (266, 1), (280, 1),
        (339, 1), (370, 1), (400, 1), (418, 1), (419, 1), (422, 1), (430, 1),
        (439, 2), (440, 1), (441, 1), (444, 2), (445, 1), (446, 1), (476, 1),
        (477, 5), (478, 8), (479, 3), (487, 2), (492, 2), (493, 3), (542, 2),
        (624, 9), (625, 3), (630, 2), (631, 4), (633, 5),
        (654, 1), (655, 1), (666, 1), (714, 1), (818, 1), (819, 1),
    ];

    static ReadOnlySpan<int> Meetings => [52, 60, 73, 117, 132, 133, 140, 289];

    int ordered;

    /// <summary>Holds for the next new game: 1 for a fresh caravan, 2 for one that has come far, 0 for none.</summary>
    public void Order(int kind) => ordered = kind;

    public void Deliver()
    {
        var kind = ordered;
        ordered = 0;
        if (kind is not (Fresh or Veteran) || core.Tables is not { } tables) return;
        core.Roster.NeedLeader();
        if (tables.Names.Places.TryGetValue(VillagePlace, out var village)) TextCode.Copy(village.One, core.Blocks.Game->m_village_top);
        if (kind == Veteran) Age();
    }

    void Age()
    {
        core.Roster.Create(1, core.Roster.Spell("Tobb", "トッブ"), new Looks(Sex: 0, Tribe: 1, Look: 1, Trade: 2, Voice: 0));
        core.Roster.Create(2, core.Roster.Spell("Yelka", "イェルカ"), new Looks(Sex: 1, Tribe: 3, Look: 2, Trade: 5, Voice: 1));
        var bag = core.Roster.OwnBag;
        bag.AddMoney(12_000);
        foreach (var (item, count) in Belongings) bag.Add(item, count);
        var commands = core.Roster.CommandsOf(0);
        commands.Set(2, 439);
        commands.Set(3, 444);
        commands.Set(4, 624);
        core.Mailbox.SendNext(0);
        core.Mailbox.Open(0, 0);
        for (var unread = 0; unread < 5; unread++) core.Mailbox.SendNext(0);

        core.Diary.Write(Departure);
        Visit(0, 1, 6);
        core.Diary.Write(Thieves);
        foreach (var page in Meetings) core.Diary.Write(page);
        EndYear();
        Visit(0, 1, 13);
        EndYear();
        Visit(1);
        core.Progress[ThievesMet] = core.Progress[FordCrossed] = true;
        foreach (var area in (ReadOnlySpan<int>)[1, 3, 8]) core.Land.Open(area);
        core.Land.IsCometOpen = core.Land.IsComplete = true;
    }

    void Visit(params ReadOnlySpan<int> dungeons)
    {
        foreach (var dungeon in dungeons)
        {
            core.Diary.WriteVisit(dungeon);
            core.Land.Clear(dungeon);
        }
    }

    void EndYear()
    {
        core.Diary.Write(Feast);
        core.Land.BeginYear();
    }
}
