using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A row of tabs of which one is chosen. Those that are locked or switched off are passed over.</summary>
public sealed class TabBar : PageTurner
{
    /// <summary>Its children are the tabs.</summary>
    [Setting] ToggleGroup tabs = null!;

    public override int Count => tabs.Owner.Children.Count;

    protected override bool IsOpen(int page) => Tab(page) is { IsRunning: true, Interactable: true };

    protected override void Show()
    {
        if (Count > 0) Tab(Page).SetSilently(true);
    }

    protected override void OnStarted()
    {
        foreach (var page in Enumerable.Range(0, Count))
        {
            Tab(page).Group = tabs;
            Tab(page).Changed.Add(isOn =>
            {
                if (isOn) TurnTo(page);
            });
        }
        base.OnStarted();
    }

    Toggle Tab(int page) => tabs.Owner.Children[page].Get<Toggle>()!;
}
