using System.Runtime.InteropServices;

namespace Velmor.Boundary;

/// <summary>
/// Finds the entries of the native parts: in a shared library where one was named, else in the part written here.
/// </summary>
public sealed class NativeLibraries : IDisposable
{
    readonly Dictionary<string, Func<string, nint>> parts = [];
    readonly Dictionary<string, nint> shared = [];

    /// <summary>Lets a part written here answer for the library: entry name to address, 0 when missing.</summary>
    public void Register(string library, Func<string, nint> find) => parts[library] = find;

    /// <summary>Loads a shared library that answers for the library from now on.</summary>
    public void Load(string library, string path)
    {
        nint handle = NativeLibrary.Load(path);
        if (shared.Remove(library, out nint former))
            NativeLibrary.Free(former);
        shared[library] = handle;
    }

    /// <summary>The address of an entry, 0 when nobody has it.</summary>
    public nint Find(string library, string entry)
    {
        if (shared.TryGetValue(library, out nint handle))
            return NativeLibrary.TryGetExport(handle, entry, out nint address) ? address : 0;
        return parts.TryGetValue(library, out var find) ? find(entry) : 0;
    }

    /// <inheritdoc/>
    public void Dispose()
    {
        foreach (nint handle in shared.Values)
            NativeLibrary.Free(handle);
        shared.Clear();
    }
}
