namespace Velmor.Engine;

/// <summary>
/// The game's window, or what stands for it in a run without one. The game draws a picture of <see cref="DrawingSize"/>,
/// which the window shows as large as fits; all positions in events are pixels of that picture, from its lower left corner.
/// </summary>
public interface IWindow : IDisposable
{
    string Title { get; set; }

    /// <summary>The window's own size in pixels of the screen.</summary>
    PixelSize Size { get; set; }

    PixelSize DrawingSize { get; set; }

    bool FullScreen { get; set; }

    /// <summary>True while the player's keys come here.</summary>
    bool IsFocused { get; }

    /// <summary>The text on the system's clipboard; empty without one.</summary>
    string Clipboard { get; set; }

    /// <summary>Takes the oldest event that has come since the last one was taken.</summary>
    bool TryTakeEvent(out WindowEvent taken);

    /// <summary>Lets keys write text, and tells the system where it appears so that it can place its own aids beside it.</summary>
    void BeginTextEntry(Rect area);

    void EndTextEntry();

    /// <summary>
    /// Lets every picture stand equally long, where the screen changes a whole number of times for each. Otherwise, for seconds at a time,
    /// some would come just before and some just after a change, and stand for one and three in turn.
    /// </summary>
    /// <param name="isSteady">False while frames come late: then each picture is shown as soon as it can be.</param>
    /// <returns>How many seconds there should be from one frame to the next.</returns>
    double FollowScreen(bool isSteady);
}
