using Velmor.Orvel.Memory;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Stages;

/// <summary>What is gone from the running stage: fallen monsters, opened chests, all that a script has taken away.</summary>
sealed unsafe class Spawns(Core core)
{
    // Placements beyond these are forgotten with their script.
    const int BitsOfAScript = 64;

    ref long Word => ref core.Blocks.Spawned[Math.Min(Itinerary.PartOf(core.Stage.Name), Blocks.SpawnedCount - 1)];

    public bool IsGone(Placement placement) => placement.IsGone || (Word & BitOf(placement)) != 0;

    public void Remove(Placement placement)
    {
        placement.IsGone = true;
        Word |= BitOf(placement);
    }

    public void Clear()
    {
        new Span<long>(core.Blocks.Spawned, Blocks.SpawnedCount).Clear();
        core.Blocks.Game->m_gimmickFlag_top = default;
    }

    static long BitOf(Placement placement) => placement.Index < BitsOfAScript ? 1L << placement.Index : 0;
}
