using Velmor.Net.Client.Core;

namespace Velmor.Net.Client.Nodes;

/// <summary>The client for those who need neither keys nor properties.</summary>
public sealed class DefaultMatchNodeClient(RequestDispatcher requests)
    : MatchNodeClient<MatchServerNode, MatchServerNodeRoom>(requests);
