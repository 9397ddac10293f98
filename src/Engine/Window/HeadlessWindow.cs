namespace Velmor.Engine;

/// <summary>Stands for the window in a run without one: nothing is shown, and events are what a test or script sends.</summary>
public sealed class HeadlessWindow(PixelSize size) : IWindow
{
    readonly Queue<WindowEvent> events = [];

    public string Title { get; set; } = "";

    public PixelSize Size { get; set; } = size;

    public PixelSize DrawingSize { get; set; } = size;

    public bool FullScreen { get; set; }

    public bool IsFocused => true;

    public string Clipboard { get; set; } = "";

    /// <summary>True between the beginning and the end of text entry.</summary>
    public bool TakesText { get; private set; }

    /// <summary>Adds an event as if the player had caused it.</summary>
    public void Send(WindowEvent sent) => events.Enqueue(sent);

    public bool TryTakeEvent(out WindowEvent taken) => events.TryDequeue(out taken);

    public void BeginTextEntry(Rect area) => TakesText = true;

    public void EndTextEntry() => TakesText = false;

    public double FollowScreen(bool isSteady) => Clock.Step;

    public void Dispose() { }
}
