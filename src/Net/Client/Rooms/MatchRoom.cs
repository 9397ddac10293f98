using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms;

/// <summary>What every room has.</summary>
[QuorlClass(Wire.MatchRoom + "model.MatchRoom")]
public class MatchRoom : IModel
{
    [Customizable]
    public int capacity;
    [Customizable]
    public bool isJoinable;
    public int memberCount;
    [Customizable]
    public string? name;
    public UID? ownerUid;
    [Customizable]
    public string? password;
    public long primaryKey;
    [Customizable]
    public int state;
}

/// <summary>A room with keys to search it by and properties that only the game understands.</summary>
[QuorlClass(Wire.MatchRoom + "model.CustomizableMatchRoom")]
public sealed class CustomizableMatchRoom : MatchRoom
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

    /// <summary>The room as those outside may see it: that it has a password, but not which.</summary>
    public CustomizableMatchRoom HidePassword()
    {
        var seen = (CustomizableMatchRoom)MemberwiseClone();
        seen.password = string.IsNullOrEmpty(password) ? password : "*";
        return seen;
    }
}
