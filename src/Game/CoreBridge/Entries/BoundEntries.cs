using Velmor.Boundary;
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

/// <summary>The addresses of the core's entries, looked up once in the life of the core.</summary>
sealed class BoundEntries
{
    CoreEntries entries;
    bool complete;

    public BoundEntries()
    {
        complete = true;
        foreach (string name in CoreEntries.Names)
            complete &= TryBind(name);
    }

    /// <summary>The entries, with the named one among them.</summary>
    public ref readonly CoreEntries With(string name)
    {
        if (!complete && entries.Find(name) == 0 && !TryBind(name))
            throw new NotSupportedException($"The library {QuendPluginIF.DLL_NAME} has no entry {name}.");
        return ref entries;
    }

    bool TryBind(string name)
    {
        nint address = Run.Current.Get<NativeLibraries>().Find(QuendPluginIF.DLL_NAME, name);
        entries.Set(name, address);
        return address != 0;
    }
}
