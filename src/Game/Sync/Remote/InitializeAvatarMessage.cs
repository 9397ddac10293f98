/*
 * Queues an avatar's set-up for the OnPreScriptFrame layer; each Send makes a new message, which
 * has no pool to return to.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <inheritdoc cref="InitializeAvatarRecord"/>
public sealed class InitializeAvatarMessage()
    : RemoteMessage<InitializeAvatarMessage, InitializeAvatarRecord>(MessageType.InitializeAvatar, MessageLayer.OnPreScriptFrame)
{
    public static void Send(int no, int remote) => Post(new()
    {
        m_no = (short)no,
        m_remote = (short)remote,
    });

    public override bool NetworkOnly() => false;
}
