using System.Collections.Concurrent;
using System.Reflection;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>
/// Brings the packages in line with their sources. A product is a bundle, or the plain files of one program; it is made anew
/// only when something that it was made from has changed.
/// </summary>
public sealed class ContentBuild
{
    internal const string ProductInput = "product:";

    readonly Dictionary<string, MethodInfo> programs = [];
    readonly ILookup<string, string> bundlePrograms;
    readonly ILookup<string, string> bundleFiles;
    readonly HashSet<string> products;
    readonly Fingerprints fingerprints;
    readonly BuildLog log;
    readonly ConcurrentDictionary<string, Lazy<string>> results = new();
    readonly Dictionary<string, string> waiting = [];
    readonly ConcurrentQueue<string> made = [];

    /// <param name="sources">The content folder.</param>
    /// <param name="output">Where the game looks for its content.</param>
    /// <param name="classes">Where to look for content programs.</param>
    public ContentBuild(string sources, string output, IEnumerable<Type> classes)
    {
        (Sources, Output) = (new SourceFolder(sources), output);
        var found = classes.SelectMany(t => t.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)).ToList();
        foreach (var method in found.Where(m => m.IsDefined(typeof(BundleAttribute)) || m.IsDefined(typeof(FilesAttribute)))) programs.Add(NameOf(method), method);
        bundlePrograms = programs.Values.SelectMany(m => m.GetCustomAttributes<BundleAttribute>().Select(b => (b.Name, Program: NameOf(m)))).ToLookup(p => p.Name, p => p.Program);
        bundleFiles = Sources.FilesIn("").Where(f => f.Contains('/') && SourceAssets.IsSource(f) && !f.StartsWith($"{PlainFiles.Folder}/"))
            .ToLookup(f => f[..f.LastIndexOf('/')]);
        products = [.. bundlePrograms.Select(b => b.Key), .. bundleFiles.Select(b => b.Key), .. programs.Where(p => p.Value.IsDefined(typeof(FilesAttribute))).Select(p => p.Key)];
        fingerprints = new Fingerprints(Sources, programs);
        Directory.CreateDirectory(output);
        log = new BuildLog(Path.Combine(output, "built.json"));
    }

    public SourceFolder Sources { get; }

    internal string Output { get; }

    /// <summary>Makes whatever is out of date. Answers the names of what was made, and the errors that kept the rest from it.</summary>
    public (IReadOnlyCollection<string> Made, IReadOnlyCollection<string> Errors) Run()
    {
        var errors = new ConcurrentDictionary<string, string>();
        Parallel.ForEach(products, new ParallelOptions { MaxDegreeOfParallelism = Math.Min(4, Environment.ProcessorCount) }, product =>
        {
            try
            {
                Ensure(product, "");
            }
            catch (Exception e)
            {
                // One mistake often keeps several bundles from being made: it is told once.
                errors.TryAdd(e is SourceError ? e.Message : $"{product}: {e}", product);
            }
        });
        var left = RemoveLeftovers();
        if (made.Count > 0 || left) WriteManifest();
        log.Save();
        return (made, [.. errors.Keys.Order()]);
    }

    internal bool Has(string product) => products.Contains(product);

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
        && OwnInputs(product).All(record.Inputs.ContainsKey)
        && record.Inputs.All(i => StateOf(i.Key, product) == i.Value);

    /// <summary>What a product is certainly made from; the rest shows while it is made.</summary>
    IEnumerable<string> OwnInputs(string product) =>
        bundleFiles[product].SelectMany(f => new[] { $"file:{f}", "parser:" }).Concat(programs.ContainsKey(product) ? [$"code:{product}"] : bundlePrograms[product].Select(p => $"code:{p}"));

    /// <summary>The state of an input; another product is brought up to date for it.</summary>
    string StateOf(string input, string asker)
    {
        if (!input.StartsWith(ProductInput)) return fingerprints.Of(input);
        var product = input[ProductInput.Length..];
        return products.Contains(product) ? Ensure(product, asker) : "";
    }

    string Make(string product)
    {
        var inputs = OwnInputs(product).ToHashSet();
        var files = programs.ContainsKey(product) ? MakeFiles(product, inputs) : [MakeBundle(product, inputs)];
        var result = Fingerprints.Of([.. files.SelectMany(f => File.ReadAllBytes(Path.Combine(Output, f)))]);
        log.Set(product, new(inputs.ToDictionary(i => i, i => StateOf(i, product)), files, result));
        made.Enqueue(product);
        return result;
    }

    string MakeBundle(string bundle, HashSet<string> inputs)
    {
        using var maker = new BundleMaker(this, bundle);
        foreach (var file in bundleFiles[bundle]) SourceAssets.Add(maker, file);
        foreach (var program in bundlePrograms[bundle]) Call(program, maker);
        var path = $"{Bundles.Platform}/{bundle}";
        maker.Write(Path.Combine(Output, path));
        inputs.UnionWith(maker.Inputs);
        return path;
    }

    List<string> MakeFiles(string program, HashSet<string> inputs)
    {
        var maker = new FileMaker(this);
        Call(program, maker);
        foreach (var (path, contents) in maker.Files)
        {
            var full = Path.Combine(Output, path);
            Directory.CreateDirectory(Path.GetDirectoryName(full)!);
            File.WriteAllBytes(full, contents);
        }
        inputs.UnionWith(maker.Inputs);
        return [.. maker.Files.Keys];
    }

    void Call(string program, Maker maker) => programs[program].Invoke(null, BindingFlags.DoNotWrapExceptions, null, [maker], null);

    /// <summary>Deletes what nothing makes any more; true when there was something.</summary>
    bool RemoveLeftovers()
    {
        var wanted = products.SelectMany(p => log.Find(p)?.Files ?? []).ToHashSet();
        var former = log.Products.Where(p => !products.Contains(p)).ToList();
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
        var manifest = new BundleManifest([.. products.Where(p => !programs.ContainsKey(p)).Order(StringComparer.Ordinal)], variants: []);
        var packer = new BundlePacker(Bundles.Platform);
        packer.Add("AssetBundleManifest", manifest);
        packer.Write(Path.Combine(Output, Bundles.Platform, Bundles.Platform));
    }

    static string NameOf(MethodInfo program) => $"{program.DeclaringType!.Name}.{program.Name}";
}
