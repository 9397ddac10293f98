using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Velmor.Engine;

/// <summary>A real window with a drawing context of its own.</summary>
public sealed unsafe class SdlWindow : IWindow
{
    const SDL_InitFlags Systems = SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD;

    /// <summary>SDL keeps its windows and its users in plain lists and counts, while tests open windows side by side.</summary>
    static readonly Lock Opening = new();

    /// <summary>Also when the window goes through X11 there.</summary>
    static readonly bool IsOnWayland = (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY")
        ?? Environment.GetEnvironmentVariable("GAMESCOPE_WAYLAND_DISPLAY")) is not null;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly SdlEvents events;
    int wantedInterval;
    int interval;

    /// <param name="isWatched">
    /// False when no player looks on: frames don't wait for the screen, and where there is none the window is drawn without it.
    /// Nor does it tell of losing the focus, which would pause the game whenever another window opens.
    /// </param>
    /// <exception cref="WindowException">The machine offers no window or no drawing.</exception>
    public SdlWindow(string title, PixelSize size, PixelSize drawingSize, bool isWatched = true)
    {
        using var turn = Opening.EnterScope();
        if (!isWatched) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "wayland,x11,cocoa,windows,offscreen"u8);

        // Fingers and the mouse stay apart here; input decides what stands for what.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // A pen would press twice, as the mouse and as a finger.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // Otherwise the click that brings the window to the front is lost, and on a slow machine also the one after it.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // macOS starts the game from a terminal, and would leave its window behind that.
        if (isWatched) SDL_SetHint(SDL_HINT_MAC_BACKGROUND_APP, "0"u8);
        // Where there is no screen SDL would draw for nobody.
        Check(SDL_InitSubSystem(Systems) && !(isWatched && SDL_GetCurrentVideoDriver() is ("offscreen" or "dummy")), hasDisplay: false);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        const SDL_WindowFlags flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow(title, size.Width, size.Height, flags);
        Check(window != null, hasDisplay: true);
        context = SDL_GL_CreateContext(window);
        Check(context != null, hasDisplay: true);
        // On macOS SDL itself waits, without end, for ticks that can stay away once the screen has slept. On Wayland a window
        // that nobody sees waits so long that its player loses his room. Nothing tears on either.
        wantedInterval = interval = isWatched && !OperatingSystem.IsMacOS() && !IsOnWayland ? 1 : 0;
        SDL_GL_SetSwapInterval(interval);
        DrawingSize = drawingSize;
        events = new SdlEvents(window, () => Fit) { KeepsFocus = !isWatched };
    }

    public string Title
    {
        get => SDL_GetWindowTitle(window) ?? "";
        set => SDL_SetWindowTitle(window, value);
    }

    public PixelSize Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new(Math.Max(width, 1), Math.Max(height, 1));
        }
        set
        {
            var density = SDL_GetWindowPixelDensity(window);
            SDL_SetWindowSize(window, (int)(value.Width / density), (int)(value.Height / density));
        }
    }

    public PixelSize DrawingSize { get; set; }

    public bool FullScreen
    {
        get => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(window, value);
    }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public bool IsFocused => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0;

    internal PictureFit Fit => new(Size, DrawingSize);

    /// <summary>Shows a message box and waits until it is closed; nothing happens where there can't be one.</summary>
    public static void ShowError(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>The picture by which the desktop shows the window.</summary>
    public void SetIcon(Picture icon)
    {
        fixed (Color32* pixels = icon.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(
                icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)pixels, icon.Width * sizeof(Color32));
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    public bool TryTakeEvent(out WindowEvent taken) => events.TryTake(out taken);

    public void BeginTextEntry(Rect area)
    {
        var density = SDL_GetWindowPixelDensity(window);
        var corner = Fit.ToWindow(new Vector2(area.X, area.Y + area.Height)) / density;
        var size = area.Size * Fit.Scale / density;
        var place = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)size.X, h = (int)size.Y };
        SDL_SetTextInputArea(window, &place, 0);
        SDL_StartTextInput(window);
    }

    public void EndTextEntry() => SDL_StopTextInput(window);

    public double FollowScreen(bool isSteady)
    {
        if (wantedInterval == 0) return Clock.Step;
        // The current mode is the same one, but SDL would first list all others, which takes up to a quarter of a second on Windows.
        var mode = SDL_GetDesktopDisplayMode(SDL_GetDisplayForWindow(window));
        var (changes, seconds) = PictureLength(mode == null ? 0 : mode->refresh_rate, isSteady);
        if (changes != wantedInterval)
        {
            wantedInterval = changes;
            MakeCurrent();
            SDL_GL_SetSwapInterval(changes);
            // Some systems take every interval for 1.
            int taken;
            interval = SDL_GL_GetSwapInterval(&taken) ? taken : 1;
        }
        return interval == changes ? seconds : Clock.Step;
    }

    /// <summary>For how many changes of a screen with this rate each picture should stand, and for how many seconds.</summary>
    public static (int Changes, double Seconds) PictureLength(float rate, bool isSteady)
    {
        const double MostDrift = 0.005;
        // Pictures that come faster than the screen takes them would wait there for good, and the player would see late what he does.
        const double Slack = 1.002;
        var changes = (int)MathF.Round(rate / Clock.FrameRate);
        var isEven = isSteady && Math.Abs(rate / changes / Clock.FrameRate - 1) < MostDrift;
        return isEven ? (changes, changes / rate * Slack) : (1, Clock.Step);
    }

    public void Dispose()
    {
        using var turn = Opening.EnterScope();
        events.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(Systems);
    }

    public static nint FindDrawingFunction(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>Lets this thread's drawing calls go to this window.</summary>
    internal void MakeCurrent() => SDL_GL_MakeCurrent(window, context);

    /// <summary>Shows what has been drawn since the last call.</summary>
    internal void Swap() => SDL_GL_SwapWindow(window);

    static void Check(bool succeeded, bool hasDisplay)
    {
        if (!succeeded) throw new WindowException($"No window: {SDL_GetError()}", hasDisplay);
    }
}
