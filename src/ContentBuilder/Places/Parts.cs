using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>Makes the parts of a layout from their lines: "House at: 10 20, roof: #c65a42".</summary>
static class Parts
{
    static readonly ValueParser Values = new(
        (text, _, line) => throw line.Error($"\"{text}\": layouts can't refer to other things"));

    /// <summary>An object whose fields stand below a line.</summary>
    public static T Make<T>(SourceLine line) where T : new()
    {
        var part = new T();
        foreach (var below in line.Children) Fill(part, below.Text, below);
        return part;
    }

    /// <summary>An object of a class that derives from T and is called by its name, with its fields behind it.</summary>
    public static T Named<T>(string text, SourceLine line)
    {
        var space = text.IndexOf(' ');
        var name = space < 0 ? text : text[..space];
        var kinds = typeof(T).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(T)) && !t.IsAbstract).ToList();
        var kind = kinds.Find(t => t.Name == name) ?? throw line.Error(
            $"there is no {typeof(T).Name.ToLowerInvariant()} {name}; there are {string.Join(", ", kinds.Select(t => t.Name).Order())}");
        var part = (T)Activator.CreateInstance(kind)!;
        if (space > 0) Fill(part, text[space..], line);
        foreach (var below in line.Children) Fill(part, below.Text, below);
        return part;
    }

    static void Fill(object part, string text, SourceLine line)
    {
        foreach (var field in Field.Inline(text, line)) Values.Set(part, field);
    }
}
