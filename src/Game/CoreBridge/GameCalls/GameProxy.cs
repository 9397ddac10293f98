using Velmor.Boundary;
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

/// <summary>
/// The work blocks of the core, which the client reads and writes in place. The core tells where they lie before it does
/// anything else; until then they are null.
/// </summary>
public static unsafe partial class GameProxy
{
    public enum WorkType
    {
        Item = 0,
        GameWork = 1,
        MonWork = 2,
        Max = 3,
    }

    /// <summary>The item table, by item id.</summary>
    public static CRomItemWork* itemWork => (CRomItemWork*)Blocks[(int)WorkType.Item];

    public static CGameWork* gameWork => (CGameWork*)Blocks[(int)WorkType.GameWork];

    public static void* monWorkPtr => (void*)Blocks[(int)WorkType.MonWork];

    static nint[] Blocks => Run.Current.Get<WorkBlocks>().Addresses;

    public static void RegisterWork(nint block, int workType)
    {
        if (workType is >= 0 and < (int)WorkType.Max) Blocks[workType] = block;
    }

    sealed class WorkBlocks
    {
        internal nint[] Addresses { get; } = new nint[(int)WorkType.Max];
    }
}
