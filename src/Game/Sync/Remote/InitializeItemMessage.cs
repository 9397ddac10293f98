namespace Velmor.Game.Sync;

/// <summary>Tells the core where an item lies, and in which state.</summary>
public sealed class InitializeItemMessage
{
    // WAITS: InitializeItemMessage.Send
    public static void Send(int no, int stat, int subStat, float posX, float posY, float posZ) { }
}
