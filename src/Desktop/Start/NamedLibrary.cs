using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Desktop.Start;

/// <summary>A shared library that a preference names takes the place of a part written here.</summary>
static class NamedLibrary
{
    /// <param name="entry">One that every such library has, and no other.</param>
    /// <exception cref="StartFailure">It can't be loaded, or is something else.</exception>
    public static void Load(NativeLibraries libraries, string part, Preferences preferences, string preference, string entry)
    {
        if (preferences.Get(preference, "") is not { Length: > 0 } path) return;
        try
        {
            libraries.Load(part, path);
            if (libraries.Find(part, entry) == 0) throw new EntryPointNotFoundException($"{path} has no {entry}");
        }
        catch (Exception e) when (e is DllNotFoundException or BadImageFormatException or EntryPointNotFoundException)
        {
            // Not the exception itself, which would say that the game lacks a library of its own.
            throw new StartFailure(
                $"{preferences.Location} names {path} as {preference}, which can't be used: please correct that line, or remove it.",
                new IOException(e.Message, e));
        }
    }
}
