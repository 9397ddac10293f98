using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Nodes;

/// <summary>A room as the master server sees it: what can be searched, and where it is.</summary>
[QuorlClass(Wire.Node + "model.NodeRoom")]
public class NodeRoom
{
    [Customizable]
    public int capacity;
    [Customizable]
    public int memberCount;
    public UID? nodeUid;
    public long roomId;
}

/// <summary>The same, with what tells whether one can join.</summary>
[QuorlClass(Wire.MatchNode + "MatchServerNodeRoom")]
public class MatchServerNodeRoom : NodeRoom, IModel
{
    [Customizable]
    public bool isJoinable;
    [Customizable]
    public bool isPasswordProtected;
    [Customizable]
    public string? name;
    public long primaryKey;
    [Customizable]
    public int state;
}

/// <summary>The same, with the keys and properties of the game.</summary>
[QuorlClass(Wire.MatchNode + "CustomizableMatchServerNodeRoom")]
public sealed class CustomizableMatchServerNodeRoom : MatchServerNodeRoom
{
    [Customizable]
    public double key1;
    [Customizable]
    public double key2;
    [Customizable]
    public double key3;
    [Customizable]
    public double key4;
    [Customizable]
    public double key5;
    [Customizable]
    public double key6;
    [Customizable]
    public double key7;
    [Customizable]
    public double key8;
    [Customizable]
    [Untrusted]
    public Dictionary<string, object?>? properties;
    [Customizable]
    public string? stringKey = "";
}
