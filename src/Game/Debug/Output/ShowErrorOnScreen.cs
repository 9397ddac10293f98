/*
 * Collects warnings and errors and shows them as scrolling text over the game. Hear puts log lines
 * into a queue on whatever thread wrote them; OnFrame takes them out and passes them to
 * AddErrorMessage, which stores them in the ring buffer and may open the list. UpdateText then
 * builds the label's whole text from the buffer, and Scroll moves the label while the list is
 * visible. OnStarted has to run before messages are kept, as it makes the buffer and subscribes to
 * the log.
 */
using System.Collections.Concurrent;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Debug;

/// <summary>Lists the newest messages, and lets a long list pass by. It hears the log's warnings and errors.</summary>
public sealed class ShowErrorOnScreen : SingletonSkrib<ShowErrorOnScreen>
{
    const int BUFFER_MAX = 32;
    const PadStatusFlag CloseButtons =
        PadStatusFlag.PAD_BUTTON_A | PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_BUTTON_X | PadStatusFlag.PAD_BUTTON_Y;

    /// <summary>A list that is no more than twice as high stands still.</summary>
    const float HalfView = 200;
    const float EndMargin = 100;
    const int FramesAtEnd = 120;
    const float NewBeginning = -80;
    const float ScrollStep = 0.75f;

    /// <summary>The log may be written on any thread.</summary>
    readonly ConcurrentQueue<(string Text, LogType Type)> heard = new();

    [Setting] SceneObject rootObject = null!;
    [Setting] Label errorLogs = null!;
    [Setting] Button closeButton = null!;

    /// <summary>None before the start.</summary>
    ErrorLogBuffer? buffer;

    string? lastMessage;
    bool isDirty;
    bool resize;
    int waitCounter;

    public enum LogType
    {
        Error = 0,
        Assert = 1,
        Warning = 2,
        Log = 3,
        Exception = 4,
    }

    public bool isVisibility => rootObject.Active;

    /// <summary>An error is kept, but only the other kinds open the list.</summary>
    public static void AddErrorMessage(string message, LogType type)
    {
        // Without an instance the message is lost, and one that mentions an OverflowException is
        // left out on purpose.
        if (Instance is not { } overlay || message.Contains("OverflowException")) return;
        overlay.AddMessage(message, type);
        if (type != LogType.Error) overlay.Show(force: false);
    }

    public static string GetLogType(LogType type) => type switch
    {
        LogType.Error => "Error",
        LogType.Assert => "Assert",
        LogType.Warning => "Warn",
        LogType.Log => "Verbose",
        LogType.Exception => "Exception",
        _ => "none",
    };

    public void AddMessage(string message, LogType type)
    {
        // Only a direct repeat is dropped: A, A, B, A is kept as A, B, A.
        if (message == lastMessage || buffer is null) return;
        lastMessage = message;
        buffer[buffer.Count] = new(message, DateTime.Now, type);
        // The new entry already stands behind the last one. The oldest makes room at 31, one below
        // the capacity, before Next takes the new one in.
        if (buffer.Count == BUFFER_MAX - 1) buffer.EraseFirst();
        buffer.Next();
        isDirty = resize = true;
    }

    /// <summary>False without any message.</summary>
    public bool UpdateText()
    {
        isDirty = false;
        if (buffer is not { Count: > 0 }) return false;
        errorLogs.Text = string.Concat(buffer.Select(log => $"({log.datetime:T})[{GetLogType(log.type)}]{log.message}\n"));
        return true;
    }

    public void Show(bool force)
    {
        // UpdateText comes first so that it runs even when forced; force also opens an empty list.
        if (UpdateText() || force) rootObject.Active = true;
    }

    public void Hide() => rootObject.Active = false;

    public void OnClickClose() => Hide();

    protected override void OnStarted()
    {
        buffer = new();
        closeButton.Clicked.Add(OnClickClose);
        World.Log.Written += Hear;
    }

    protected override void OnDestroyed()
    {
        World.Log.Written -= Hear;
        base.OnDestroyed();
    }

    protected override void OnFrame()
    {
        while (heard.TryDequeue(out var line)) AddErrorMessage(line.Text, line.Type);
        // The queue is emptied before this check, as a waiting warning may open the list in this
        // very frame.
        if (!isVisibility) return;
        if (PadController.Instance?.IsButtonMatch(CloseButtons) == true) OnClickClose();
        if (isDirty) UpdateText();
        if (resize)
            errorLogs.Rect.AnchoredPosition = errorLogs.Rect.AnchoredPosition with { Y = Scroll(errorLogs.Rect.AnchoredPosition.Y) };
    }

    void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) heard.Enqueue((text, level == LogLevel.Error ? LogType.Error : LogType.Warning));
    }

    /// <summary>
    /// Gives the next height of the label. Text 1200 high has a half of 600, so it rises by 0.75 a
    /// frame until it is past 800, the larger of 700 and 800. There it rests for 120 frames and
    /// then starts again at -80. Text up to 400 high goes to 0 and ends the scrolling until the
    /// next message.
    /// </summary>
    float Scroll(float y)
    {
        var half = errorLogs.TextSize.Y / 2;
        if (half <= HalfView)
        {
            (waitCounter, resize) = (0, false);
            return 0;
        }
        // The end of a very long list comes into view later.
        if (y <= MathF.Max(half + EndMargin, (half - HalfView) * 2)) return y + ScrollStep;
        if (++waitCounter <= FramesAtEnd) return y;
        waitCounter = 0;
        return NewBeginning;
    }

    public sealed record ErrorLog(string message, DateTime datetime, LogType type);

    /// <summary>One of its slots always stays free.</summary>
    public sealed class ErrorLogBuffer() : RingBuffer<ErrorLog>(BUFFER_MAX)
    {
        protected override ErrorLog CreateInstance() => new("", default, LogType.Error);
    }
}
