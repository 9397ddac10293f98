using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>Makes the assets of one bundle.</summary>
public sealed class BundleMaker : Maker, IDisposable
{
    readonly BundlePacker packer;
    readonly Bundles bundles;
    readonly Dictionary<string, List<Asset>> made = [];
    readonly Dictionary<string, Func<Asset>> unmade = [];

    internal BundleMaker(ContentBuild build, string bundle) : base(build)
    {
        Bundle = bundle;
        packer = new BundlePacker(bundle);
        World = new World(new FrameTime());
        bundles = World.Add(new Bundles(World, build.Output));
    }

    public string Bundle { get; }

    /// <summary>The part of the bundle's name behind the point: "us" in "ui/shop_tex.us".</summary>
    public string Variant => Path.GetExtension(Bundle).TrimStart('.');

    /// <summary>Where templates are put together, with <see cref="World.AddTemplate"/>.</summary>
    public World World { get; }

    /// <summary>Adds an asset that the game can ask for by this name, with all that it refers to.</summary>
    public void Add(string name, Asset asset)
    {
        packer.Add(name, asset);
        asset.Name = name;
        if (!made.TryGetValue(name, out var same)) made[name] = same = [];
        same.Add(asset);
    }

    /// <summary>Adds a template that is named as its topmost object.</summary>
    public void Add(SceneObject root) => Add(root.Name, new Template(root));

    /// <summary>An asset of another bundle ("ui/kit:frame") or of this one (":frame").</summary>
    public T Get<T>(string address) where T : Asset =>
        Get(address, typeof(T)) as T ?? throw new InvalidOperationException($"there is no {typeof(T).Name} {address}");

    public void Dispose() => World.Dispose();

    internal Asset? Get(string address, Type type)
    {
        var colon = address.LastIndexOf(':');
        var (bundle, name) = (address[..colon], address[(colon + 1)..]);
        if (bundle.Length > 0 && bundle != Bundle)
        {
            if (!Build.Has(bundle)) return null;
            Inputs.Add(ContentBuild.ProductInput + address);
            Build.Ensure(bundle, Bundle);
            return bundles.Load(bundle).Load(name, type).FirstOrDefault();
        }
        if (unmade.Remove(name, out var make)) make();
        return made.GetValueOrDefault(name)?.Find(type.IsInstanceOfType);
    }

    /// <summary>Announces an asset that is made when another one, or <see cref="Write"/>, needs it.</summary>
    internal void AddLater(string name, Func<Asset> make) => unmade.Add(name, () =>
    {
        var asset = make();
        Add(name, asset);
        return asset;
    });

    /// <summary>Answers the fingerprints of the assets, by their names.</summary>
    internal Dictionary<string, string> Write(string path)
    {
        while (unmade.Count > 0)
        {
            var (name, make) = unmade.First();
            unmade.Remove(name);
            make();
        }
        packer.Write(path);
        foreach (var type in packer.Types) Inputs.Add($"type:{type.FullName}");
        return packer.Digests().ToDictionary(asset => asset.Key, asset => Fingerprints.Of(asset.Value));
    }
}
