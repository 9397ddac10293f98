using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Rooms;

/// <summary>The client for servers whose rooms have neither keys nor properties.</summary>
public sealed class DefaultMatchRoomClient(RequestDispatcher requests, MessageDispatcher notifications)
    : MatchRoomClient<MatchRoom, MatchRoomMember>(requests, notifications);
