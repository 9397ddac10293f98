namespace Velmor.Game.Text;

/// <summary>The windows in which the core speaks.</summary>
public sealed class MessageFactory
{
    // WAITS: MessageFactory.Instance
    public static MessageFactory? Instance => null;

    // WAITS: MessageFactory.DestroyAllWindows
    public void DestroyAllWindows() { }

    // WAITS: MessageFactory.SetVisibility
    public void SetVisibility(bool visible) { }
}
