namespace Velmor.Engine;

/// <summary>An open content package. Its assets are read when they are first asked for, and the same ones are given again.</summary>
public sealed class Bundle
{
    readonly Bundles bundles;
    readonly BundleFile file;
    readonly Asset?[] read;
    readonly Lock reading = new();

    internal Bundle(Bundles bundles, string name, BundleFile file)
    {
        this.bundles = bundles;
        this.file = file;
        Name = name;
        read = new Asset?[file.Entries.Count];
    }

    public string Name { get; }

    public IReadOnlyList<BundleEntry> Entries => file.Entries;

    /// <summary>False once the bundle was unloaded.</summary>
    public bool IsOpen { get; private set; } = true;

    /// <summary>Opened because somebody asked for the bundle, not only because an asset refers to something in it.</summary>
    internal bool IsHeld { get; set; }

    /// <summary>The bundles in which assets of this one have found what they refer to.</summary>
    internal HashSet<Bundle> Uses { get; } = [];

    /// <summary>Reads an asset inside this call; null when there is none of this name and type.</summary>
    public T? Load<T>(string name) where T : Asset => (T?)LoadFirst(name, typeof(T));

    /// <summary>The first of the assets that <see cref="Load(string?, Type?)"/> would give.</summary>
    public Asset? LoadFirst(string? name, Type? type)
    {
        if (string.IsNullOrEmpty(name)) return Load(name, type).FirstOrDefault();
        var main = MainOf(name, type);
        if (main < 0) return null;
        return read[main] is { IsComplete: true } known ? known : Load(name, type)[0];
    }

    /// <summary>
    /// Reads an asset and those that belong to it inside this call. Without a name all assets are meant, without a type those
    /// of every type.
    /// </summary>
    public IReadOnlyList<Asset> Load(string? name, Type? type)
    {
        var assets = Select(name, type).Select(Read).ToList();
        foreach (var asset in assets) asset.IsComplete = true;
        return assets;
    }

    /// <summary>The same beside the main thread. What was read before is there at once.</summary>
    public AssetRequest LoadAsync(string? name, Type? type) =>
        Peek(name, type) is { } assets ? new(assets) : new(bundles.World, this, name, type);

    /// <summary>What a load would give, without reading anything; null unless all of it was read before.</summary>
    public IReadOnlyList<Asset>? Peek(string? name, Type? type)
    {
        var assets = Select(name, type).Select(i => read[i]).ToList();
        return assets.TrueForAll(static a => a is { IsComplete: true }) ? [.. assets.OfType<Asset>()] : null;
    }

    /// <summary>An asset by its exact class, for others that refer to it.</summary>
    internal Asset? Find(string name, Type type)
    {
        for (var i = 0; i < Entries.Count; i++)
            if (Entries[i].Name == name && Entries[i].Type == type) return Read(i);
        return null;
    }

    internal Asset Read(int index)
    {
        // One reader at a time: the assets of a bundle may refer to each other in a circle. Bundles never do.
        lock (reading)
        {
            if (read[index] is { } known) return known;
            var entry = Entries[index];
            if (!IsOpen) throw new InvalidOperationException($"{Name} was unloaded before {entry.Name} was read");
            try
            {
                var type = entry.Type ?? throw new InvalidDataException("the class is unknown");
                var reader = new AssetReader(
                    file.Read(entry), bundles.World, (address, wanted) => bundles.Find(this, address, wanted), file.ReaderOf(entry));
                var asset = PackedType.Of(type)!.Read(reader);
                asset.Name = entry.Name;
                asset.Address = new(Name, entry.Name);
                read[index] = asset;
                asset.OnRead(reader);
                if (asset is DrawingAsset drawn) bundles.World.Work.Post(() => bundles.World.GetOrNull<DrawingSystem>()?.Prepare(drawn));
                return asset;
            }
            catch (Exception e)
            {
                read[index] = null;
                if (e is DamagedContentException) throw;
                throw file.Damaged(entry, e.Message, e);
            }
        }
    }

    /// <summary>
    /// Frees what drawing devices keep of the pictures and meshes read so far. For a bundle of which nothing is seen for a while:
    /// what is drawn again comes back by itself, which takes as long as at first.
    /// </summary>
    public void LetDevicesForget()
    {
        foreach (var asset in read) (asset as DrawingAsset)?.FreeCopies();
    }

    /// <summary>Templates end now. What scene objects still show lives on until they let go of it.</summary>
    internal void Close()
    {
        IsOpen = false;
        file.Dispose();
        foreach (var asset in read)
            if (asset is Template template) template.Destroy();
    }

    IEnumerable<int> Select(string? name, Type? type)
    {
        var all = Enumerable.Range(0, Entries.Count).Where(i => type is null || type.IsAssignableFrom(Entries[i].Type));
        if (string.IsNullOrEmpty(name)) return all;
        var main = MainOf(name, type);
        return main < 0 ? [] : all.Where(i => Entries[i].Main == main).Prepend(main);
    }

    /// <summary>The asset that a name means: rather one by itself than one that belongs to another. -1 when there is none.</summary>
    int MainOf(string name, Type? type)
    {
        var part = -1;
        for (var i = 0; i < Entries.Count; i++)
        {
            var entry = Entries[i];
            if (entry.Name != name || type is not null && !type.IsAssignableFrom(entry.Type)) continue;
            if (entry.Main < 0) return i;
            if (part < 0) part = i;
        }
        return part;
    }
}
