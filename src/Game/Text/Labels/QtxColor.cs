using Velmor.Engine;

namespace Velmor.Game.Text;

/// <summary>Two looks of a label's letters: one while it is active, one while it is not.</summary>
public class QtxColor : Component
{
    public const float DEFAULT_OUTLINE_THICKNESS = 0.3f;
    const float DefaultDilate = 0.35f;

    [Setting] public bool setColorOnAwake = true;

    /// <summary>Whether the label gets the font of the text language together with its first look.</summary>
    [Setting] public bool isFontChange;
    [Setting] public QtxFontType fontType;

    [Setting] public Color32 faceColor = new(255, 255, 255);
    [Setting] public float faceDilate = DefaultDilate;
    [Setting] public bool useOutline = true;
    [Setting] public Color32 outlineColor = new(0, 0, 0);
    [Setting] public float outlineThickness = DEFAULT_OUTLINE_THICKNESS;

    [Setting] public Color32 inactiveFaceColor = new(255, 255, 255);
    [Setting] public float inactiveFaceDilate = DefaultDilate;
    [Setting] public bool inactiveUseOutline = true;
    [Setting] public Color32 inactiveOutlineColor = new(0, 0, 0);
    [Setting] public float inactiveOutlineThickness = DEFAULT_OUTLINE_THICKNESS;

    public void SetColor(bool isActive) => SetColor(isActive, Get<Label>());

    public virtual void SetColor(bool isActive, Label? text)
    {
        if (!text.Exists()) return;
        if (isFontChange && LanguageManager.Instance is { } languages) text.Font = languages.GetFontLocalized(fontType);
        isFontChange = false;
        setColorOnAwake = false;

        var material = text.OwnMaterial;
        material.SetColor(TextMaterial.FaceColor, isActive ? faceColor : inactiveFaceColor);
        material.SetColor(TextMaterial.OutlineColor, isActive ? outlineColor : inactiveOutlineColor);
        material.SetFloat(TextMaterial.FaceDilate, isActive ? faceDilate : inactiveFaceDilate);
        material.SetFloat(TextMaterial.OutlineWidth, isActive ? outlineThickness : inactiveOutlineThickness);
        material.SetKeyword(TextMaterial.NoOutlineKeyword, !(isActive ? useOutline : inactiveUseOutline));
    }

    protected override void OnCreated()
    {
        if (setColorOnAwake) SetColor(true);
    }
}
