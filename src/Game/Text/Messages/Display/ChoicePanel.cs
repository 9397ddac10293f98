using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

/// <summary>The answers of a choice, one row each. The back key gives the answer that cancels, if there is one.</summary>
public sealed class ChoicePanel : FocusObject
{
    const float RowGap = 8;
    const float WindowGap = 12;

    /// <summary>Who hurries through a talk must not answer with the press that was meant for the last page.</summary>
    const int DeafFrames = 12;

    /// <summary>Who walks into a question, perhaps in a fight, must not move the cursor with his steps.</summary>
    const int StepFrames = 20;

    /// <summary>Parts of the screen's height by which the answers of a final question reach lower.</summary>
    const float FinalDropAlone = 0.22f, FinalDropInRoom = 0.27f;

    [Setting] UiRect rect = null!;
    [Setting] Button[] rows = [];
    [Setting] Label[] labels = [];

    int count;
    int current;
    int cancel;
    long shownInFrame;
    bool cameWalking, walksOn;

    /// <summary>The answers are there, and one can be given.</summary>
    internal bool TakesAnswer => IsRunning && World.Clock.Frame - shownInFrame >= DeafFrames;

    /// <summary>Tells the row, counted from 0.</summary>
    internal Signal<int> Chosen { get; } = new();

    static bool IsWalking => PadController.Instance?.IsButton(PadStatusFlag.PAD_BUTTON_UDLR) == true;

    EventSystem Events => World.Get<UserInterface>().Events;

    float RowPitch => rows[0].Get<UiRect>()!.Size.Y + RowGap;

    /// <summary>Where a row begins, downwards from the upper edge of the first.</summary>
    public float GetRowYPos(int index) => -index * RowPitch;

    // A panel that was hidden below a dialog could not let go then.
    public override void OnGrabFocus(bool refocus)
    {
        if (!IsRunning) ReleaseFocus();
    }

    public override void OnLostFocus() => Deselect();

    internal void Write(List<string> answers, Font font)
    {
        if (answers.Count > rows.Length) World.Log.Warning($"A choice has {answers.Count} answers, and there are {rows.Length} rows");
        count = Math.Min(answers.Count, rows.Length);
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].Owner.Active = i < count;
            rows[i].Get<UiRect>()!.AnchoredPosition = new Vector2(0, GetRowYPos(i));
            labels[i].Font = font;
            labels[i].Text = i < count ? answers[i] : "";
        }
        for (var i = 0; i < count; i++) (rows[i].Up, rows[i].Down) = (rows[(i + count - 1) % count], rows[(i + 1) % count]);
    }

    /// <summary>Finds room on the side away from the window, or else below it. Answers how far the window must rise for that.</summary>
    internal float Place(MessageKind kind, MessageFrame window)
    {
        var size = rect.Size with { Y = count * RowPitch - RowGap };
        var area = Wanted(kind, window, size);
        var (room, covered) = (window.Room, window.Area);
        area = Moved(area, MessagePlacement.WayInto(room, area));

        var rise = 0f;
        if (!window.IsMessageEmpty && Overlap(area, covered))
        {
            area = Moved(area, new Vector2(0, covered.Y - WindowGap - area.Max.Y));
            rise = Math.Max(0, room.Y - area.Y);
        }
        rect.Hang(new Vector2(0.5f), area.Center - rect.ParentArea.Center + new Vector2(0, rise), size);
        return rise;
    }

    internal void Show(int currentOption, int cancelOption)
    {
        current = Math.Clamp(currentOption, 0, count - 1);
        cancel = cancelOption;
        shownInFrame = World.Clock.Frame;
        cameWalking = walksOn = IsWalking;
        Owner.Active = true;
        GrabFocus();
        AddFingerCursor();
    }

    internal void Hide() => Owner.Active = false;

    protected override void OnCreated()
    {
        foreach (var (index, row) in rows.Index()) row.Clicked.Add(() => Answer(index));
    }

    protected override void OnFrame()
    {
        if (!CanControl()) return;
        FollowCursor();
        var isBack = PadController.Instance?.IsButtonDown(PadStatusFlag.PAD_BUTTON_B | PadStatusFlag.PAD_ANDROID_BACK) == true;
        if (isBack && cancel < count) Answer(cancel);
    }

    protected override void OnDisabled()
    {
        Deselect();
        base.OnDisabled();
    }

    static Rect Moved(Rect area, Vector2 by) => new(area.X + by.X, area.Y + by.Y, area.Width, area.Height);

    static bool Overlap(Rect a, Rect b) => a.X < b.Max.X && b.X < a.Max.X && a.Y < b.Max.Y + WindowGap && b.Y - WindowGap < a.Max.Y;

    Rect Wanted(MessageKind kind, MessageFrame window, Vector2 size)
    {
        var x = window.AnchorX switch { < 0.5f => 0.8f, > 0.5f => 0.25f, _ => 0.5f };
        var (low, high) = kind.IsGameOverScreen ? (0.4f, 0.6f) : (0f, 1f);
        if (kind.IsNaeviQuestion) low -= RoomManager.IsSingleMode ? FinalDropAlone : FinalDropInRoom;

        var screen = rect.ParentArea;
        var standsLow = kind.IsBackgroundPlayerInput && count == 3;
        var bottom = standsLow ? low * screen.Height : ((low + high) * screen.Height - size.Y) / 2;
        return new Rect(screen.X + x * screen.Width - size.X / 2, screen.Y + bottom, size.X, size.Y);
    }

    void Answer(int row)
    {
        if (TakesAnswer) Chosen.Raise(row);
    }

    void AddFingerCursor() => rows[current].Select();

    // A click beside the rows deselects; keys and pad go on where they were.
    void FollowCursor()
    {
        walksOn &= IsWalking;
        if (walksOn || (cameWalking && World.Clock.Frame - shownInFrame < StepFrames))
        {
            AddFingerCursor();
            return;
        }
        var selected = SelectedRow();
        if (selected < 0) AddFingerCursor();
        if (selected < 0 || selected == current) return;
        current = selected;
        if (World.Get<InputState>().LastDevice != InputDevice.Pointer) AudioManager.Instance?.PlaySE(SE.CURSOR);
    }

    void Deselect()
    {
        if (SelectedRow() >= 0) Events.Select(null);
    }

    int SelectedRow()
    {
        for (var i = 0; i < count; i++)
            if (rows[i].Owner == Events.Selected) return i;
        return -1;
    }
}
