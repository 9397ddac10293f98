namespace Velmor.Game.Session;

/// <summary>Who sits, or sat last, in each seat of a room.</summary>
public sealed class UserHistory
{
    public UserProperty?[] members = [];
}
