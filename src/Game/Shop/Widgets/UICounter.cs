using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>The quantity with its two arrows. It knows no limits: <see cref="checkStack"/> looks at every change.</summary>
public sealed class UICounter : Component
{
    [Setting] Label valueText = null!;
    [Setting] Button left = null!;
    [Setting] Button right = null!;
    [Setting] LongPressButton leftLongPress = null!;
    [Setting] LongPressButton rightLongPress = null!;

    public Action<UICounter>? checkStack { get; set; }

    public int Value { get; private set; }

    /// <summary>The value before the last push.</summary>
    public int BeforeValue { get; private set; }

    public bool IsLeft => left.Interactable;

    public bool IsRight => right.Interactable;

    public void SetValue(int value)
    {
        Value = value;
        valueText.SetCharNonAlloc(value);
    }

    /// <summary>Brings the value between 1 and the most; to 0 when not even one is possible.</summary>
    public void Limit(int most) => SetValue(most < 1 ? 0 : Math.Clamp(Value, 1, most));

    public void OnPush(int add)
    {
        BeforeValue = Value;
        SetValue(Value + add);
        checkStack?.Invoke(this);
        if (Value != BeforeValue) ShopController.Play(SE.DECISION);
    }

    public void OnClick(int add)
    {
        if (Value > 0) OnPush(add);
    }

    public void DeleteText()
    {
        valueText.Text = "";
        SetLeftActive(false);
        SetRightActive(false);
    }

    public void SetLeftActive(bool active)
    {
        left.Interactable = active;
        leftLongPress.ChangeEnable(active);
    }

    public void SetRightActive(bool active)
    {
        right.Interactable = active;
        rightLongPress.ChangeEnable(active);
    }

    protected override void OnCreated()
    {
        SetValue(1);
        Bind(leftLongPress, -1);
        Bind(rightLongPress, 1);
    }

    void Bind(LongPressButton arrow, int step)
    {
        arrow.firstAction.Add(() => OnPush(step));
        arrow.secondAction.Add(() => OnPush(step));
    }
}
