using System.Text;
using Velmor.Boundary;
using Velmor.Game.Text;

namespace Velmor.Game.Effects;

/// <summary>The core names the same things in every frame; each name becomes a string only once.</summary>
sealed class EffectNames
{
    /// <summary>With so many names all are forgotten, lest those of long-gone effects pile up.</summary>
    const int Most = 4096;

    readonly HashSet<string> known = new(512);

    /// <summary>A field of Shift-JIS that ends at its first zero.</summary>
    public static string Of(ReadOnlySpan<byte> field)
    {
        if (field.IndexOf((byte)0) is >= 0 and var end) field = field[..end];
        Span<char> letters = stackalloc char[field.Length];
        if (!Ascii.IsValid(field)) return ConvertUtils.SJISToUnicode(field, isNullEnd: true);
        Ascii.ToUtf16(field, letters, out _);
        return Run.Current.Get<EffectNames>().Find(letters);
    }

    public static string Of(StringBuilder builder)
    {
        Span<char> letters = stackalloc char[builder.Length];
        builder.CopyTo(0, letters, builder.Length);
        return Run.Current.Get<EffectNames>().Find(letters);
    }

    public static string Of(ReadOnlySpan<char> letters) => Run.Current.Get<EffectNames>().Find(letters);

    string Find(ReadOnlySpan<char> letters)
    {
        if (known.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(letters, out var name)) return name;
        if (known.Count == Most) known.Clear();
        name = new string(letters);
        known.Add(name);
        return name;
    }
}
