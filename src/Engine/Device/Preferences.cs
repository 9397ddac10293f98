using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Velmor.Engine;

/// <summary>
/// Small values that stay on this machine, by name, in one file of the data folder that people may edit. Numbers and truth
/// values count with or without quotation marks.
/// </summary>
public sealed class Preferences
{
    static readonly JsonSerializerOptions Format = new() { WriteIndented = true };
    static readonly JsonDocumentOptions Lenient = new() { AllowTrailingCommas = true, AllowDuplicateProperties = false };

    readonly string file;
    readonly Log log;
    readonly JsonObject values = [];
    readonly bool isUnreadable;

    /// <summary>Reads the file. One that can't be read is told and left as it is, for whoever wrote it to mend.</summary>
    public Preferences(string file, Log log)
    {
        this.file = file;
        this.log = log;
        if (!File.Exists(file)) return;
        try
        {
            var read = JsonNode.Parse(File.ReadAllText(file), documentOptions: Lenient) as JsonObject
                ?? throw new JsonException("it holds no names with values");
            // Half a character is found only when its text is asked for.
            foreach (var (_, value) in read) _ = value?.ToString();
            values = read;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            isUnreadable = true;
            log.Error($"{file} can't be read ({e.Message}); until it is mended or removed, no preferences count and none are stored");
        }
    }

    /// <summary>The whole path of the file.</summary>
    public string Location => file;

    /// <summary>Whether there is a value of this name.</summary>
    public bool Has(string name) => values[name] is not null;

    /// <summary>A value as text.</summary>
    public string Get(string name, string otherwise = "") => values[name] is JsonValue value ? value.ToString() : otherwise;

    /// <summary>A value as a whole number; true counts as 1 and false as 0.</summary>
    public int Get(string name, int otherwise)
    {
        if (bool.TryParse(Get(name), out var truth)) return truth ? 1 : 0;
        return int.TryParse(Get(name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    }

    /// <summary>A value as a number.</summary>
    public float Get(string name, float otherwise) =>
        float.TryParse(Get(name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    /// <summary>A value as a truth value; every whole number but 0 counts as true.</summary>
    public bool Get(string name, bool otherwise) => Get(name, otherwise ? 1 : 0) != 0;

    /// <summary>Keeps a text until <see cref="Save"/> stores it.</summary>
    public void Set(string name, string value) => values[name] = value;

    /// <summary>Keeps a whole number.</summary>
    public void Set(string name, int value) => values[name] = value;

    /// <summary>Keeps a number, which must be finite.</summary>
    public void Set(string name, float value) => values[name] = value;

    /// <summary>Keeps a truth value.</summary>
    public void Set(string name, bool value) => values[name] = value;

    /// <summary>Forgets a value.</summary>
    public void Remove(string name) => values.Remove(name);

    /// <summary>Writes the file whole or not at all; false when it was not written.</summary>
    public bool Save()
    {
        if (isUnreadable) return false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            var unfinished = file + ".new";
            File.WriteAllText(unfinished, values.ToJsonString(Format));
            File.Move(unfinished, file, overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log.Error($"{file} can't be written: {e.Message}");
            return false;
        }
    }
}
