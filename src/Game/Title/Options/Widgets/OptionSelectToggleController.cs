using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The choices of a row, of which one is on. Only what the player does is reported.</summary>
public sealed class OptionSelectToggleController : Component
{
    [Setting] Toggle[] toggles = [];

    Action<int>? callback;

    public int toggleIndex { get; private set; }

    /// <param name="isActive">False only locks the choices.</param>
    public void Init(int selectIndex, Action<int>? callback, bool isActive)
    {
        foreach (var toggle in toggles) toggle.Interactable = isActive;
        if (!isActive) return;
        this.callback = callback;
        Set(selectIndex);
    }

    /// <param name="index">With -1 none is on.</param>
    public void Set(int index)
    {
        toggleIndex = index;
        var group = Owner.GetOrAdd<ToggleGroup>();
        group.AllowsNone = true;
        foreach (var (other, toggle) in toggles.Index()) toggle.SetSilently(other == index);
        group.AllowsNone = false;
    }

    /// <summary>Goes to the next choice, in a circle.</summary>
    public void ChangeValue(bool isLeft)
    {
        var next = toggles[(isLeft ? Math.Max(toggleIndex, 0) + toggles.Length - 1 : toggleIndex + 1) % toggles.Length];
        if (next.Interactable) next.IsOn = true;
    }

    protected override void OnCreated()
    {
        foreach (var toggle in toggles)
        {
            toggle.Group = Owner.GetOrAdd<ToggleGroup>();
            toggle.Changed.Add(ChangeToggle);
        }
    }

    void ChangeToggle(bool isOn)
    {
        if (!isOn) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        toggleIndex = Array.FindIndex(toggles, static toggle => toggle.IsOn);
        callback?.Invoke(toggleIndex);
    }
}
