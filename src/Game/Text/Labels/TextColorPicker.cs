using System.Collections;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

/// <summary>Gives a label's face and outline one of the message colours each, colours of its own, or a whole material.</summary>
public class TextColorPicker : Component
{
    public const float DEFAULT_OUTLINE_THICKNESS = 0.3f;

    [Setting] public float faceDilate = 0.4f;
    [Setting] public float outlineThickness = 0.35f;
    [Setting] public FaceColor faceColor;
    [Setting] public OutlineColor outlineColor;
    [Setting] public bool useCustomColors;
    [Setting] public Color32 customFaceColor = UIConstValues.WHITE;
    [Setting] public Color32 customOutlineColor = UIConstValues.WHITE;
    [Setting] public bool useMaterialPreset;
    [Setting] public Material? materialPreset;

    /// <summary>One more than the row of <see cref="UIConstValues.tColor"/>.</summary>
    public enum FaceColor
    {
        DISABLED,
        BLACK,
        BLUE,
        RED,
        PURPLE,
        GREEN,
        LIGHTBLUE,
        YELLOW,
        LIGHTBROWN,
        GRAY,
        ORANGE,
        MONO,
        BEIGE,
        DARKBROWN,
        LIGHTGREEN,
        BROWN,
    }

    /// <inheritdoc cref="FaceColor"/>
    public enum OutlineColor
    {
        NONE,
        BLACK,
        BLUE,
        RED,
        PURPLE,
        GREEN,
        LIGHTBLUE,
        YELLOW,
        LIGHTBROWN,
        GRAY,
        ORANGE,
        MONO,
        BEIGE,
        DARKBROWN,
        LIGHTGREEN,
        BROWN,
    }

    protected Label text => field ??= Get<Label>() ?? throw new InvalidOperationException($"{Owner.Name} has no label to colour");

    public virtual void AppearanceChange()
    {
        if (useMaterialPreset)
        {
            text.Material = materialPreset;
            return;
        }
        SetColor(faceColor, outlineColor);
        SetOutlineThickness(outlineThickness);
        SetFaceDilate(faceDilate);
    }

    public void SetColor(FaceColor face, OutlineColor outline)
    {
        if (useCustomColors)
        {
            SetCustomFaceColor(customFaceColor);
            SetCustomOutlineColor(customOutlineColor);
        }
        else
        {
            SetFaceColor(face);
            SetOutlineColor(outline);
        }
    }

    public void SetFaceColor(FaceColor color)
    {
        if (color == FaceColor.DISABLED) return;
        faceColor = color;
        SetCustomFaceColor(UIConstValues.tColor[(int)color - 1].Face);
    }

    public void SetOutlineColor(OutlineColor color)
    {
        outlineColor = color;
        if (color == OutlineColor.NONE) text.OwnMaterial.SetFloat(TextMaterial.OutlineWidth, 0f);
        else SetCustomOutlineColor(UIConstValues.tColor[(int)color - 1].Outline);
    }

    public void SetOutlineThickness(float thickness)
    {
        if (outlineColor != OutlineColor.NONE || useCustomColors) text.OwnMaterial.SetFloat(TextMaterial.OutlineWidth, thickness);
    }

    public void SetFaceDilate(float dilate) => text.OwnMaterial.SetFloat(TextMaterial.FaceDilate, dilate);

    public void SetCustomFaceColor(Color32 color) => text.OwnMaterial.SetColor(TextMaterial.FaceColor, color);

    public void SetCustomOutlineColor(Color32 color)
    {
        text.OwnMaterial.SetFloat(TextMaterial.OutlineWidth, DEFAULT_OUTLINE_THICKNESS);
        text.OwnMaterial.SetColor(TextMaterial.OutlineColor, color);
    }

    // Before the label is first drawn: later it would show uncoloured for a frame, or for good when it is hidden meanwhile.
    protected override void OnStarted() => AppearanceChange();
}
