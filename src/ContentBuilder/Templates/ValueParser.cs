using System.Globalization;
using System.Numerics;
using System.Reflection;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Turns the values of a template into what the fields of components hold.</summary>
/// <param name="references">Finds the object, component or asset that a field names.</param>
/// <param name="sources">Knows colours, styles and texts; null where a source has no use for them.</param>
public sealed class ValueParser(Func<string, Type, SourceLine, object?> references, ITemplateSources? sources = null)
{
    /// <summary>Finds all that an item with "*" names in a list of references.</summary>
    public Func<string, Type, SourceLine, IEnumerable<object?>>? Many { get; init; }

    /// <summary>Fills one field of a component, data asset or record, or all those of a style.</summary>
    public void Set(object target, Field field)
    {
        var members = Settings.Of(target.GetType());
        if (field.Name == "style" && target is Label && sources is not null)
        {
            foreach (var part in sources.Style(field.Value, field.Line)) Set(target, part);
            return;
        }
        var member = members.FirstOrDefault(m => m.Name == field.Name) ?? throw field.Line.Error(
            $"{target.GetType().Name} has no field {field.Name}; it has {string.Join(", ", members.Select(m => m.Name))}");
        var value = Parse(member.Type, field);
        try
        {
            member.Write(target, value);
        }
        catch (TargetInvocationException e)
        {
            throw field.Line.Error($"{field.Name} doesn't take this: {e.InnerException!.Message}");
        }
    }

    object? Parse(Type type, Field field)
    {
        if (field.Below.Count == 0) return Parse(type, field.Value, field.Line);
        if (SettingKinds.ElementOf(type) is { } element) return List(type, element, [.. field.Below.Select(line => Item(element, line))]);
        if (SettingKinds.IsRecord(type))
            return Record(type, field.Below.Select(Field.Read));
        throw field.Line.Error($"{field.Name} is one value and stands on one line");
    }

    /// <summary>"- value", or for records "- name: value, ..." with more fields on the deeper lines below.</summary>
    object? Item(Type type, SourceLine line)
    {
        if (!line.Text.StartsWith('-')) throw line.Error("an item of a list begins with \"- \"");
        var text = line.Text[1..].Trim();
        if (!SettingKinds.IsRecord(type) || text.StartsWith('{') || text == "none") return Parse(type, text, line);
        return Record(type, Field.Inline(text, line).Concat(line.Children.Select(Field.Read)));
    }

