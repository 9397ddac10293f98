using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Memory;

namespace Velmor.Orvel.World;

/// <summary>
/// The effects that play. The client follows each through its record and looks at that even after the end, so a record rests
/// before it serves again.
/// </summary>
sealed unsafe class Effects(Core core)
{
    public const int OilPot = 20;

    const int Frames = 60, RestFrames = 30;
    const sbyte NoBinding = 8;

    static readonly byte[][] Files = ["field"u8.ToArray(), "battle"u8.ToArray(), "magic"u8.ToArray()];

    readonly ProgMngSt* records = core.Blocks.Effects;
    readonly int[] left = new int[Blocks.EffectCount];

    /// <summary>Footsteps and other small effects are left out.</summary>
    public bool Sparing { get; set; }

    /// <summary>Starts an effect of a file: 0 field, 1 battle, 2 magic.</summary>
    public void Start(int file, int number, Vector3 position, float heading)
    {
        if (Sparing && file == 0 || (uint)file >= (uint)Files.Length) return;
        var slot = Array.IndexOf(left, 0);
        if (slot < 0) return;
        left[slot] = Frames + RestFrames;
        ref var record = ref records[slot];
        record = new ProgMngSt
        {
            pdtno = file, m_pdtID = (short)file, m_fpno = (short)number, m_slot = slot, totalFrame = Frames, vlen = -1,
            parLoc = position, parAng = new Vector3(0, heading * 180 / Flat.HalfTurn, 0), parScl = Vector3.One, parCol = Vector4.One,
            itemScl = Vector3.One, m_show = 1, m_BindShow = 1, isDraw = 1, bind_mode = NoBinding, bind_mapobj_id = -1,
        };
        Files[file].CopyTo((Span<byte>)record.pdt_name);
        var add = new EffectAddParam { particleNo = slot, manager = (nint)(records + slot) };
        Files[file].CopyTo((Span<byte>)add.name);
        core.Client.Call(FuncVP.EffectAdd, ref add);
    }

    public void Step(in Matrix4x4 camera)
    {
        for (var slot = 0; slot < left.Length; slot++)
        {
            if (left[slot] == 0) continue;
            records[slot].time++;
            if (--left[slot] == RestFrames) End(slot);
        }
        // The client counts its own frames by this call, so it comes without items too.
        var update = new EffectUpdateParam();
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 4; column++) update.camera[row * 4 + column] = camera[column, row];
        }
        core.Client.Call(FuncVP.EffectUpdate, ref update);
    }

    public void Clear()
    {
        for (var slot = 0; slot < left.Length; slot++)
        {
            if (left[slot] <= RestFrames) continue;
            left[slot] = RestFrames;
            End(slot);
        }
    }

    void End(int slot)
    {
        records[slot].partDeadf = records[slot].selfDeadf = 1;
        core.Client.Call(FuncVI.EffectDelete, slot);
    }
}
