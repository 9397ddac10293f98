/*
 * Keeps a label for each name in use and a pool of hidden ones to take from. Each
 * DisplayCustomText ends in the longest overload, which fetches a label by name and sets its look
 * and place. DisplayMessage and DisplayEquipmentInformation clear the window first, whereas
 * DisplayCustomText adds to what is there. ClearTexts moves the labels from the names to the pool.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>A window of texts that lie over one another in the same area, each known by a name.</summary>
public sealed class MenuDialogWindow : Component
{
    /// <summary>A pool that holds more than this takes no further label.</summary>
    const int maxPoolItems = 10;

    const float OutlineWidth = 0.2f;
    const char WideSpace = '\u3000';

    static readonly Color ValueColor = new(0.49f, 0.584f, 0.745f);
    static readonly Color ValueOutline = new(0.106f, 0.129f, 0.275f);

    readonly Stack<Label> textMeshPool = [];
    readonly Dictionary<string, Label> textMeshes = [];

    [Setting] public UiRect dialogArea = null!;
    [Setting] public Font? fontAsset;
    [Setting] public float fontSize = 40;

    public void DisplayMessage(string message)
    {
        ClearTexts();
        DisplayCustomText(message, "Message");
    }

    public void DisplayEquipmentInformation(string description, string statType, int statValue)
    {
        ClearTexts();
        DisplayCustomText(statType, "StatType");
        // The value is a text of its own over the same area, so wide spaces push it past the type:
        // one for each character and one as a gap. A type of three characters gives four.
        var indent = new string(WideSpace, statType.Length + 1);
        DisplayCustomText($"{indent}{statValue}", "StatValue", ValueColor, ValueOutline, HorizontalAlign.Left);
        // The line break leaves the first line to the type and the value.
        DisplayCustomText($"\n{description}", "Description", Color.White, Color.Black, HorizontalAlign.Center);
    }

    public Label DisplayCustomText(string text, string variableName) =>
        DisplayCustomText(text, variableName, Color.White, Color.Black, HorizontalAlign.Left);

    /// <summary>The text fills the window's area from its top.</summary>
    public Label DisplayCustomText(string text, string variableName, Color color, Color outlineColor, HorizontalAlign dialogAlignment) =>
        DisplayCustomText(dialogArea.Transform.Position, Vector2.Zero, text, variableName, color, outlineColor, dialogAlignment);

    /// <param name="sizeDelta">By how much the text's rectangle is larger than the area.</param>
    public Label DisplayCustomText(
        Vector3 position, Vector2 sizeDelta, string text, string variableName, Color color, Color outlineColor,
        HorizontalAlign dialogAlignment)
    {
        // A name already in use gives its own label back, so the new text replaces the old one.
        var label = GetTextMesh(variableName);
        label.Owner.Active = true;
        label.Owner.Name = variableName;
        label.Text = text;
        // A label from the pool still has the look and place of its last use, so all of it is set
        // again.
        label.Font = fontAsset;
        label.FontSize = fontSize;
        label.Color = color;
        label.Align = dialogAlignment;
        label.OwnMaterial.SetColor(TextMaterial.OutlineColor, outlineColor);
        label.OwnMaterial.SetFloat(TextMaterial.OutlineWidth, OutlineWidth);
        label.Rect.Fill();
        label.Rect.SizeDelta = sizeDelta;
        label.Transform.LocalScale = Vector3.One;
        label.Transform.Position = position;
        return label;
    }

    public void ClearTexts()
    {
        foreach (var label in textMeshes.Values)
        {
            label.Text = "";
            label.Owner.Active = false;
            // The count is tested before the push, so the pool can grow to 11.
            if (textMeshPool.Count <= maxPoolItems) textMeshPool.Push(label);
            else label.Owner.Destroy();
        }
        // A label in the pool must not keep its name here, or it could be given out under two
        // names at once.
        textMeshes.Clear();
    }

    Label GetTextMesh(string name)
    {
        if (textMeshes.TryGetValue(name, out var label)) return label;
        // Takes a pooled label if there is one and otherwise makes a new child of the area. Either
        // way it is entered under the name.
        return textMeshes[name] = textMeshPool.TryPop(out label) ? label : dialogArea.Owner.AddChild(name).Add<Label>();
    }
}
