/*
 * Puts a text into one of three places on a bar and remembers whether the bar was last shown or
 * hidden. The three setters share SetText, which does nothing unless isMobile is true. The first
 * instance registers itself in First, which belongs to the current run; one created while another
 * is registered destroys its own object.
 */
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>A guide bar of texts. The game's screens show <see cref="PadHelpControllerFast"/>, and only ask this one.</summary>
public sealed class PadHelpController : Component
{
    const float ShownY = -502;

    readonly GuideSlide slide = new(ShownY);

    [Setting] CanvasGroup group = null!;
    [Setting] Label leftText = null!;
    [Setting] Label centerText = null!;
    [Setting] Label rightText = null!;
    [Setting] EnterButtonAssign enterButtonAssign;

    /// <summary>The first that was created.</summary>
    public static PadHelpController? Instance => Run.Current.Get<First>().Guide.OrNull();

    /// <summary>
    /// Follows the last effective SetText or Hide at once, even when that call asked for a slide.
    /// </summary>
    public bool IsShowFlg => slide.IsShown;

    public void SetLeftText(string text, bool isAnim, bool isMobile) => SetText(leftText, text, isAnim, isMobile);

    public void SetCenterText(string text, bool isAnim, bool isMobile) => SetText(centerText, text, isAnim, isMobile);

    public void SetRightText(string text, bool isAnim, bool isMobile) => SetText(rightText, text, isAnim, isMobile);

    public void Hide(bool isAnim) => slide.Turn(show: false, isAnim);

    protected override void OnCreated()
    {
        if (Instance is null) Run.Current.Get<First>().Guide = this;
        else Owner.Destroy();
    }

    void SetText(Label slot, string text, bool isAnim, bool isMobile)
    {
        if (!isMobile) return;
        group.Owner.Active = true;
        group.Alpha = 1;
        // Only the label being set stays on, so a text on the left takes the place of one in the
        // centre or on the right.
        foreach (var label in (ReadOnlySpan<Label>)[leftText, centerText, rightText]) label.Owner.Active = label == slot;
        slot.Text = TextConvertManager.TagConvert(text, enterButtonAssign);
        slide.Turn(show: true, isAnim);
    }

    sealed class First
    {
        internal PadHelpController? Guide;
    }
}
