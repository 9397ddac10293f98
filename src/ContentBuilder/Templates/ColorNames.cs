/*
 * Turns a colour's name into a Color32, from three fixed names or the public static fields of
 * Palette; null means there is no such colour.
 */
using System.Reflection;
using Velmor.Content;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Reads the names of colours: "Ink", or "Ink 40%" for one that is partly clear.</summary>
static class ColorNames
{
    /// <summary>
    /// The share scales the colour's own alpha: 40% of 255 is 255 * 40 / 100 = 102. More than 100%
    /// gives null.
    /// </summary>
    internal static Color32? Parse(string text) => text.Split(' ') switch
    {
        [var name] => Find(name),
        [var name, [.. var digits, '%']] when byte.TryParse(digits, out var part) && part <= 100 =>
            Find(name) is { } color ? color with { A = (byte)(color.A * part / 100) } : null,
        _ => null,
    };

    static Color32? Find(string name) => name switch
    {
        "White" => new Color32(255, 255, 255),
        "Black" => new Color32(0, 0, 0),
        "Clear" => new Color32(255, 255, 255, 0),
        _ => typeof(Palette).GetField(name, BindingFlags.Public | BindingFlags.Static)?.GetValue(null) as Color32?,
    };
}
