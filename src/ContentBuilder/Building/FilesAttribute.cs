namespace Velmor.ContentBuilder;

/// <summary>
/// Marks a static method with one <see cref="FileMaker"/> parameter as a content program that makes plain files, which the
/// game reads by path instead of out of a bundle.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FilesAttribute : Attribute;
