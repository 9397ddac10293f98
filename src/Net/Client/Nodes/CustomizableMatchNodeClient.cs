using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Nodes;

/// <summary>The client for servers and rooms with keys and properties, as the game uses them.</summary>
public sealed class CustomizableMatchNodeClient(RequestDispatcher requests)
    : MatchNodeClient<CustomizableMatchServerNode, CustomizableMatchServerNodeRoom>(requests);
