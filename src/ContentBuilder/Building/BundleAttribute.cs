namespace Velmor.ContentBuilder;

/// <summary>
/// Marks a static method with one <see cref="BundleMaker"/> parameter as a content program: it makes assets of this bundle.
/// Several may work on the same bundle. "{language}" in the name stands for each language in turn: that makes six bundles.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class BundleAttribute(string name) : Attribute
{
    internal IEnumerable<string> Names =>
        name.Contains("{language}") ? TextTable.Languages.Select(language => name.Replace("{language}", language)) : [name];
}
