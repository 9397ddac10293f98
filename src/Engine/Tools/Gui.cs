using System.Globalization;
using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// A plain interface without memory, for developers: each call shows one control and answers what was done to it since the
/// last frame. Controls stand below one another, or side by side within a <see cref="Row"/>.
/// </summary>
public sealed class Gui
{
    const float LineHeight = 40;
    const float Gap = 4;

    readonly UiRect area;
    readonly Font font;
    readonly List<GuiControl> controls = [];
    int used;
    float top;
    int columns = 1;
    int column;

    internal Gui(UiRect area, Font font) => (this.area, this.font) = (area, font);

    /// <summary>Lets the next this many controls share a line.</summary>
    public void Row(int count) => columns = count;

    /// <summary>A text of one or several lines.</summary>
    public void Label(string text, int lines = 1) => Next("Label", text, GuiControl.Kind.Plain, lines);

    /// <summary>True once for each click. One that isn't enabled is a plain box.</summary>
    public bool Button(string text, bool isEnabled = true) =>
        Next(text, text, isEnabled ? GuiControl.Kind.Button : GuiControl.Kind.Plain).TakeClick() && isEnabled;

    /// <summary>A switch; a click hands the opposite value on.</summary>
    public void Toggle(string name, bool isOn, Action<bool> changed)
    {
        if (Next(name, name, isOn ? GuiControl.Kind.Chosen : GuiControl.Kind.Button).TakeClick()) changed(!isOn);
    }

    /// <summary>A line of text that is written into after a click; answers it as it is now.</summary>
    public string Field(string name, string text) => Next(name, text, GuiControl.Kind.Field).Edit(text);

    /// <summary>A number between two buttons that change it by a step.</summary>
    public void Number(string name, float value, float step, float least, float most, Action<float> changed)
    {
        Row(4);
        Label(name);
        if (Next($"{name}-", "-", GuiControl.Kind.Button).TakeClick()) changed(Math.Max(value - step, least));
        Label(value.ToString("0.0#", CultureInfo.InvariantCulture));
        if (Next($"{name}+", "+", GuiControl.Kind.Button).TakeClick()) changed(Math.Min(value + step, most));
    }

    /// <summary>One switch for each value, of which one is on.</summary>
    public void Choice<T>(IEnumerable<T> values, T chosen, Action<T> changed, int inRow = 2)
    {
        foreach (var line in values.Chunk(inRow))
        {
            Row(line.Length);
            foreach (var value in line) Toggle($"{value}", EqualityComparer<T>.Default.Equals(value, chosen), _ => changed(value));
        }
    }

    internal void Begin() => (used, top, columns, column) = (0, 0, 1, 0);

    internal void End()
    {
        for (var i = used; i < controls.Count; i++) controls[i].Owner.Active = false;
    }

    GuiControl Next(string name, string text, GuiControl.Kind kind, int lines = 1)
    {
        if (used == controls.Count) controls.Add(GuiControl.Make(area.Owner, font));
        var control = controls[used++];
        var size = new Vector2(area.Size.X / columns, LineHeight * lines);
        control.Show(name, text, kind, new Vector2(size.X * column, -top), size - new Vector2(Gap));
        if (++column < columns) return control;
        (top, columns, column) = (top + size.Y, 1, 0);
        return control;
    }
}
