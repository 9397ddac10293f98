using Velmor.Game.Actors;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Menus;

/// <summary>What the local member wears and has in its command slots, as of the last <see cref="Read"/>.</summary>
public sealed class ItemsInUse
{
    readonly short[] commandList = new short[OrvelConstValue.COMMAND_MAX];
    readonly short[] equipPosList = new short[OrvelConstValue.EQUIP_POS_MAX];

    /// <summary>By place; negative where nothing is worn.</summary>
    public ReadOnlySpan<short> Equipment => equipPosList;

    /// <summary>By slot; negative where it is empty.</summary>
    public ReadOnlySpan<short> Commands => commandList;

    /// <summary>Where there is no <see cref="Player"/>, as on the world map, it reads the member's record.</summary>
    public void Read()
    {
        if (Player.GetReadyPlayer() is { } player)
        {
            player.GetEquipmentArray(equipPosList);
            player.GetCommandList(commandList);
        }
        else
        {
            LetterUtils.Record().m_equipPos_array[..].CopyTo(equipPosList);
            LetterUtils.Record().m_comlist_array[..].CopyTo(commandList);
        }
    }

    public bool IsEquipped(int id) => id >= 0 && Equipment.Contains((short)id);

    /// <summary>In how many places and slots the item stands.</summary>
    public int CountOf(int id) => id < 0 ? 0 : Equipment.Count((short)id) + commandList.AsSpan().Count((short)id);

    public bool AreAllEquipped(int id, int quantity) => id >= 0 && CountOf(id) >= quantity;

    public void Mark(ISInventoryData row)
    {
        row.Equipped = IsEquipped(row.Id);
        row.AllEquipped = AreAllEquipped(row.Id, row.Quantity);
    }
}
