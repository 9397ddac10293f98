using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Text;

/// <summary>The windows in which the core speaks, by their numbers; the values that they share with it; and the money selector.</summary>
public sealed class MessageFactory : SingletonSkribFast<MessageFactory>
{
    /// <summary>How many values each window number has.</summary>
    public const int VAR_MAX = 20;

    /// <summary>In place of a window's number.</summary>
    public const int AllWindows = -1;

    /// <summary>Of the 480 lines in which the core places its windows.</summary>
    const int MiddleHeight = 240;

    const string SceneRoot = "UI/MessageWindows";

    /// <summary>For scenes that have no place of their own for the windows.</summary>
    [Setting] SceneObject messageFactoryRoot = null!;

    [Setting] SceneObject messageWindowTempra = null!;
    [Setting] SceneObject eventWuzSelectorTempra = null!;

    /// <summary>The one that was opened last stands last.</summary>
    readonly List<MessageWindow> messageWindows = [];

    readonly Dictionary<int, int[]> messagesValues = [];
    EventWuzSelector? wuzSelectionInstance;

    /// <summary>Of the windows that stand, the one that was opened last.</summary>
    public MessageWindow? Newest => Windows.FindLast(static window => window.WinState != MessageWindow.WIN_STATE.STB);

    /// <summary>Whether a window covers the lower half of the picture, where people speak.</summary>
    public bool StandsBelow => Windows.Exists(static window => window is { InUse: true, Kind.y: > MiddleHeight });

    /// <summary>Whether a hint or the name of a place stands in the upper half. Windows beside a seat have no height.</summary>
    public bool StandsAbove => Windows.Exists(
        static window => window is { WinState: not MessageWindow.WIN_STATE.STB, Kind.y: > 0 and < MiddleHeight });

    /// <summary>Whether the next A turns a page or ends what was said.</summary>
    public bool AwaitsA => Windows.Exists(static window => window.IsWaitingForInput);

    // Windows below an object of a scene end with that scene.
    List<MessageWindow> Windows
    {
        get
        {
            messageWindows.RemoveAll(static window => !window.Exists());
            return messageWindows;
        }
    }

    public void OpenWindow(in MessageInfo messageInfo, bool diary = false)
    {
        TakeWindow(messageInfo.no).Init(messageInfo, GetMessageValues(messageInfo.no), diary);
        SortWindowByID();
    }

    /// <summary>Shows a ready text, such as a chat line; only while the HUD is shown.</summary>
    public void OpenWindow(int windowId, int padmask, string message, bool isChatMessage)
    {
        if (!MessageHud.IsHUDEnabled) return;
        TakeWindow(windowId).Init(windowId, padmask, message, GetMessageValues(windowId), isChatMessage);
        SortWindowByID();
    }

    public void CloseWindow(int no, bool restoreCamera)
    {
        foreach (var window in Windows.FindAll(window => no == AllWindows || window.GetWindowNo() == no))
        {
            window.SetBlockInput(true);
            window.CloseWindow();
        }
        if (restoreCamera) OrvelEngine.Instance?.RestoreCamera();
    }

    public void CloseAllWindows(bool restoreCamera) => CloseWindow(AllWindows, restoreCamera);

    public void SetVisibility(bool visible)
    {
        if (!visible) CloseAllWindows(restoreCamera: false);
    }

    public void DestroyWindow(MessageWindow window, bool isRemove)
    {
        messagesValues.Remove(window.GetWindowNo());
        window.Holder.Active = false;
        window.Holder.Destroy();
        if (isRemove) messageWindows.Remove(window);
    }

    /// <summary>Also ends a question for money, which belongs to the same place as the words around it.</summary>
    public void DestroyAllWindows()
    {
        foreach (var window in Windows) DestroyWindow(window, isRemove: false);
        messageWindows.Clear();
        messagesValues.Clear();
        wuzSelectionInstance.OrNull()?.CloseEventWuzSelector();
    }

    public bool IsWindowUsing(int no) => FindWindow(no) is { InUse: true };

    /// <summary>Whether any window has been made since they were last destroyed.</summary>
    public bool IsWindowOpen() => Windows.Count > 0;

    public void SetMessageValue(int no, int index, int value)
    {
        if (index is < 0 or >= VAR_MAX) return;
        if (!messagesValues.TryGetValue(no, out var values))
        {
            // A message that stands may be waiting for this value.
            values = FindWindow(no) is { WinState: not MessageWindow.WIN_STATE.STB } open ? open.vars : new int[VAR_MAX];
            messagesValues[no] = values;
        }
        values[index] = value;
    }

    /// <summary>Reading any value closes a choice.</summary>
    public int GetMessageValue(int no, int index)
    {
        if (FindWindow(no) is not { } window) return 0;
        var value = window.GetMessageValue(index);
        if (window.IsChoice) CloseWindow(no, restoreCamera: MessageHud.IsHUDEnabled);
        return value;
    }

    /// <summary>The values that are kept for a number, or else fresh ones that are not kept.</summary>
    public int[] GetMessageValues(int no) => messagesValues.GetValueOrDefault(no) ?? new int[VAR_MAX];

    public void OpenWuzSelectionDialog(int mode, int wuzLevel)
    {
        if (!wuzSelectionInstance.Exists())
            wuzSelectionInstance = World.Copy(eventWuzSelectorTempra, GetParentTransform()).Get<EventWuzSelector>()!;
        wuzSelectionInstance.Owner.Active = true;
        wuzSelectionInstance.Init(mode, wuzLevel);
    }

    public bool IsWuzSelectorInUse() => wuzSelectionInstance.OrNull() is { Owner.IsActive: true };

    public int GetWuzSelectionAmount() => wuzSelectionInstance.OrNull()?.GetPlayerPrice() ?? 0;

    public SceneObject GetParentTransform() => World.Find(SceneRoot) is { IsActive: true } root ? root : messageFactoryRoot;

    /// <summary>Lets windows with higher numbers lie above the others.</summary>
    public void SortWindowByID()
    {
        foreach (var (rank, window) in Windows.OrderBy(static window => window.GetWindowNo()).Index()) window.Holder.SiblingIndex = rank;
    }

    protected override void OnCreated()
    {
        if (CheckInstance()) World.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnDestroyed()
    {
        World.SceneLoaded -= OnSceneLoaded;
        base.OnDestroyed();
    }

    // The factory's own root outlives the scenes; what was said in one must not stand over the next.
    void OnSceneLoaded(Scene scene, bool additive)
    {
        if (!additive) DestroyAllWindows();
    }

    MessageWindow? FindWindow(int no)
    {
        foreach (var window in Windows)
            if (window.GetWindowNo() == no) return window;
        return null;
    }

    MessageWindow TakeWindow(int no)
    {
        var parent = GetParentTransform();
        var window = FindWindow(no) ?? World.Copy(messageWindowTempra, parent).GetInChildren<MessageWindow>(includeInactive: true)!;
        window.SetRoot(parent);
        messageWindows.Remove(window);
        messageWindows.Add(window);
        return window;
    }
}
