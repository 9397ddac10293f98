namespace Velmor.Orvel.Tests;

enum MemberStatus
{
    Open,
    Ready,
    Initialized,
    Start,
    Restart,
}

sealed record Member(MemberStatus Status, bool IsInGame = false, bool IsDead = false);

/// <summary>What the server or one member knows of a room.</summary>
sealed class RoomView
{
    public Member?[] Members { get; } = new Member?[4];

    public int Host { get; set; }

    public string Script { get; set; } = "";

    public bool HasSetOut { get; set; }

    /// <summary>The frame in which the fight with the boss began; 0 before it.</summary>
    public int BossStart { get; set; }

    public IEnumerable<Member> Present => Members.OfType<Member>();

    public void CopyFrom(RoomView other)
    {
        other.Members.CopyTo(Members, 0);
        (Host, Script, HasSetOut, BossStart) = (other.Host, other.Script, other.HasSetOut, other.BossStart);
    }
}
