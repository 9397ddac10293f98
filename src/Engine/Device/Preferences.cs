using System.Globalization;
using System.Text.Json;

namespace Velmor.Engine;

/// <summary>Small values that stay on this machine, by name, in one readable file of the data folder.</summary>
public sealed class Preferences
{
    static readonly JsonSerializerOptions Format = new() { WriteIndented = true };

    readonly string file;
    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);

    /// <summary>Reads the file. A damaged one is told and set aside, so that its values aren't lost without a word.</summary>
    public Preferences(string file, Log log)
    {
        this.file = file;
        if (!File.Exists(file)) return;
        try
        {
            foreach (var (name, value) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file))!) values[name] = value;
        }
        catch (JsonException e)
        {
            File.Move(file, file + ".damaged", overwrite: true);
            log.Error($"{file} can't be read ({e.Message}); it is now {file}.damaged, and all preferences start afresh");
        }
    }

    public bool Has(string name) => values.ContainsKey(name);

    public string Get(string name, string otherwise = "") => values.GetValueOrDefault(name, otherwise);

    public int Get(string name, int otherwise) =>
        int.TryParse(values.GetValueOrDefault(name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public float Get(string name, float otherwise) =>
        float.TryParse(values.GetValueOrDefault(name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public void Set(string name, string value) => values[name] = value;

    public void Set(string name, int value) => Set(name, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string name, float value) => Set(name, value.ToString(CultureInfo.InvariantCulture));

    public void Remove(string name) => values.Remove(name);

    /// <summary>Writes the file whole or not at all.</summary>
    public void Save()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var unfinished = file + ".new";
        File.WriteAllText(unfinished, JsonSerializer.Serialize(values, Format));
        File.Move(unfinished, file, overwrite: true);
    }
}
