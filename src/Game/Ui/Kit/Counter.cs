using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

/// <summary>A whole number between two arrows. While it is selected, left and right count too.</summary>
[ShowsOnly]
public sealed class Counter : Selectable
{
    [Setting] Label number = null!;
    [Setting] Button less = null!;
    [Setting] Button more = null!;
    [Setting] int min;
    [Setting] int max = 99;
    [Setting] int step = 1;
    [Setting] int value;

    /// <summary>Told the new number whenever the player has changed it.</summary>
    public Signal<int> Changed { get; } = new();

    public int Value => value;

    /// <summary>Sets the number and its limits without telling anybody.</summary>
    public void Set(int newValue, int lowest, int highest)
    {
        min = lowest;
        max = Math.Max(lowest, highest);
        value = Math.Clamp(newValue, min, max);
        number.Text = value.ToString(CultureInfo.InvariantCulture);
        less.Interactable = value > min;
        more.Interactable = value < max;
    }

    public override void OnMove(MoveEvent e)
    {
        if (e.Direction is not (MoveDirection.Left or MoveDirection.Right))
        {
            base.OnMove(e);
            return;
        }
        Count(e.Direction == MoveDirection.Right ? step : -step);
        e.Used = true;
    }

    protected override void OnStarted()
    {
        less.Clicked.Add(() => Count(-step));
        more.Clicked.Add(() => Count(step));
        Set(value, min, max);
    }

    void Count(int by)
    {
        var before = value;
        if (IsInteractable) Set(value + by, min, max);
        if (value == before) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        Changed.Raise(value);
    }
}
