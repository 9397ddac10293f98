using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.WorldMap;

/// <summary>The window of the daily notice.</summary>
public sealed class InformationController : MenuScreen
{
    /// <summary>Within this distance of an end of the text, no arrow points there any more.</summary>
    const float deltaPading = 2;

    /// <summary>Units a frame, while up or down is held.</summary>
    const float ScrollSpeed = 18;

    [Setting] Label informationTitleText = null!;
    [Setting] Label informationText = null!;
    [Setting] SceneObject arrowUpObj = null!;
    [Setting] SceneObject arrowDownObj = null!;
    [Setting] UiRect scrollRect = null!;
    [Setting] UiRect scrollContentsRect = null!;
    [Setting] Button closeButton = null!;

    float scrollMax => MathF.Max(scrollContentsRect.Size.Y - scrollRect.Size.Y, 0);

    /// <param name="closeCallback">Runs when the window has gone, in whatever way.</param>
    public void ShowInformation(SystemInformationResponse response, Action? closeCallback)
    {
        informationTitleText.SetLiteralText(response.title);
        informationText.SetLiteralText(response.message);
        if (closeCallback is not null) Closed.Add(closeCallback);
    }

    public void OnClickCloseButton()
    {
        if (IsClosing) return;
        AudioManager.Instance?.PlaySE(SE.DECISION);
        OnBack();
    }

    protected override void OnOpening() => closeButton.Clicked.Add(OnClickCloseButton);

    protected override void OnControl(PadController pad)
    {
        if (pad.IsButtonDown(PAD_BUTTON_A)) OnClickCloseButton();
        else if (pad.IsButton(PAD_BUTTON_UP | PAD_BUTTON_DIGIT_UP)) Scroll(-ScrollSpeed);
        else if (pad.IsButton(PAD_BUTTON_DOWN | PAD_BUTTON_DIGIT_DOWN)) Scroll(ScrollSpeed);
    }

    protected override void OnLateFrame()
    {
        var scrolled = scrollContentsRect.AnchoredPosition.Y;
        arrowUpObj.Active = scrolled > deltaPading;
        arrowDownObj.Active = scrolled < scrollMax - deltaPading;
    }

    void Scroll(float by)
    {
        var at = scrollContentsRect.AnchoredPosition;
        scrollContentsRect.AnchoredPosition = new Vector2(at.X, Math.Clamp(at.Y + by, 0, scrollMax));
    }
}
