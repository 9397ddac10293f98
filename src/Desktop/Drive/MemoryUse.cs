using System.Text.Json.Nodes;
using Velmor.Engine;

namespace Velmor.Desktop.Drive;

/// <summary>What a client keeps in its scenes, and what the whole process holds after a collection.</summary>
static class MemoryUse
{
    const int Kilobyte = 1024;

    internal static JsonObject Of(Client client) => new()
    {
        ["components"] = client.Ask(CountComponents),
        ["sharedObjects"] = client.State()["room"]?["objects"]?.DeepClone(),
        ["heapKb"] = GC.GetTotalMemory(forceFullCollection: true) / Kilobyte,
        ["processKb"] = Environment.WorkingSet / Kilobyte,
    };

    static int CountComponents(World world)
    {
        List<Component> all = [];
        world.FindAll(all, includeInactive: true);
        return all.Count;
    }
}
