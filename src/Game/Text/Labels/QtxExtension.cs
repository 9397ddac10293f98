using System.Globalization;
using Velmor.Engine;

namespace Velmor.Game.Text;

public static class QtxExtension
{
    /// <summary>A sign, ten digits and a unit.</summary>
    const int LongestText = 12;

    /// <summary>Shows a number and the first character of its unit without making a string.</summary>
    public static void SetCharNonAlloc(this Label text, int number, string? unit = null)
    {
        Span<char> chars = stackalloc char[LongestText];
        number.TryFormat(chars, out var length, provider: CultureInfo.InvariantCulture);
        if (!string.IsNullOrEmpty(unit)) chars[length++] = unit[0];
        text.SetText(chars[..length]);
    }
}
