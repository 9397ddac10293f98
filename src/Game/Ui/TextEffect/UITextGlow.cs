/*
 * Writes its settings into the label's own material, once at creation or earlier if ChangeDisplay
 * is called first. After changing a field, call ChangeDisplay or the matching setter, since the
 * fields themselves are not watched.
 */
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>Gives the label on its object, and no other, a face colour, an outline and a soft shadow.</summary>
public sealed class UITextGlow : Component
{
    const float DEFAULT_OUTLINE_THICKNESS = 0.3f;

    [Setting] public bool isFontChange;
    [Setting] public QtxFontType fontType;
    [Setting] public float FaceDilate = 0.4f;
    [Setting] public Color32 faceColor = UIConstValues.WHITE;
    [Setting] public Color32 outlineColor = UIConstValues.WHITE;
    [Setting] public Color underlayColor;
    [Setting] public float underlayDilate;
    [Setting] public float underlayOffsetX;
    [Setting] public float underlayOffsetY;
    [Setting] public float underlaySoftness;

    /// <summary>
    /// Keeps OnCreated from applying everything a second time when ChangeDisplay has already run.
    /// </summary>
    bool isDone;

    /// <summary>
    /// Looked up at first use and then kept; an object without a label throws.
    /// </summary>
    Label text => field ??= Get<Label>() ?? throw new InvalidOperationException($"{Owner.Name} has no label to glow");

    /// <summary>Applies all settings again.</summary>
    public void ChangeDisplay()
    {
        if (isFontChange) text.Font = LanguageManager.Instance?.GetFontLocalized(fontType) ?? text.Font;
        // The font is set by one call only; later calls leave it alone until the flag is set
        // again. Without a language manager the label keeps its font.
        isFontChange = false;
        SetColor();
        SetFaceDilate(FaceDilate);
        SetShadow();
        isDone = true;
        text.Rebuild();
    }

    public void SetColor()
    {
        SetFaceColor(faceColor);
        SetOutlineColor(outlineColor);
    }

    public void SetFaceColor(Color32 color) => text.OwnMaterial.SetColor(TextMaterial.FaceColor, color);

    /// <summary>A clear colour takes the outline away.</summary>
    public void SetOutlineColor(Color32 color)
    {
        // Any alpha above 0 gives the full default width; only 0 sets the width to 0.
        var isSeen = color.A > 0;
        text.OwnMaterial.SetFloat(TextMaterial.OutlineWidth, isSeen ? DEFAULT_OUTLINE_THICKNESS : 0);
        text.OwnMaterial.SetColor(TextMaterial.OutlineColor, isSeen ? color : Color.Clear);
    }

    public void SetFaceDilate(float dilate) => text.OwnMaterial.SetFloat(TextMaterial.FaceDilate, dilate);

    public void SetShadow()
    {
        var material = text.OwnMaterial;
        // The underlay values below belong to this keyword, which is switched on whatever colour
        // is set.
        material.SetKeyword(TextMaterial.UnderlayKeyword, true);
        material.SetColor(TextMaterial.UnderlayColor, underlayColor);
        material.SetFloat(TextMaterial.UnderlayDilate, underlayDilate);
        material.SetFloat(TextMaterial.UnderlayOffsetX, underlayOffsetX);
        material.SetFloat(TextMaterial.UnderlayOffsetY, underlayOffsetY);
        material.SetFloat(TextMaterial.UnderlaySoftness, underlaySoftness);
    }

    protected override void OnCreated()
    {
        if (!isDone) ChangeDisplay();
    }
}
