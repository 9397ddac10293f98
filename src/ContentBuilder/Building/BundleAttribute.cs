namespace Velmor.ContentBuilder;

/// <summary>
/// Marks a static method with one <see cref="BundleMaker"/> parameter as a content program: it makes assets of this bundle.
/// Several may work on the same bundle.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class BundleAttribute(string name) : Attribute
{
    public string Name => name;
}