    object? Parse(Type type, string text, SourceLine line)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner) return text == "none" ? null : Parse(inner, text, line);
        if (SettingKinds.ElementOf(type) is { } element)
            return List(type, element, [.. Field.Split(Inside(text, '[', ']', line), line).SelectMany(part => Items(element, part, line))]);
        if (SettingKinds.IsReference(type)) return text == "none" ? null : references(text, type, line);
        if (SettingKinds.IsRecord(type)) return text == "none" ? null : Record(type, Field.Inline(Inside(text, '{', '}', line), line));
        if (type == typeof(string))
            return text.Split('.') is [[.., 'T', 'e', 'x', 't'] table, [_, ..]] && TypeNames.FindEnumeration(table) is not null
                ? throw line.Error($"{text} would be shown as it stands; write \"text: {text}\" as a field of the object")
                : Text(text, line);
        if (type.IsEnum) return EnumValue(type, text, line);
        return Plain(type, text, line) ?? throw line.Error($"\"{text}\" is no {Describe(type)}");
    }

    IEnumerable<object?> Items(Type type, string text, SourceLine line) =>
        Many is not null && text.Contains('*') && SettingKinds.IsReference(type) ? Many(text, type, line) : [Parse(type, text, line)];

    object Record(Type type, IEnumerable<Field> fields)
    {
        var record = Activator.CreateInstance(type)!;
        foreach (var field in fields) Set(record, field);
        return record;
    }

    static object List(Type type, Type element, object?[] items)
    {
        var array = Array.CreateInstance(element, items.Length);
        for (var i = 0; i < items.Length; i++) array.SetValue(items[i], i);
        return SettingKinds.ToList(type, array);
    }

    object? Plain(Type type, string text, SourceLine line)
    {
        if (type == typeof(bool)) return text switch { "true" => true, "false" => false, _ => null };
        if (type == typeof(Color) || type == typeof(Color32))
            return ColorOf(text, sources) is not { } color ? null : type == typeof(Color) ? (object)(Color)color : color;
        if (type.IsPrimitive) return Number(type, text, line);

        if (Numbers(text) is not { } n) return null;
        if (type == typeof(Quaternion)) return n.Length == 3 ? Rotations.FromEuler(new(n[0], n[1], n[2])) : null;
        if (type == typeof(Bounds)) return n.Length == 6 ? new Bounds(new(n[0], n[1], n[2]), new(n[3], n[4], n[5])) : null;
        return Row(type, n);
    }

    /// <summary>Vectors, rectangles and the like, which are made of numbers only. A single number counts for each.</summary>
    static object? Row(Type type, float[] numbers)
    {
        var maker = type.GetConstructors()
            .Where(c => c.GetParameters().All(p => p.ParameterType == typeof(float)))
            .MaxBy(c => c.GetParameters().Length);
        var length = maker?.GetParameters().Length ?? 0;
        if (numbers.Length == 1) numbers = [.. Enumerable.Repeat(numbers[0], length)];
        return length > 0 && length == numbers.Length ? maker!.Invoke([.. numbers.Cast<object>()]) : null;
    }

    /// <summary>A number, or a member of any enumeration: "MenuText.Yes".</summary>
    object? Number(Type type, string text, SourceLine line)
    {
        if (char.IsLetter(text.FirstOrDefault()) && text.IndexOf('.') is > 0 and var dot)
        {
            var enumeration = TypeNames.Enumeration(text[..dot], line);
            var member = (Enum)EnumValue(enumeration, text[(dot + 1)..], line);
            if (sources?.UseNumber(member) == false) throw line.Error($"there is no text {text}");
            return Convert.ChangeType((int)Convert.ToInt64(member), type, CultureInfo.InvariantCulture);
        }
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return null;
        }
    }

    static object EnumValue(Type type, string text, SourceLine line)
    {
        var (sum, names) = (0L, Enum.GetNames(type));
        foreach (var name in text.Split('|', StringSplitOptions.TrimEntries))
        {
            if (!names.Contains(name)) throw line.Error($"{type.Name} has no {name}; it has {string.Join(", ", names)}");
            sum |= Convert.ToInt64(Enum.Parse(type, name));
        }
        return Enum.ToObject(type, sum);
    }

    internal static float[]? Numbers(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }

    /// <summary>A colour, a switch, or up to four numbers; a single number counts for each.</summary>
    internal static Vector4 FourNumbers(string text, SourceLine line, ITemplateSources sources)
    {
        if (text is "true" or "false") return new Vector4(text == "true" ? 1 : 0);
        if (ColorOf(text, sources) is { } color) return (Color)color;
        return Numbers(text) switch
        {
            [var all] => new Vector4(all),
            { Length: > 1 and <= 4 } numbers => new Vector4([.. numbers, 0, 0]),
            _ => throw line.Error($"\"{text}\" is no colour, not true or false, and no row of up to four numbers"),
        };
    }

    /// <summary>Quotes keep spaces and commas; \n is a new line with and without them.</summary>
    internal static string Text(string text, SourceLine line)
    {
        if (text.StartsWith('"'))
        {
            if (text.Length < 2 || !text.EndsWith('"')) throw line.Error("a quote is not closed");
            text = text[1..^1];
        }
        return text.Replace("\\\\", "\0").Replace("\\n", "\n").Replace("\\\"", "\"").Replace('\0', '\\');
    }

    // Names are left to the sources, so that what only reads numbers here is not made anew whenever the palette grows.
    static Color32? ColorOf(string text, ITemplateSources? sources) =>
        text.StartsWith('#') && Color32.TryParse(text, out var written) ? written : sources?.ColorOf(text);

    static string Inside(string text, char open, char close, SourceLine line) =>
        text.StartsWith(open) && text.EndsWith(close)
            ? text[1..^1]
            : throw line.Error($"\"{text}\" should stand between {open} and {close}, or on lines of its own below");

    static string Describe(Type type) => type.Name switch
    {
        nameof(Boolean) => "true or false",
        nameof(Color) or nameof(Color32) => "colour such as Ink, Ink 40% (see Palette.cs) or #ffcc0080",
        nameof(Vector2) => "pair of numbers",
        nameof(Vector3) => "row of three numbers",
        nameof(Vector4) or nameof(Rect) or nameof(Padding) => "row of four numbers",
        nameof(Quaternion) => "row of three angles",
        nameof(Single) or nameof(Double) => "number",
        _ => $"whole number ({type.Name})",
    };
}
