using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

// The core's tables.
partial class OrvelEngine
{
    internal SystemTables SystemTables => field ??= new(this);

    /// <summary>Answers the core's wish for a single table with a task, which ends after the bytes have been handed over.</summary>
    public static unsafe long LoadCfd(nint record)
    {
        var request = (LoadCfdParam*)record;
        var name = Marshal.PtrToStringUTF8(request->fname) ?? "";
        var address = request->address;
        Current.Log.Info($"Call LoadCfd from C++ : {name}");
        return OrvelAsyncTaskController.RegisterOperation(CoreFiles.LoadCfdFile(name, bytes => CreateCfd(address, bytes)));
    }

    /// <summary>Lets the next script change read the system tables again.</summary>
    public void DeleteSystemData() => SystemTables.isSystemCfdLoaded = false;

    static void CreateCfd(long addr, byte[]? data) => QuendPluginIF.Orvel_CreateCfd(addr, data);
}
