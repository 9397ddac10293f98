namespace Velmor.Engine;

/// <summary>Lets at most one of its toggles be on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];
    Toggle? switchingOn;

    /// <summary>Whether the toggle that is on may be switched off by itself.</summary>
    [Setting] public bool AllowsNone { get; set; }

    /// <summary>The toggle that is on.</summary>
    public Toggle? Active => toggles.Find(static t => t.IsOn);

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        toggles.Add(toggle);
        if (toggle.IsOn) SwitchOffOthers(toggle, tell: false);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal bool MaySwitchOff(Toggle toggle) => AllowsNone || switchingOn is not null && switchingOn != toggle;

    internal void SwitchOffOthers(Toggle on, bool tell)
    {
        switchingOn = on;
        try
        {
            for (var i = 0; i < toggles.Count; i++)
            {
                if (ReferenceEquals(toggles[i], on)) continue;
                if (tell) toggles[i].IsOn = false;
                else toggles[i].SetSilently(false);
            }
        }
        finally
        {
            switchingOn = null;
        }
    }
}
