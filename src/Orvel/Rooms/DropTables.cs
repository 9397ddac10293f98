using Velmor.Boundary.Core;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Rooms;

/// <summary>What the chests of a script hold and what its switches want brought. The host's tables hold for all.</summary>
readonly unsafe struct DropTables(Core core)
{
    const int Chests = 0, Switches = 1, Unset = -1;

    static ReadOnlySpan<int> Lengths => [64, 24];

    public void Tell()
    {
        for (var kind = Chests; kind <= Switches; kind++)
        {
            var sources = SourcesOf(kind);
            for (var index = 0; index < Lengths[kind]; index++)
            {
                var id = index >= sources.Count ? Unset : kind == Chests ? sources[index].Holds : sources[index].Id;
                core.Client.Call(FuncVIII.SetItemDropInfo, kind, index, id);
            }
        }
    }

    public void Take(int kind, int* ids)
    {
        if (ids == null || kind is not (Chests or Switches) || core.Remote.IsAlone) return;
        var sources = SourcesOf(kind);
        for (var index = 0; index < Math.Min(sources.Count, Lengths[kind]); index++)
        {
            var id = ids[index];
            if (kind == Chests && (uint)id < Blocks.ItemCount) sources[index].Holds = id;
            else if (kind == Switches && core.Tables!.Things.ContainsKey(id)) sources[index].Id = id;
        }
    }

    List<Placement> SourcesOf(int kind) => core.Stage.Script?.Placements.FindAll(placement => kind == Chests
        ? placement.Sort == PlacementSort.Chest
        : placement.Sort == PlacementSort.Spot && placement[Event.Carry] != null) ?? [];
}
