using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>
/// Brings the packages in line with their sources. A product is a bundle, or the plain files of one program; it is made anew
/// only when something that it was made from has changed.
/// </summary>
public sealed class ContentBuild
{
    /// <summary>Begins an input that is an asset of another bundle: "product:ui/kit:Button".</summary>
    internal const string ProductInput = "product:";

    readonly Recipes recipes;
    readonly BuildLog log;
    readonly ConcurrentDictionary<string, Lazy<string>> results = new();
    readonly Dictionary<string, string> waiting = [];
    readonly ConcurrentQueue<string> made = [];

    /// <param name="sources">The content folder.</param>
    /// <param name="output">Where the game looks for its content.</param>
    /// <param name="classes">Where to look for content programs.</param>
    public ContentBuild(string sources, string output, IEnumerable<Type> classes)
    {
        Sources = new SourceFolder(sources);
        Output = output;
        recipes = new Recipes(Sources, classes);
        Fingerprints = new Fingerprints(Sources, recipes.Programs);
        Directory.CreateDirectory(output);
        log = new BuildLog(Path.Combine(output, "built.json"));
    }

    public SourceFolder Sources { get; }

    internal string Output { get; }

    internal Fingerprints Fingerprints { get; }

    /// <summary>Makes whatever is out of date. Answers the names of what was made, and the errors that kept the rest from it.</summary>
    public (IReadOnlyCollection<string> Made, IReadOnlyCollection<string> Errors) Run()
    {
        var errors = new ConcurrentDictionary<string, string>();
        var options = new ParallelOptions { MaxDegreeOfParallelism = Math.Min(4, Environment.ProcessorCount) };
        Parallel.ForEach(recipes.Products, options, product =>
        {
            try
            {
                Ensure(product, "");
            }
            catch (Exception e)
            {
                // One mistake often keeps several bundles from being made: it is told once.
                errors.TryAdd(Tell(e, product), product);
            }
        });
        var left = RemoveLeftovers();
        if (made.Count > 0 || left) WriteManifest();
        log.Save();
        return (made, [.. errors.Keys.Order()]);
    }

    internal bool Has(string product) => recipes.Has(product);

    /// <summary>Brings a product up to date for another one, and answers its fingerprint.</summary>
    internal string Ensure(string product, string asker)
    {
        lock (waiting)
        {
            for (var next = product; asker.Length > 0 && next is not null; next = waiting.GetValueOrDefault(next))
                if (next == asker) throw new InvalidOperationException($"{asker} and {product} need each other");
            if (asker.Length > 0) waiting[asker] = product;
        }
        try
        {
            return results.GetOrAdd(product, _ => new(() => IsUpToDate(product) ? log.Find(product)!.Result : Make(product))).Value;
        }
        finally
        {
            lock (waiting) waiting.Remove(asker);
        }
    }

    bool IsUpToDate(string product) =>
        log.Find(product) is { } record
        && record.Files.All(f => File.Exists(Path.Combine(Output, f)))
        && recipes.InputsOf(product).All(record.Inputs.ContainsKey)
        && record.Inputs.All(i => StateOf(i.Key, product) == i.Value);

    /// <summary>The state of an input; another product is brought up to date for it.</summary>
    string StateOf(string input, string asker)
    {
        if (!input.StartsWith(ProductInput)) return Fingerprints.Of(input);
        var names = input[ProductInput.Length..].Split(':');
        if (!Has(names[0])) return "";
        var whole = Ensure(names[0], asker);
        return log.Find(names[0])?.Assets?.GetValueOrDefault(names[^1]) ?? whole;
    }

    string Make(string product)
    {
        var (files, used, assets) = recipes.Bundles.Contains(product) ? MakeBundle(product) : MakeFiles(product);
        var inputs = recipes.InputsOf(product).Union(used).ToDictionary(i => i, i => StateOf(i, product));
        var result = Fingerprints.Of([.. files.SelectMany(f => File.ReadAllBytes(Path.Combine(Output, f)))]);
        foreach (var file in (log.Find(product)?.Files ?? []).Except(files)) File.Delete(Path.Combine(Output, file));
        log.Set(product, new(inputs, files, result, assets));
        made.Enqueue(product);
        return result;
    }

    Made MakeBundle(string bundle)
    {
        using var maker = new BundleMaker(this, bundle);
        foreach (var file in recipes.FilesOf(bundle)) SourceAssets.Add(maker, file);
        foreach (var program in recipes.ProgramsOf(bundle)) Call(program, maker);
        var path = $"{Bundles.Platform}/{bundle}";
        var assets = maker.Write(Path.Combine(Output, path));
        return new([path], maker.Inputs, assets);
    }

    Made MakeFiles(string program)
    {
        var maker = new FileMaker(this);
        Call(program, maker);
        foreach (var (path, contents) in maker.Files)
        {
            var full = Path.Combine(Output, path);
            Directory.CreateDirectory(Path.GetDirectoryName(full)!);
            File.WriteAllBytes(full, contents);
        }
        return new([.. maker.Files.Keys], maker.Inputs, null);
    }

    void Call(string program, Maker maker) => recipes.Programs[program].Invoke(null, BindingFlags.DoNotWrapExceptions, null, [maker], null);

    /// <summary>What a content program was refused is told with its own line; only a fault needs the whole trace.</summary>
    string Tell(Exception e, string product)
    {
        if (e is SourceError) return e.Message;
        if (e is InvalidOperationException or ArgumentException)
            foreach (var frame in new StackTrace(e, fNeedFileInfo: true).GetFrames())
                if (frame.GetFileName() is { } path && Path.GetRelativePath(Sources.PathOf(""), path) is var file && !file.StartsWith(".."))
                    return $"{file}:{frame.GetFileLineNumber()}: {e.Message}";
        return $"{product}: {e}";
    }

    /// <summary>Deletes what nothing makes any more; true when there was something.</summary>
    bool RemoveLeftovers()
    {
        var wanted = recipes.Products.SelectMany(p => log.Find(p)?.Files ?? []).ToHashSet();
        var former = log.Products.Where(p => !Has(p)).ToList();
        foreach (var product in former)
        {
            foreach (var file in log.Find(product)!.Files.Where(f => !wanted.Contains(f))) File.Delete(Path.Combine(Output, file));
            log.Remove(product);
        }
        return former.Count > 0;
    }

    void WriteManifest()
    {
        // No bundle stands in for another: languages are chosen by name.
        var packer = new BundlePacker(Bundles.Platform);
        packer.Add("AssetBundleManifest", new BundleManifest([.. recipes.Bundles.Order(StringComparer.Ordinal)], variants: []));
        packer.Write(Path.Combine(Output, Bundles.Platform, Bundles.Platform));
    }

    sealed record Made(List<string> Files, HashSet<string> Inputs, Dictionary<string, string>? Assets);
}
