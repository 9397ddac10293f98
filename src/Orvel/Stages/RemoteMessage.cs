using Velmor.Orvel.World;

namespace Velmor.Orvel.Stages;

/// <summary>One record of what another member's core did: size, kind, phase and answer, then its own fields.</summary>
readonly unsafe struct RemoteMessage(byte* start)
{
    const int Smallest = 16, Largest = 48;
    const byte Taken = 1, Refused = 2;

    // Kinds
    const int Life = 0, Avatar = 1, Hit = 7, ChangeStat = 9, Score = 15, AilmentEnds = 20, AilmentBegins = 21, GetItem = 22;

    public int Size => *(int*)start;

    public bool IsSound => Size is >= Smallest and <= Largest && Size % 8 == 0;

    public void Apply(Core core) => start[7] = Read(core) ? Taken : Refused;

    bool Read(Core core)
    {
        var first = core.World.FindNumber(Short(8));
        switch (*(ushort*)(start + 4))
        {
            case Life when core.World.FindNumber(Short(20)) is Fighter fighter:
                fighter.Health = (ushort)Math.Clamp(Int(8), 0, fighter.MostHealth);
                return true;
            case Avatar when first != null:
                first.IsRemote = Short(10) != 0;
                return true;
            case Hit when first is Fighter from && core.World.FindNumber(Short(10)) is Fighter target:
                core.World.Referee.Apply(new Act(ActKind.Blow, from, target, Int(12), start[16]));
                return true;
            case ChangeStat when first is Fighter fighter:
                fighter.Follow((Stat)Short(10), Short(12));
                return true;
            case Score when core.World.FindNumber(Short(18)) is PartyMember scorer:
                Buffer.MemoryCopy(start + 8, &scorer.Work->m_bonusCounter, 10, 10);
                return true;
            case AilmentEnds when core.World.FindNumber(Int(8)) is PartyMember healed:
                healed.Ailments.Set((Ailment)Int(12), 0);
                return true;
            case AilmentBegins when core.World.FindNumber(Int(8)) is PartyMember sick:
                sick.Ailments.Set((Ailment)Int(12), Int(16));
                return true;
            case GetItem:
                core.Roster.BagOf(Short(8)).Add(Short(10), Short(12));
                return true;
            default:
                return false;
        }
    }

    short Short(int at) => *(short*)(start + at);

    int Int(int at) => *(int*)(start + at);
}
