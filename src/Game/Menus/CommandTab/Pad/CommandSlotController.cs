using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>One row of the pad form's column of slots.</summary>
public sealed class CommandSlotController : Component
{
    [Setting] CanvasGroup canvasGroup = null!;
    [Setting] Image background = null!;
    [Setting] Label commandName = null!;
    [Setting] Image typeIcon = null!;
    [Setting] Button button = null!;

    /// <summary>Marks what comes with extra content.</summary>
    [Setting] SceneObject? dlcBg;

    /// <summary>By <see cref="Background"/>.</summary>
    [Setting] Sprite[] backgroundSprites = [];

    [Setting] Font singleFont = null!;
    [Setting] Font unitedFont = null!;
    [Setting] RectTransformLite? namePanning;

    Background backgroundId;

    /// <summary>Green is a single command, orange belongs to a pair and purple to three, be they joined or only offered.</summary>
    public enum Background
    {
        GreenNormal,
        GreenHighlight,
        OrangeNormal,
        OrangeHighlight,
        PurpleNormal,
        PurpleHighlight,
    }

    /// <summary>The size of the combination that the slot belongs to.</summary>
    public int UnitedCnt { get; set; }

    public void SetBackground(Background id)
    {
        backgroundId = id;
        background.Sprite = backgroundSprites[(int)id];
    }

    public Background GetBackground() => backgroundId;

    public void HighlightBackground(bool highlight) => SetBackground(backgroundId - (int)backgroundId % 2 + (highlight ? 1 : 0));

    public void SetSlotAppearance(int cnt)
    {
        SetBackground(cnt switch
        {
            CombinationRules.Pair => Background.OrangeNormal,
            CombinationRules.Triple => Background.PurpleNormal,
            _ => Background.GreenNormal,
        });
        if (backgroundId == Background.GreenNormal) SetSingleCommandFont();
        else SetUniteCommandFont();
    }

    public void SetSingleCommandFont() => commandName.Font = singleFont;

    public void SetUniteCommandFont() => commandName.Font = unitedFont;

    public void SetName(string text) => commandName.SetLiteralText(text);

    public void SetEmpty()
    {
        SetName("");
        SetTypeIcon(null, isDlc: false);
    }

    public void SetTypeIcon(Sprite? sprite, bool isDlc)
    {
        typeIcon.Sprite = sprite;
        typeIcon.Owner.Active = sprite is not null;
        dlcBg?.Active = isDlc;
    }

    public void TranslateX(float x)
    {
        Transform.LocalPosition = Transform.LocalPosition with { X = x };
        commandName.Align = x > 0 ? HorizontalAlign.Right : HorizontalAlign.Center;
    }

    public void SetAlpha(float alpha) => canvasGroup.Alpha = alpha;

    public void EnableButton(bool enabled) => button.Interactable = enabled;

    public Button GetButton() => button;

    public void AddOnClick(Action action) => button.Clicked.Add(action);

    public void InvokeButtonClick() => button.Clicked.Raise();

    /// <summary>Lets the name's track end where the text's end comes into sight.</summary>
    public void EnableTextPanning() =>
        namePanning?.SetEndPosition(namePanning.GetEndPosition() with { X = (commandName.TextSize.X - commandName.Rect.Size.X) / 2 });
}
