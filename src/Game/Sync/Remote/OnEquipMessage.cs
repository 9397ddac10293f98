/*
 * Queues a change of equipment for the OnPostScriptFrame layer, from a pool of four.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="OnEquipRecord"/>
public sealed class OnEquipMessage()
    : RemoteMessage<OnEquipMessage, OnEquipRecord>(MessageType.OnEquipMessage, MessageLayer.OnPostScriptFrame)
{
    /// <summary>
    /// All six are ints, so swapped arguments compile: typeId comes before itemId.
    /// </summary>
    public static void Send(int objNo, int modelId, int texId, int typeId, int itemId, int cmdIdx) => Post(poolSize: 4, new()
    {
        m_objNo = objNo,
        m_modelId = modelId,
        m_texId = texId,
        m_itemId = itemId,
        m_cmdIdx = cmdIdx,
        m_typeId = typeId,
    });
}
