using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Nodes;

/// <summary>Where a room server can be reached.</summary>
[QuorlClass(Wire.Core + "node.NodeInfo")]
public class NodeInfo
{
    public string? host;
    public int port;
    public string? protocol;
    public int type;
    public UID? uid;
}

/// <summary>A room server.</summary>
[QuorlClass(Wire.Node + "model.Node")]
public class Node : NodeInfo;

/// <summary>A room server as the master server lists it.</summary>
[QuorlClass(Wire.MatchNode + "MatchServerNode")]
public class MatchServerNode : Node, IModel
{
    public long primaryKey;
}

/// <summary>The same, with properties.</summary>
[QuorlClass(Wire.MatchNode + "CustomizableMatchServerNode")]
public sealed class CustomizableMatchServerNode : MatchServerNode
{
    /// <summary>The internal property of a room server that runs on the master server's host.</summary>
    public const string IsWithMaster = "isWithMaster";

    [NeverAbsent]
    public Dictionary<string, object?> internalProperties = [];
    [NeverAbsent]
    public Dictionary<string, object?> properties = [];
}

/// <summary>Where a room server can be reached, with properties.</summary>
[QuorlClass(Wire.MatchNode + "CustomizableNodeInfo")]
public sealed class CustomizableNodeInfo : NodeInfo
{
    [NeverAbsent]
    public Dictionary<string, object?> internalProperties = [];
    [NeverAbsent]
    public Dictionary<string, object?> properties = [];
}
