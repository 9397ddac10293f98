/*
 * Finds the content programs by reflection and the source files by folder, both in the
 * constructor, and joins them into the products that ContentBuild walks through. A bundle can come
 * from files, from programs or from both, while a program with FilesAttribute is a product of its
 * own. InputsOf gives the inputs that are known before making starts; ContentBuild compares them
 * with its log and adds what the maker noted.
 */
using System.Reflection;

namespace Velmor.ContentBuilder;

/// <summary>Which products there are, and which sources and content programs each is made from.</summary>
sealed class Recipes
{
    const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    readonly ILookup<string, string> bundlePrograms;
    readonly ILookup<string, string> bundleFiles;

    /// <param name="classes">Where to look for content programs.</param>
    internal Recipes(SourceFolder sources, IEnumerable<Type> classes)
    {
        // A program goes by class and method, such as "Baker.Bake". If two classes share that
        // name, all of them get the full class name instead; overloads in one class still collide,
        // and ToDictionary throws.
        Programs = classes.SelectMany(c => c.GetMethods(Static))
            .Where(m => m.IsDefined(typeof(BundleAttribute)) || m.IsDefined(typeof(FilesAttribute)))
            .GroupBy(m => $"{m.DeclaringType!.Name}.{m.Name}")
            .SelectMany(alike => alike.Select(m => (alike.Count() == 1 ? alike.Key : $"{m.DeclaringType!.FullName}.{m.Name}", m)))
            .ToDictionary();
        bundlePrograms = (
            from program in Programs
            from bundle in program.Value.GetCustomAttributes<BundleAttribute>()
            from name in bundle.Names
            select (Bundle: name, Program: program.Key)).ToLookup(p => p.Bundle, p => p.Program);
        // The folder is the bundle: "ui/kit/Frame.template" belongs to "ui/kit". A file directly
        // in the content folder has no slash and joins no bundle; those below "files/" are left to
        // PlainFiles.
        bundleFiles = sources.FilesIn("")
            .Where(f => f.Contains('/') && SourceAssets.IsSource(f) && !f.StartsWith($"{PlainFiles.Folder}/"))
            .ToLookup(f => f[..f.LastIndexOf('/')]);
        Bundles = bundlePrograms.Select(b => b.Key).Union(bundleFiles.Select(b => b.Key)).ToHashSet();
        FilePrograms = Programs.Where(p => p.Value.IsDefined(typeof(FilesAttribute))).Select(p => p.Key).ToHashSet();
    }

    internal IReadOnlyDictionary<string, MethodInfo> Programs { get; }

    internal IReadOnlySet<string> Bundles { get; }

    /// <summary>The programs whose product is plain files.</summary>
    internal IReadOnlySet<string> FilePrograms { get; }

    internal IEnumerable<string> Products => Bundles.Concat(FilePrograms);

    internal bool Has(string product) => Bundles.Contains(product) || FilePrograms.Contains(product);

    /// <summary>
    /// A lookup answers an unknown key with an empty sequence, so a bundle made by programs alone
    /// needs no special case here.
    /// </summary>
    internal IEnumerable<string> FilesOf(string bundle) => bundleFiles[bundle];

    internal IEnumerable<string> ProgramsOf(string bundle) => bundlePrograms[bundle];

    /// <summary>What a product is certainly made from; the rest shows while it is made.</summary>
    internal IEnumerable<string> InputsOf(string product)
    {
        if (FilePrograms.Contains(product)) return [$"code:{product}"];
        var files = FilesOf(product).Select(f => $"file:{f}").ToList();
        // Source files also depend on the code that parses them; a bundle without any is spared
        // that input.
        if (files.Count > 0) files.Add("parser:");
        return files.Concat(ProgramsOf(product).Select(p => $"code:{p}"));
    }
}
