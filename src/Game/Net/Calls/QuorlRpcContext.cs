using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Net;

/// <summary>Who has called; a handler asks for it with its last parameter.</summary>
/// <param name="sender">Null when the caller is no member of the joined room.</param>
public sealed record QuorlRpcContext(UID? senderUid, CustomizableMatchRoomMember? sender);
