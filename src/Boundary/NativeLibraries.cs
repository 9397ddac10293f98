using System.Runtime.InteropServices;

namespace Velmor.Boundary;

/// <summary>
/// Finds the entries of the native parts: in a shared library where one was named, else in the part written here.
/// </summary>
public sealed class NativeLibraries : IDisposable
{
    readonly Dictionary<string, Func<string, nint>> _parts = [];
    readonly Dictionary<string, nint> _shared = [];

    /// <summary>Lets a part written here answer for the library: entry name to address, 0 when missing.</summary>
    public void Register(string library, Func<string, nint> find) => _parts[library] = find;

    /// <summary>Loads a shared library that answers for the library from now on.</summary>
    public void Load(string library, string path)
    {
        nint handle = NativeLibrary.Load(path);
        if (_shared.Remove(library, out nint former))
            NativeLibrary.Free(former);
        _shared[library] = handle;
    }

    /// <summary>The address of an entry, 0 when nobody has it.</summary>
    public nint Find(string library, string entry)
    {
        if (_shared.TryGetValue(library, out nint handle))
            return NativeLibrary.TryGetExport(handle, entry, out nint address) ? address : 0;
        return _parts.TryGetValue(library, out var find) ? find(entry) : 0;
    }

    /// <inheritdoc/>
    public void Dispose()
    {
        foreach (nint handle in _shared.Values)
            NativeLibrary.Free(handle);
        _shared.Clear();
    }
}
