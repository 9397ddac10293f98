namespace Velmor.Game.Sync;

/// <summary>Tells the core that an object has another state on its owner's device.</summary>
public sealed class OnChangeStatMessage
{
    // WAITS: OnChangeStatMessage.Send
    public static void Send(short objNo, short stat, short subStat, short statFlag) { }
}
