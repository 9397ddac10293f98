using System.Buffers.Binary;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Menus;

/// <summary>The caravan's box as it lies in the core: a byte for each item, and the money behind them.</summary>
static unsafe class StorageBox
{
    const int ItemIds = ISInventoryController_ItemStorage.STORAGE_ITEM_MAX;

    /// <summary>By item id.</summary>
    internal static Span<byte> Counts => Bytes[..ItemIds];

    internal static int Money
    {
        get => BinaryPrimitives.ReadInt32BigEndian(Bytes[ItemStorageWndObj.WUZ_BUF_POS..]);
        set => BinaryPrimitives.WriteInt32BigEndian(Bytes[ItemStorageWndObj.WUZ_BUF_POS..], value);
    }

    static Span<byte> Bytes => GameProxy.gameWork->m_ItemStorage;
}
