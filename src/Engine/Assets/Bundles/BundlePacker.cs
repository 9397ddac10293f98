using System.Security.Cryptography;

namespace Velmor.Engine;

/// <summary>Gathers assets and writes them as one bundle, together with everything that they refer to and that lies nowhere yet.</summary>
public sealed class BundlePacker(string bundle)
{
    readonly List<Packed> assets = [];
    readonly Dictionary<Asset, int> places = [];
    readonly HashSet<(string Name, Type Type)> names = [];
    readonly List<(int From, Asset To)> references = [];

    /// <summary>The classes of the assets and components in the bundle, known once it is written.</summary>
    public HashSet<Type> Types { get; } = [];

    /// <summary>Adds an asset that can be asked for by this name.</summary>
    public void Add(string name, Asset asset)
    {
        if (!names.Add((name, asset.GetType())))
            throw new InvalidOperationException($"{bundle} already has another {asset.GetType().Name} {name}");
        Place(name, asset, main: -1);
    }

    public void Write(string path)
    {
        // The list grows while it is written: by what the assets refer to.
        for (var i = 0; i < assets.Count; i++)
        {
            var (at, asset) = (i, assets[i].Asset);
            var type = PackedType.Of(asset.GetType()) ?? throw new NotSupportedException($"{asset} doesn't say how it is packed");
            var writer = new AssetWriter(other => AddressOf(other, at));
            type.Write(asset, writer);
            Types.Add(asset.GetType());
            Types.UnionWith(writer.Types);
            assets[i] = assets[i] with { Data = writer.ToArray() };
        }
        BundleFile.Write(path, [.. assets.Select(a => (a.Name, a.Asset.GetType().FullName!, a.Main, a.Data))]);
    }

    /// <summary>
    /// For each name that was added, a digest of its assets and of all that they refer to within the bundle. Known once it is written.
    /// </summary>
    public Dictionary<string, byte[]> Digests()
    {
        var own = assets.ConvertAll(a => SHA256.HashData(a.Data));
        var referred = references.Where(r => places.ContainsKey(r.To)).ToLookup(r => r.From, r => places[r.To]);
        return assets.Index().Where(a => a.Item.Main < 0).GroupBy(a => a.Item.Name, a => a.Index).ToDictionary(g => g.Key, Digest);

        byte[] Digest(IEnumerable<int> named)
        {
            var reached = named.ToList();
            var seen = reached.ToHashSet();
            for (var i = 0; i < reached.Count; i++) reached.AddRange(referred[reached[i]].Where(seen.Add));
            return SHA256.HashData([.. reached.SelectMany(place => own[place])]);
        }
    }

    AssetAddress AddressOf(Asset asset, int referrer)
    {
        references.Add((referrer, asset));
        if (places.TryGetValue(asset, out var place)) return new(bundle, assets[place].Name);
        if (asset.Address is { } elsewhere && elsewhere.Bundle != bundle) return elsewhere;
        var main = assets[referrer].Main < 0 ? referrer : assets[referrer].Main;
        var wanted = asset.Name.Length > 0 ? asset.Name : assets[main].Name;
        var name = wanted;
        for (var number = 2; !names.Add((name, asset.GetType())); number++) name = $"{wanted} {number}";
        Place(name, asset, main);
        return new(bundle, name);
    }

    void Place(string name, Asset asset, int main)
    {
        places[asset] = assets.Count;
        assets.Add(new(name, asset, main, []));
    }

    readonly record struct Packed(string Name, Asset Asset, int Main, byte[] Data);
}
