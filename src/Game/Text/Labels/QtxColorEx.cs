using Velmor.Engine;

namespace Velmor.Game.Text;

/// <summary>Two looks of a label's letters, each with a shadow of its own.</summary>
public sealed class QtxColorEx : QtxColor
{
    [Setting] public bool useUnderlay;
    [Setting] public Color32 underlayColor = new(0, 0, 0);
    [Setting] public float underlayOffsetX;
    [Setting] public float underlayOffsetY;
    [Setting] public float underlayDilate;
    [Setting] public float underlaySoftness;

    [Setting] public bool inactiveUseUnderlay;
    [Setting] public Color32 inactiveUnderlayColor = new(0, 0, 0);
    [Setting] public float inactiveUnderlayOffsetX;
    [Setting] public float inactiveUnderlayOffsetY;
    [Setting] public float inactiveUnderlayDilate;
    [Setting] public float inactiveUnderlaySoftness;

    public override void SetColor(bool isActive, Label? text)
    {
        if (!text.Exists()) return;
        base.SetColor(isActive, text);

        var material = text.OwnMaterial;
        var hasUnderlay = isActive ? useUnderlay : inactiveUseUnderlay;
        material.SetKeyword(TextMaterial.UnderlayKeyword, hasUnderlay);
        if (!hasUnderlay) return;
        material.SetColor(TextMaterial.UnderlayColor, isActive ? underlayColor : inactiveUnderlayColor);
        material.SetFloat(TextMaterial.UnderlayDilate, isActive ? underlayDilate : inactiveUnderlayDilate);
        material.SetFloat(TextMaterial.UnderlayOffsetX, isActive ? underlayOffsetX : inactiveUnderlayOffsetX);
        material.SetFloat(TextMaterial.UnderlayOffsetY, isActive ? underlayOffsetY : inactiveUnderlayOffsetY);
        material.SetFloat(TextMaterial.UnderlaySoftness, isActive ? underlaySoftness : inactiveUnderlaySoftness);
    }
}
