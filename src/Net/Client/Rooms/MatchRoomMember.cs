using Velmor.Net.Client.Core;
using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Rooms;

/// <summary>What every member of a room has.</summary>
[QuorlClass(Wire.MatchRoom + "model.MatchRoomMember")]
public class MatchRoomMember : IModel
{
    [Customizable]
    public string? name;
    public long primaryKey;
    public long roomId;
    public UID? uid;
}

/// <summary>A member with properties that only the game understands.</summary>
[QuorlClass(Wire.MatchRoom + "model.CustomizableMatchRoomMember")]
public sealed class CustomizableMatchRoomMember : MatchRoomMember
{
    [Customizable]
    [Untrusted]
    public Dictionary<string, object?>? properties;
}
