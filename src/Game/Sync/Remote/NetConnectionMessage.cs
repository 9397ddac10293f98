/*
 * Queues an object's connection state for the OnPostHit layer, as 1 for connected and 0 for not,
 * without a pool.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="NetConnectionRecord"/>
public sealed class NetConnectionMessage()
    : RemoteMessage<NetConnectionMessage, NetConnectionRecord>(MessageType.NetConnect, MessageLayer.OnPostHit)
{
    public static void Send(int objNo, bool connected) => Post(new()
    {
        m_objNo = (short)objNo,
        m_status = (short)(connected ? 1 : 0),
    });
}
