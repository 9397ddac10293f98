using Velmor.Net.Serialization;

namespace Velmor.Net.Client.Core;

/// <summary>Names a user or a node. Two uids are the same when they are equal, whichever objects they are.</summary>
public interface UID;

/// <summary>Names something that one server knows.</summary>
[QuorlClass(Wire.Core + "ServerUID")]
public sealed record ServerUID : UID
{
    public long id;

    public override string ToString() => $"[ServerUID:{id}]";
}

/// <summary>Names something that all servers know.</summary>
[QuorlClass(Wire.Core + "SharedUID")]
public sealed record SharedUID : UID
{
    public long id;

    public override string ToString() => $"[SharedUID:{id}]";
}

/// <summary>Names something of a server among all servers.</summary>
[QuorlClass(Wire.Core + "ChildUID")]
public sealed record ChildUID : UID
{
    public long id;
    public ServerUID? serverUid;

    public override string ToString() => $"[ChildUID:{serverUid?.id}-{id}]";
}
