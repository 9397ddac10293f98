using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>Items, money, equipment and commands of the members; all take effect at once.</summary>
static unsafe class Belongings
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_AddItem = &Orvel_AddItem;
        entries.Orvel_DeleteItem = &Orvel_DeleteItem;
        entries.Orvel_UseItem = &Orvel_UseItem;
        entries.Orvel_PutItem = &Orvel_PutItem;
        entries.Orvel_CanPlayerPutItem = &Orvel_CanPlayerPutItem;
        entries.Orvel_AddArtifact = &Orvel_AddArtifact;
        entries.Orvel_AddWuz = &Orvel_AddWuz;
        entries.Orvel_PutWuz = &Orvel_PutWuz;
        entries.Orvel_ChgEquipPos = &Orvel_ChgEquipPos;
        entries.Orvel_SetCommand = &Orvel_SetCommand;
        entries.Orvel_UniteCommand = &Orvel_UniteCommand;
        entries.Orvel_DismantleCommand = &Orvel_DismantleCommand;
        entries.Orvel_CloseShop = &Orvel_CloseShop;
        entries.Orvel_DeleteBattleItems = &Orvel_DeleteBattleItems;
    }

    [UnmanagedCallersOnly]
    static void Orvel_AddItem(int id, int quantity, int playerId) =>
        Border.Do((id, quantity, playerId), static (core, a) =>
        {
            if (core.Remote.Spoils.Receive(a.id)) core.Roster.BagOf(a.playerId).Add(a.id, a.quantity);
        });

    [UnmanagedCallersOnly]
    static void Orvel_DeleteItem(int id, int quantity, int playerId) =>
        Border.Do((id, quantity, playerId), static (core, a) => core.Roster.BagOf(a.playerId).Remove(a.id, a.quantity));

    [UnmanagedCallersOnly]
    static void Orvel_UseItem(int id, int playerId, int calcStatus) =>
        Border.Do((id, playerId), static (core, a) => core.World.Party.Use(a.playerId, a.id));

    [UnmanagedCallersOnly]
    static void Orvel_PutItem(int id, int playerId, int offset, int isForce) =>
        Border.Do((id, playerId, isForce), static (core, a) => core.World.Party.PutDown(a.playerId, a.id, a.isForce != 0));

    [UnmanagedCallersOnly]
    static int Orvel_CanPlayerPutItem(int playerId) =>
        Border.Ask(playerId, static (core, player) => core.World.Party.CanPutDown(player) ? 1 : 0, 0);

    [UnmanagedCallersOnly]
    static void Orvel_AddArtifact(int id, int playerId) =>
        Border.Do((id, playerId), static (core, a) =>
        {
            if (core.Remote.Spoils.Receive(a.id)) core.Roster.BagOf(a.playerId).AddArtifact(a.id);
        });

    [UnmanagedCallersOnly]
    static void Orvel_AddWuz(int wuz, int playerId) =>
        Border.Do((wuz, playerId), static (core, a) => core.Roster.BagOf(a.playerId).AddMoney(a.wuz));

    [UnmanagedCallersOnly]
    static void Orvel_PutWuz(int wuz, int playerId) =>
        Border.Do((wuz, playerId), static (core, a) => core.World.Party.PutMoneyDown(a.playerId, a.wuz));

    [UnmanagedCallersOnly]
    static void Orvel_ChgEquipPos(int pos, int id, int playerId) =>
        Border.Do((pos, id, playerId), static (core, a) => core.World.Party.Equip(a.playerId, a.pos, a.id));

    [UnmanagedCallersOnly]
    static void Orvel_SetCommand(int pos, int id, int playerId) =>
        Border.Do((pos, id, playerId), static (core, a) => core.Roster.CommandsOf(a.playerId).Set(a.pos, a.id));

    [UnmanagedCallersOnly]
    static void Orvel_UniteCommand(int start, int num, int id, int playerId) =>
        Border.Do((start, num, id, playerId), static (core, a) => core.Roster.CommandsOf(a.playerId).Unite(a.start, a.num, a.id));

    [UnmanagedCallersOnly]
    static void Orvel_DismantleCommand(int start, int num, int playerId) =>
        Border.Do((start, num, playerId), static (core, a) => core.Roster.CommandsOf(a.playerId).Part(a.start, a.num));

    [UnmanagedCallersOnly]
    static void Orvel_CloseShop(int playerId) => Border.Do(playerId, static (core, _) => core.Counter.Close());

    [UnmanagedCallersOnly]
    static void Orvel_DeleteBattleItems() => Border.Do(0, static (core, _) => core.Roster.DropBattleItems());
}
