/*
 * Tests strings for emptiness, null included, and for prefixes by ordinal comparison, whatever the
 * current culture.
 */
using System.Diagnostics.CodeAnalysis;

namespace Velmor.Game.Effects;

public static class EffectStringExtension
{
    public static bool IsEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);

    public static bool StartsWithCustom(this string text, string prefix) => text.StartsWith(prefix, StringComparison.Ordinal);
}
