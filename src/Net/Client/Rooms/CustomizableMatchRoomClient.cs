using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Rooms;

/// <summary>The client for rooms with keys and properties, as the game uses them.</summary>
public sealed class CustomizableMatchRoomClient(RequestDispatcher requests, MessageDispatcher notifications)
    : MatchRoomClient<CustomizableMatchRoom, CustomizableMatchRoomMember>(requests, notifications);
