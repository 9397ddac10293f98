using System.Text.RegularExpressions;

namespace Velmor.ContentBuilder;

/// <summary>
/// The line that begins an object: "Name", "new Name", "Name = bundle:template", each with "* 8" behind the name for eight.
/// </summary>
sealed partial record ObjectLine(string Name, string? Address, bool IsNew, SourceLine Line)
{
    /// <summary>Stands for the number of a repeated object, from 0, in its name and in all lines below it.</summary>
    const string NumberMark = "{n}";

    /// <summary>The objects that a line stands for.</summary>
    internal static IEnumerable<ObjectLine> Read(SourceLine line)
    {
        if (line.Text.StartsWith('-')) throw line.Error("an item of a list stands below a field");
        var parts = Pattern().Match(line.Text).Groups;
        var name = parts["name"].Value;
        if (name is ['"', .. var quoted, '"']) name = quoted;
        else if (name.Contains(':')) throw line.Error($"\"{line.Text}\" is no object; a component begins with \"+ \"");
        var one = new ObjectLine(name, parts["address"].Success ? parts["address"].Value : null, parts["new"].Success, line);
        if (!parts["count"].Success) return [one];

        if (!name.Contains(NumberMark)) name += NumberMark;
        return Enumerable.Range(0, int.Parse(parts["count"].Value))
            .Select(n => one with { Name = name.Replace(NumberMark, $"{n}"), Line = line.Replace(NumberMark, $"{n}") });
    }

    [GeneratedRegex(@"^(?<new>new +)?(?<name>.+?)(?: +\* +(?<count>\d{1,4}))?(?: += +(?<address>.+))?$")]
    private static partial Regex Pattern();
}
