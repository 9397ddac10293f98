namespace Velmor.Game.Sync;

/// <summary>What is seen and heard when a member eats.</summary>
public sealed class NotificationFoodMessageParam
{
    public int messageId;
    public int effectId;
    public int soundId;
}
