using Velmor.Boundary.Core;

namespace Velmor.Orvel.Stages;

/// <summary>The room: who sits where, what the system tells, and what is kept alike for all.</summary>
sealed unsafe class Remote(Core core)
{
    const int System = -1;
    const int Seats = 4;
    const int RoomIsOver = (int)OrvelSyncMessage.MultiContinueSetup.LIQUIDATE_ROOM_CLOSE;

    bool inRoom;

    public int OwnSeat { get; private set; }

    public bool IsHost { get; set; } = true;

    public bool IsAlone => !inRoom;

    public void Begin(int flag, int script)
    {
        inRoom = true;
        core.Blocks.Game->m_workConst.m_bSinglePlay = 0;
        ReadFlag(flag);
    }

    /// <summary>Bit 31 marks the host, the low byte is the own seat and one.</summary>
    public void ReadFlag(int flag)
    {
        IsHost = flag < 0;
        OwnSeat = inRoom ? Math.Clamp((flag & 0xFF) - 1, 0, Seats - 1) : 0;
    }

    public void Hear(int sender, int type, int key, int value)
    {
        if (sender != System) return;
        switch (type)
        {
            case OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_DISCONNECT_MYSESSION: LeaveRoom(); break;
            case OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_RETURN_TO_WORLD:
            case OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_ROOM_DELETED:
            case OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP when value == RoomIsOver:
                LeaveRoom();
                core.Itinerary.Ask(Itinerary.WorldScript);
                break;
            case OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP:
                core.Client.Call(FuncII.InitializedStep, (int)OrvelScriptStep.CHANGE_SCRIPT);
                break;
            case OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_RESCUE: core.Rescue(); break;
            case OrvelSyncMessage.SYNC_SYSTEM_NET_TYPE_READY_CARAVAN: core.ReadyCaravan.Order(value); break;
        }
    }

    /// <summary>Takes what the other cores did. Each record is answered in place; the client sends it again otherwise.</summary>
    public void Take(int count, byte* buffer)
    {
        if (buffer == null) return;
        for (var index = 0; index < count; index++)
        {
            var message = new RemoteMessage(buffer);
            if (!message.IsSound) return;
            message.Apply(core);
            buffer += message.Size;
        }
    }

    void LeaveRoom()
    {
        inRoom = false;
        OwnSeat = 0;
        IsHost = true;
        core.Blocks.Game->m_workConst.m_bSinglePlay = 1;
    }
}
