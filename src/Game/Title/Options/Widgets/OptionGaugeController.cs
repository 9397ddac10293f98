using Velmor.Engine;

namespace Velmor.Game.Title;

/// <summary>A volume as a row of steps, which are the images below this object.</summary>
public sealed class OptionGaugeController : Component
{
    [Setting] Sprite onImage = null!;
    [Setting] Sprite offImage = null!;

    readonly List<Image> gauges = [];
    Action<int>? clickChangeCallback;
    int index = -1;

    /// <summary>How many steps are lit.</summary>
    public int Num { get; private set; }

    /// <summary>Only the first call counts.</summary>
    /// <param name="clickCallback">Is told the index when the pointer has changed the gauge.</param>
    public void Init(int selectIndex, Action<int> clickCallback)
    {
        if (index >= 0) return;
        index = selectIndex;
        clickChangeCallback = clickCallback;
        Owner.Collect(gauges, includeInactive: true);
        GaugeSpriteUpdate();
    }

    public void SetNum(int num, bool isCall = true)
    {
        if (num == Num) return;
        Num = num;
        GaugeSpriteUpdate();
        if (isCall) clickChangeCallback?.Invoke(index);
    }

    public void MoveNum(bool isLeft) => SetNum(Math.Clamp(Num + (isLeft ? -1 : 1), 0, gauges.Count), isCall: false);

    public void GaugeSpriteUpdate()
    {
        for (var step = 0; step < gauges.Count; step++) gauges[step].Sprite = step < Num ? onImage : offImage;
    }
}
