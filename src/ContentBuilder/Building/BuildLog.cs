using System.Collections.Concurrent;
using System.Text.Json;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>What every product was made from the last time, kept beside the products.</summary>
sealed class BuildLog(string path)
{
    readonly ConcurrentDictionary<string, BuildRecord> records = Load(path);

    internal ICollection<string> Products => records.Keys;

    internal BuildRecord? Find(string product) => records.GetValueOrDefault(product);

    internal void Set(string product, BuildRecord record) => records[product] = record;

    internal void Remove(string product) => records.TryRemove(product, out _);

    internal void Save() => File.WriteAllText(path, JsonSerializer.Serialize(new Contents(Bundles.Format, records)));

    static ConcurrentDictionary<string, BuildRecord> Load(string path)
    {
        try
        {
            var contents = JsonSerializer.Deserialize<Contents>(File.ReadAllText(path));
            return contents?.Format == Bundles.Format ? contents.Products : new();
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            // Without it everything is made anew.
            return new();
        }
    }

    sealed record Contents(int Format, ConcurrentDictionary<string, BuildRecord> Products);
}

/// <param name="Inputs">Fingerprints of all that went in.</param>
/// <param name="Files">The files that came out, as paths below the output folder.</param>
/// <param name="Result">The fingerprint of what came out.</param>
/// <param name="Assets">For a bundle, the fingerprint of each asset: whatever uses one doesn't depend on its neighbours.</param>
sealed record BuildRecord(Dictionary<string, string> Inputs, List<string> Files, string Result, Dictionary<string, string>? Assets);
