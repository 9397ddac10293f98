using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Nodes;

/// <summary>A room as the master server sees it: what can be searched, and where it is.</summary>
[QuorlClass(Wire.Node + "model.NodeRoom")]
public class NodeRoom
{
    public int capacity;
    public int memberCount;
    public UID? nodeUid;
    public long roomId;
}

/// <summary>The same, with what tells whether one can join.</summary>
[QuorlClass(Wire.MatchNode + "MatchServerNodeRoom")]
public class MatchServerNodeRoom : NodeRoom
{
    public bool isJoinable;
    public bool isPasswordProtected;
    public string? name;
    public long primaryKey;
    public int state;
}

/// <summary>The same, with the keys and properties of the game.</summary>
[QuorlClass(Wire.MatchNode + "CustomizableMatchServerNodeRoom")]
public sealed class CustomizableMatchServerNodeRoom : MatchServerNodeRoom, IModel
{
    public double key1;
    public double key2;
    public double key3;
    public double key4;
    public double key5;
    public double key6;
    public double key7;
    public double key8;
    [Untrusted]
    public Dictionary<string, object?>? properties;
    public string? stringKey = "";
}
