using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The height of a guide bar, which slides evenly between its two places and can turn back anywhere.</summary>
sealed class GuideSlide(float shownY)
{
    public const float HiddenY = -580;

    /// <summary>Seconds of a whole slide.</summary>
    const float animTime = 1.5f;

    bool isAtOnce;

    public float Y { get; private set; } = HiddenY;

    public bool IsShown { get; private set; }

    public void Turn(bool show, bool isAnim)
    {
        IsShown = show;
        isAtOnce = !isAnim;
    }

    public void Step()
    {
        var wholeWay = shownY - HiddenY;
        var way = isAtOnce ? wholeWay : wholeWay * Clock.Step / animTime;
        Y = Math.Clamp(IsShown ? Y + way : Y - way, HiddenY, shownY);
    }
}
