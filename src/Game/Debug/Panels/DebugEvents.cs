/*
 * Draws a row for each name with buttons to step its value, a field to type in, and a button that
 * opens the number pad. The values are kept as text, so a half-typed entry survives until the next
 * draw.
 */
using System.Globalization;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Eleven numbers to note a situation in. The game doesn't read them.</summary>
public sealed class DebugEvents : GuiPanel
{
    static readonly string[] Names =
        ["strength", "vitality", "intelligence", "money", "mother", "father", "brother", "sister", "food", "year", "drop"];

    readonly Dictionary<string, string> fields = Names.ToDictionary(name => name, _ => "0");

    [Setting] DebugInputNum numberPad = null!;

    public void IncrementParam(string name) => Add(name, 1);

    public void DecrementParam(string name) => Add(name, -1);

    protected override void OnGui(Gui gui)
    {
        foreach (var name in Names)
        {
            gui.Row(4);
            if (gui.Button(name)) numberPad.OpenInputNum(fields[name], text => fields[name] = text);
            if (gui.Button("-")) DecrementParam(name);
            fields[name] = gui.Field($"{name}Field", fields[name]);
            if (gui.Button("+")) IncrementParam(name);
        }
    }

    void Add(string name, int step)
    {
        // Text that is no int stays as it is. The sum is a long, so 2147483647 steps to 2147483648
        // instead of wrapping; from there the text no longer parses and further steps do nothing.
        if (int.TryParse(fields[name], CultureInfo.InvariantCulture, out var value))
            fields[name] = (value + (long)step).ToString(CultureInfo.InvariantCulture);
    }
}
