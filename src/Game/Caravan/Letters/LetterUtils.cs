using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;
using Velmor.Game.Session;

namespace Velmor.Game.Caravan;

/// <summary>
/// The local member's record in the core, for screens that also work where no <see cref="Player"/> exists. Nothing is kept
/// here: every call reads the record anew.
/// </summary>
public static unsafe partial class LetterUtils
{
    /// <summary>The first of the event words that name the family.</summary>
    public const int EVcW_FATHER = 19;

    /// <summary>In place of a member's number: the local one.</summary>
    public const int LocalMember = -1;

    const int FamilySize = 6;
    const short NoneHeld = -1;

    /// <summary>From an artifact's id to its second word, behind the counts.</summary>
    const int ArtifactWordOffset = OrvelConstValue.ITEM_PACK_MAX - ItemCategory.ITEM_ART_TOP;

    /// <summary>The member that this device leads: the first seat's, but in a room that of the own seat.</summary>
    public static int GetCaravanNumber()
    {
        if (RoomManager.IsSingleMode || OrvelEngine.Instance?.IsWorldMap() == true) return GameProxy.gameWork->m_player_top[0];
        var seat = Player.GetReadyPlayer()?.GetNo() ?? RoomManager.MyPartyId;
        return GameProxy.gameWork->m_player_top[seat];
    }

    public static ref CaravanWork Record(int caravanNum = LocalMember) =>
        ref *(CaravanWork*)QuendPluginIF.Orvel_GetCaravanWorkPtr(caravanNum == LocalMember ? GetCaravanNumber() : caravanNum);

    /// <summary>False for what the bag doesn't count: artifacts, and ids beyond its table.</summary>
    public static bool CanAddItem(int idx) => IsCounted(idx) && !IsArtifact(idx);

    /// <summary>Adds one, if it can be added at all. It is the caller who keeps the count below its limit.</summary>
    public static bool AddItem(int idx)
    {
        if (!CanAddItem(idx)) return false;
        ref var count = ref Record().m_item_array[idx];
        count = (short)(count == NoneHeld ? 1 : count + 1);
        return true;
    }

    public static void DeleteItem(int idx)
    {
        if (!IsCounted(idx)) return;
        Span<short> counts = Record().m_item_array;
        if (IsArtifact(idx)) counts[idx + ArtifactWordOffset] = NoneHeld;
        counts[idx] = IsArtifact(idx) || counts[idx] <= 1 ? NoneHeld : (short)(counts[idx] - 1);
    }

    /// <summary>It is the caller who keeps the sum within its limits.</summary>
    public static void AddWuz(int wuz) => Record().m_wuz += wuz;

    /// <summary>The counts of the 1,000 items by their ids, -1 for none; the rest of the array is cleared.</summary>
    public static void GetItemArrayAndWuz(Span<short> inventoryItems, out int wuz)
    {
        ref var member = ref Record();
        inventoryItems.Clear();
        member.m_item_array[..OrvelConstValue.ITEM_PACK_MAX].CopyTo(inventoryItems);
        wuz = member.m_wuz;
    }

    /// <summary>Father, mother, brother, sister and the two younger ones, as senders; 0 or less where there is nobody.</summary>
    public static List<int> GetFamilyIdList() => [.. Record().m_evtWord_array[EVcW_FATHER..(EVcW_FATHER + FamilySize)]];

    static bool IsCounted(int idx) => idx is >= 0 and < OrvelConstValue.ITEM_PACK_MAX;

    static bool IsArtifact(int idx) => idx is >= ItemCategory.ITEM_ART_TOP and <= ItemCategory.ITEM_ART_TAIL;
}
