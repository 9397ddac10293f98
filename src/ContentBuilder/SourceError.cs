namespace Velmor.ContentBuilder;

/// <summary>A mistake in the content sources, told with its file and line.</summary>
public sealed class SourceError(string file, int line, string message) : Exception($"{file}:{line}: {message}");
