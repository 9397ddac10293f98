using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Memory;

/// <summary>
/// All that the client reads and writes in place. It lies still from the creation of the core to its release, so an address
/// once handed out stays good.
/// </summary>
sealed unsafe class Blocks : IDisposable
{
    public const int CaravanCount = 9;
    public const int ItemCount = 1100;
    public const int MonsterCount = 64;
    public const int HandleCount = 263;

    readonly List<nint> taken = [];

    public Blocks()
    {
        Caravans = Take<CaravanWork>(CaravanCount);
        Game = Take<CGameWork>(1);
        Items = Take<CRomItemWork>(ItemCount);
        Monsters = Take<CGObjWork>(MonsterCount);
        Objects = Take<SharedParam>(HandleCount);
        ModelIds = Take<long>(HandleCount);
        GroundHits = Take<uint>(HandleCount);
        Motions = Take<MotionRow>(MotionRow.Most);
        Global = Take<long>(3072);
        Spawned = Take<long>(9);
        FormerScript = Take<byte>(260);
        Fur = Take<ushort>(4096);
        Reward = Take<short>(8);
        Stage = Take<CStageInfo>(1);
        Text = Take<byte>(4096);
    }

    public CaravanWork* Caravans { get; }

    public CGameWork* Game { get; }

    public CRomItemWork* Items { get; }

    public CGObjWork* Monsters { get; }

    /// <summary>One record for each object handle.</summary>
    public SharedParam* Objects { get; }

    /// <summary>Where the client writes the id of a finished model, one for each handle.</summary>
    public long* ModelIds { get; }

    /// <summary>What each object stands on.</summary>
    public uint* GroundHits { get; }

    /// <summary>The motions of the model being asked for.</summary>
    public MotionRow* Motions { get; }

    /// <summary>3,072 words that the save keeps: the caravan's place, what has been cleared.</summary>
    public long* Global { get; }

    /// <summary>Bits of what has appeared once and shall not again.</summary>
    public long* Spawned { get; }

    public byte* FormerScript { get; }

    /// <summary>The painting on the mascot's fur.</summary>
    public ushort* Fur { get; }

    public short* Reward { get; }

    public CStageInfo* Stage { get; }

    /// <summary>The text that was asked for last.</summary>
    public byte* Text { get; }

    public void Dispose()
    {
        foreach (nint block in taken)
            NativeMemory.AlignedFree((void*)block);
        taken.Clear();
    }

    T* Take<T>(int count) where T : unmanaged
    {
        nuint size = (nuint)(count * sizeof(T));
        void* block = NativeMemory.AlignedAlloc(size, 16);
        NativeMemory.Clear(block, size);
        taken.Add((nint)block);
        return (T*)block;
    }
}
