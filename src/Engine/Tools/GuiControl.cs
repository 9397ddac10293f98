/*
 * Shows one box with a text and keeps its click and editing state from one frame to the next,
 * while the text itself is handed in anew each time. Make builds the objects once; then Show sets
 * name, look and place, and TakeClick or Edit tells what happened. Show has to come first, because
 * it drops state that belonged to a control of another name.
 */
using System.Numerics;

namespace Velmor.Engine;

/// <summary>The box that stands for one call of a <see cref="Gui"/>.</summary>
sealed class GuiControl : UiComponent, IPointerClick
{
    const float Margin = 8;

    Image box = null!;
    Label label = null!;
    /// <summary>
    /// Stays set until TakeClick reads it or Show finds another name, so a click between two frames
    /// isn't lost.
    /// </summary>
    bool isClicked;
    bool isEditing;

    internal enum Kind
    {
        Plain,
        Button,
        Chosen,
        Field,
    }

    public void OnPointerClick(PointerEvent e) => isClicked = true;

    internal static GuiControl Make(SceneObject parent, Font font)
    {
        var control = parent.AddChild("Control").Add<GuiControl>();
        control.box = control.Owner.Add<Image>();
        var label = control.label = control.Owner.AddChild("Text").Add<Label>();
        (label.Font, label.FontSize, label.MinFontSize) = (font, 24, 8);
        (label.HasTags, label.TakesTouches, label.VerticalAlign) = (false, false, VerticalAlign.Middle);
        label.Rect.Fill(left: Margin, right: Margin);
        return control;
    }

    internal void Show(string name, string text, Kind kind, Vector2 corner, Vector2 size)
    {
        // A slash would cut the object's path in two.
        name = name.Replace('/', '_');
        // A click was meant for what stood here then.
        if (Owner.Name != name) isClicked = false;
        // Editing lasts only while the same name is shown as a field; a box reused for something
        // else gives up the typing.
        if (Owner.Name != name || kind != Kind.Field) SetEditing(false);
        Owner.Name = name;
        Owner.Active = true;
        Rect.Pivot = Vector2.UnitY;
        Rect.Hang(Vector2.UnitY, corner, size);
        // The cursor is only in the label. Edit gets the text without it, so it never ends up in
        // the value.
        label.Text = isEditing ? text + "|" : text;
        label.Align = kind is Kind.Button or Kind.Chosen ? HorizontalAlign.Center : HorizontalAlign.Left;
        label.Color = kind == Kind.Field ? Color.Black : Color.White;
        box.Color = kind switch
        {
            Kind.Plain => new Color(0, 0, 0, 0.7f),
            Kind.Button => new Color(0.25f, 0.27f, 0.33f, 0.95f),
            Kind.Chosen => new Color(0.15f, 0.5f, 0.45f, 0.95f),
            _ => new Color(0.9f, 0.9f, 0.85f),
        };
    }

    internal bool TakeClick()
    {
        var wasClicked = isClicked;
        isClicked = false;
        return wasClicked;
    }

    internal string Edit(string text)
    {
        var input = World.Get<InputState>();
        // The click is asked for first, so that a button press in the same frame can't end the
        // editing that it begins.
        if (TakeClick()) SetEditing(true);
        else if (input.WentDown(MouseButton.Left) || input.WentDown(Key.Enter)) SetEditing(false);
        if (!isEditing) return text;
        // Backspace cuts before the typed text is added: "ab" with Backspace and "c" in one frame
        // becomes "ac".
        return (input.WentDown(Key.Backspace) && text.Length > 0 ? text[..^1] : text) + input.TypedText;
    }

    protected internal override void OnDisabled() => SetEditing(false);

    void SetEditing(bool edits)
    {
        // SetTyping is called only on a real change, though Show comes here in nearly every frame.
        if (edits == isEditing) return;
        isEditing = edits;
        World.GetOrNull<InputState>()?.SetTyping(this, edits);
    }
}
