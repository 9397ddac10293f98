using Velmor.Boundary.Core;
using Velmor.Orvel.Stages;
using static Velmor.Boundary.Core.OrvelSyncMessage;

namespace Velmor.Orvel.Rooms;

/// <summary>The room: whether this core is in one, at which seat, who hosts it, and what its system tells.</summary>
sealed unsafe class Remote(Core core)
{
    const int System = -1;
    const int OwnSeatBits = 0x0F, HostSeatShift = 8, HostSeatBits = 0xFF;

    Standing standing;

    // The client initialises the core anew for each script of a room.
    bool isRenewed;
    bool takesOver, goesHome;

    enum Standing
    {
        Alone,
        Together,

        /// <summary>The room is over; the own member keeps its seat until the script ends.</summary>
        Closed,

        /// <summary>As closed, but the client decides where to go: it may join the room again.</summary>
        TakenAway,
    }

    public Seats Seats { get; } = new(core);

    public Wire Wire { get; } = new(core);

    public RecordBatch Records { get; } = new(core);

    public HomeWorld Home { get; } = new(core);

    public Arrival Arrival { get; } = new(core);

    public ReadyPoint ReadyPoint { get; } = new(core);

    public Passages Passages { get; } = new(core);

    public SharedDeeds Deeds { get; } = new(core);

    public JoinedSpells JoinedSpells { get; } = new(core);

    public Finale Finale { get; } = new(core);

    public Offers Offers { get; } = new(core);

    public Muster Muster { get; } = new(core);

    public Spoils Spoils { get; } = new(core);

    public int OwnSeat { get; private set; }

    /// <summary>-1 between one host and the next.</summary>
    public int HostSeat { get; private set; }

    /// <summary>This core decides on monsters and items, as it does alone.</summary>
    public bool IsHost => HostSeat == OwnSeat;

    /// <summary>It also knows what the former host has laid down, and gives new things numbers of their own.</summary>
    public bool LaysDown => IsHost && !takesOver;

    public bool IsAlone => standing != Standing.Together;

    /// <summary>The running script began in a room that is no more.</summary>
    public bool IsLost => standing is Standing.Closed or Standing.TakenAway;

    public bool IsTakenAway => standing == Standing.TakenAway;

    public int MemberCount => IsAlone ? 1 : Math.Clamp(core.Client.Call(FuncIV.GetRoomMemberCount), 1, Seats.Count);

    public void Begin(int flag)
    {
        standing = Standing.Together;
        isRenewed = true;
        OwnSeat = Math.Clamp((flag & OwnSeatBits) - 1, 0, Seats.Count - 1);
        HostSeat = HostSeatOf(flag);
        core.Blocks.Game->m_workConst.m_bSinglePlay = 0;
        core.Roster.Sit();
    }

    /// <summary>Takes the host's seat from the word that comes with each step.</summary>
    public void ReadFlag(int flag)
    {
        if (IsAlone) return;
        if (HostSeatOf(flag) == OwnSeat) BecomeHost();
        else if (!IsHost) HostSeat = HostSeatOf(flag);
    }

    public void BecomeHost()
    {
        takesOver |= !IsHost;
        HostSeat = OwnSeat;
    }

    public void Hear(int sender, int type, int key, int value)
    {
        if (sender != System)
        {
            Wire.Hear(sender, type, key, value);
            return;
        }
        switch (type)
        {
            case SYNC_SYSTEM_NET_TYPE_DISCONNECT_MYSESSION:
                Part();
                goesHome = false;
                if (IsLost) standing = Standing.TakenAway;
                break;
            case SYNC_SYSTEM_NET_TYPE_RETURN_TO_WORLD:
                Part();
                GoHome();
                break;
            case SYNC_SYSTEM_NET_TYPE_ROOM_DELETED:
            case SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP when value == (int)MultiContinueSetup.LIQUIDATE_ROOM_CLOSE:
                // Not before the next frame: a forced leave may follow at once.
                goesHome |= !IsAlone && !Finale.KnowsTheWay;
                Part();
                break;
            case SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP when value == (int)MultiContinueSetup.LIQUIDATE_NEXT_STAGE:
                Finale.AllGoOn();
                break;
            case ReadyPoint.TimeIsUp: ReadyPoint.End(); break;
            case SYNC_SYSTEM_NET_TYPE_RESCUE: core.Rescue(); break;
            case SYNC_SYSTEM_NET_TYPE_READY_CARAVAN: core.ReadyCaravan.Order(value); break;
        }
    }

    /// <summary>What the room needs in every frame, also while the party is on its way.</summary>
    public void Step()
    {
        if (goesHome) GoHome();
        goesHome = false;
        if (IsAlone) return;
        Seats.Step();
        Arrival.Step();
        if (core.Stage.IsInPassage) return;
        if (takesOver && Wire.IsIdle) TakeOver();
        if (LaysDown) Offers.Step();
        Muster.Step();
        Finale.Step();
    }

    /// <summary>The others go, and the own world comes back.</summary>
    public void Part()
    {
        if (IsAlone) return;
        Spoils.Note();
        Offers.TakeBack();
        standing = Standing.Closed;
        HostSeat = OwnSeat;
        takesOver = false;
        core.Blocks.Game->m_workConst.m_bSinglePlay = 1;
        Records.Forget();
        Wire.Forget();
        Seats.Empty();
        core.Roster.DismissGuests();
        Home.Restore();
    }

    public void EndScript()
    {
        isRenewed = goesHome = takesOver = false;
        ReadyPoint.Close();
        Wire.Forget();
        Deeds.Forget();
        Finale.Forget();
        Passages.Forget();
        Muster.Forget();
    }

    /// <summary>A script for which the client has not named a room is played alone, however the room ended.</summary>
    public void BeginScript()
    {
        if (!isRenewed) Part();
        if (!IsLost) return;
        standing = Standing.Alone;
        OwnSeat = HostSeat = 0;
        core.Roster.StandUp();
    }

    // The client saves as soon as it is asked for the script, and all that was won belongs into that save.
    void GoHome()
    {
        Spoils.Credit();
        core.Itinerary.Ask(Itinerary.WorldScript);
    }

    static int HostSeatOf(int flag) => (flag >> HostSeatShift & HostSeatBits) - 1;

    // The former host may have gone in the middle of telling something.
    void TakeOver()
    {
        takesOver = false;
        Passages.NoteZone();
        core.World.Monsters.TakeOver();
        new StateReport(core).Tell();
    }
}
