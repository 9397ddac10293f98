using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Memory;

/// <summary>
/// All that the client reads and writes in place. It lies still from the creation of the core to its release, so an address
/// once handed out stays good.
/// </summary>
sealed unsafe class Blocks : IDisposable
{
    /// <summary>Eight members, and a guest for each seat of a room.</summary>
    public const int CaravanCount = 12;

    public const int ItemCount = 1100;
    public const int MonsterCount = 64;
    public const int HandleCount = 263;
    public const int EffectCount = 64, EffectItemCount = 128, EffectDataSize = 65536;

    /// <summary>Two minutes of a camera film.</summary>
    public const int FilmLength = 3600;

    public const int GlobalCount = 3072;
    public const int SpawnedCount = 9;
    public const int ScriptNameSize = 260;
    public const int TraceSize = 256;
    public const int FurCount = 4096;
    public const int WorldThingCount = 34;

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
        Film = Take<CameraKey>(FilmLength);
        Effects = Take<ProgMngSt>(EffectCount);
        EffectItems = Take<EffectUpdateItem>(EffectItemCount);
        EffectData = Take<byte>(EffectDataSize);
        Global = Take<long>(GlobalCount);
        Spawned = Take<long>(SpawnedCount);
        FormerScript = Take<byte>(ScriptNameSize);
        WorldThings = Take<short>(WorldThingCount);
        LongestWait = Take<float>(1);
        Fur = Take<ushort>(FurCount);
        Trace = Take<byte>(TraceSize);
        Reward = Take<short>(8);
        Stage = Take<CStageInfo>(1);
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

    /// <summary>The camera's places in the film that runs, one a frame.</summary>
    public CameraKey* Film { get; }

    public ProgMngSt* Effects { get; }

    /// <summary>What the client's renderer draws in this frame.</summary>
    public EffectUpdateItem* EffectItems { get; }

    /// <summary>What those items point at.</summary>
    public byte* EffectData { get; }

    /// <summary>3,072 words that the save keeps: the caravan's place, what has been cleared.</summary>
    public long* Global { get; }

    /// <summary>What is gone from the running stage: a word for each of its scripts, a bit for each placement.</summary>
    public long* Spawned { get; }

    public byte* FormerScript { get; }

    /// <summary>Models that the client shall load with the world map for its menu and its signs, 0 for none.</summary>
    public short* WorldThings { get; }

    /// <summary>Where the client writes how long their motions take.</summary>
    public float* LongestWait { get; }

    /// <summary>The painting on the mascot's fur.</summary>
    public ushort* Fur { get; }

    /// <summary>Where the running script is, as text.</summary>
    public byte* Trace { get; }

    public short* Reward { get; }

    public CStageInfo* Stage { get; }

    public void Dispose()
    {
        foreach (var block in taken) NativeMemory.AlignedFree((void*)block);
        taken.Clear();
    }

    T* Take<T>(int count) where T : unmanaged
    {
        var size = (nuint)(count * sizeof(T));
        var block = NativeMemory.AlignedAlloc(size, 16);
        NativeMemory.Clear(block, size);
        taken.Add((nint)block);
        return (T*)block;
    }
}
