namespace Velmor.Game.Sync;

/// <summary>Tells the core what a member does with a load.</summary>
public sealed class CarryActionMessage
{
    // WAITS: CarryActionMessage.Send
    public static void Send(int no, int target, int near, int mode, int isFast) { }
}
