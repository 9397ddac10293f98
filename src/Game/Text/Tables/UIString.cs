/*
 * Fills itself one column at a time through Add, ignoring columns after the second.
 */
using System.Globalization;
using Velmor.Game.Foundation;

namespace Velmor.Game.Text;

/// <summary>A row of a comma-separated file of texts.</summary>
public sealed class UIString : IStringAdditionable
{
    public int id { get; private set; }

    public string text { get; private set; } = "";

    public void Add(int idx, string value)
    {
        // Throws when the first column isn't a whole number.
        if (idx == 0) id = int.Parse(value, CultureInfo.InvariantCulture);
        else if (idx == 1) text = value.Replace(@"\n", "\n");
    }
}
