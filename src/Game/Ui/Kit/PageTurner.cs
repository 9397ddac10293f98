using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

/// <summary>Goes through pages in a circle, by two buttons on the screen and by the shoulder buttons L and R.</summary>
[ShowsOnly]
public abstract class PageTurner : Component
{
    [Setting] Button before = null!;
    [Setting] Button next = null!;

    /// <summary>False leaves the shoulder buttons to another part of the screen.</summary>
    [Setting] bool takesShoulders = true;

    /// <summary>Told the new page whenever the player has turned to it.</summary>
    public Signal<int> Changed { get; } = new();

    /// <summary>From 0.</summary>
    public int Page { get; private set; }

    public abstract int Count { get; }

    /// <summary>Goes to a page without telling anybody.</summary>
    public void SetPage(int page)
    {
        Page = Math.Clamp(page, 0, Math.Max(Count - 1, 0));
        before.Interactable = next.Interactable = Count > 1;
        Show();
    }

    protected abstract void Show();

    /// <summary>False for a page that is passed over.</summary>
    protected virtual bool IsOpen(int page) => true;

    protected void TurnTo(int page)
    {
        if (page == Page) return;
        SetPage(page);
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        Changed.Raise(Page);
    }

    protected override void OnStarted()
    {
        before.Clicked.Add(() => Turn(-1));
        next.Clicked.Add(() => Turn(1));
        SetPage(Page);
    }

    protected override void OnFrame()
    {
        if (!takesShoulders || PadController.Instance is not { } pad || Owner.GetInParents<FocusObject>()?.CanControl() == false) return;
        if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_L)) before.Press();
        else if (pad.IsButtonDown(PadStatusFlag.PAD_TRIGGER_R)) next.Press();
    }

    void Turn(int direction)
    {
        for (var distance = 1; distance < Count; distance++)
        {
            var page = (Page + direction * distance + Count) % Count;
            if (!IsOpen(page)) continue;
            TurnTo(page);
            return;
        }
    }
}
