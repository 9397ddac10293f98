namespace Velmor.Game.Session;

/// <summary>What rooms are searched with.</summary>
// WAITS: MatchingManager
public sealed class MatchingManager
{
    public enum MatchMode
    {
        QuickMatch,
        ListupMatch,
        FriendMatch,
    }
}
