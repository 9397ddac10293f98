/*
 * Keeps its whole scroll state in the anchored position of the contents: scrolling writes it, and
 * the arrows and the limit are worked out from it anew. Each frame sets the arrows first and then
 * handles one wish, so a scroll shows in the arrows a frame later. Confirm, back and the button
 * all end in the same handler, which leads to the menu step.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>The page of what to know before a transfer.</summary>
public sealed class TransferCautionState : TransferState
{
    const float AtTop = 0.0001f;

    /// <summary>The scroll view rounds differently, and may stop this far before the end.</summary>
    const float EndMargin = 0.01f;

    [Setting] SceneObject cautionWindowObj = null!;
    [Setting] UiRect scrollRect = null!;
    [Setting] UiRect scrollContentsRect = null!;
    [Setting] Image upArowImage = null!;
    [Setting] Image downArowImage = null!;
    [Setting] Label coutionText = null!;
    [Setting] Button backButton = null!;

    /// <summary>Units a second.</summary>
    [Setting] float scrollSpeed = 1000;

    public override Step Step => Step.CAUTION;

    float Scrolled => scrollContentsRect.AnchoredPosition.Y;

    /// <summary>
    /// Contents of 1500 units in a view of 900 can move by 600. Contents shorter than the view give
    /// 0, not a negative number, which Math.Clamp would reject as a maximum below its minimum.
    /// </summary>
    float Limit => Math.Max(scrollContentsRect.Size.Y - scrollRect.Size.Y, 0);

    public override void OnStateEnter()
    {
        cautionWindowObj.Active = true;
        coutionText.SetGameText(TransferText.Caution_Text);
        ShowArrows(up: false, down: false);
    }

    public override void OnStateExecute()
    {
        ChangeArow();
        switch (Asked)
        {
            case Wish.Up: ScrollUp(); break;
            case Wish.Down: ScrollDown(); break;
            case Wish.Decide or Wish.Back: OnClickBackButton(); break;
        }
    }

    public override void OnStateExit() => cautionWindowObj.Active = false;

    public void ScrollUp() => Scroll(-1);

    public void ScrollDown() => Scroll(1);

    public void OnClickBackButton()
    {
        Play(SE.CANCEL);
        GoTo(Step.MENU);
    }

    protected override void OnCreated() => Listen(backButton, OnClickBackButton);

    void ChangeArow() => ShowArrows(up: Scrolled > AtTop, down: Scrolled < Limit - EndMargin);

    void ShowArrows(bool up, bool down)
    {
        upArowImage.Color = Color.White.WithAlpha(up ? 1 : 0);
        downArowImage.Color = Color.White.WithAlpha(down ? 1 : 0);
    }

    /// <summary>
    /// At 1000 units a second, a frame of 0.02 seconds moves the contents by 20 units.
    /// </summary>
    void Scroll(int direction) => scrollContentsRect.AnchoredPosition =
        scrollContentsRect.AnchoredPosition with { Y = Math.Clamp(Scrolled + direction * scrollSpeed * World.Clock.Delta, 0, Limit) };
}
