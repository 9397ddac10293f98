using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Memory;

namespace Velmor.Orvel.Senses;

/// <summary>The list of what the client's own renderer draws in one frame, with all that its items point at.</summary>
sealed unsafe class EffectItems(Blocks blocks)
{
    /// <summary>No effect needs more than this of either.</summary>
    const int ItemsOfAnEffect = 4, BytesOfAnEffect = 8192;
    const int Alignment = 8;

    Matrix4x4 camera;
    int count, used;

    public bool HasRoom => count + ItemsOfAnEffect <= Blocks.EffectItemCount && used + BytesOfAnEffect <= Blocks.EffectDataSize;

    public EffectUpdateParam Frame => new() { count = count, items = (nint)blocks.EffectItems, camera = Seen(Matrix4x4.Identity) };

    public static Array32<byte> Name(ReadOnlySpan<byte> text)
    {
        Array32<byte> name = default;
        text.CopyTo(name);
        return name;
    }

    public static ModelInfo Model(DrawType type, ReadOnlySpan<byte> name) => new() { type = type, name = Name(name) };

    public void Begin(in Matrix4x4 view) => (camera, count, used) = (view, 0, 0);

    /// <summary>A placement in the world as the camera sees it.</summary>
    public Array12<float> Seen(in Matrix4x4 placement) => Rows(placement * camera);

    /// <summary>The placement of a sprite, which faces the camera.</summary>
    public Array12<float> Facing(Vector3 position, float size) =>
        Rows(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(Vector3.Transform(position, camera)));

    /// <summary>Room that stays good until the next frame begins.</summary>
    public T* Take<T>(int length) where T : unmanaged
    {
        var start = blocks.EffectData + used;
        used += (length * sizeof(T) + Alignment - 1) / Alignment * Alignment;
        return (T*)start;
    }

    public nint Keep<T>(in T value) where T : unmanaged
    {
        var copy = Take<T>(1);
        *copy = value;
        return (nint)copy;
    }

    /// <summary>Later parts of an effect are drawn over earlier ones.</summary>
    public void Add<T>(int slot, ProgId program, in T model, in EffectDrawing drawing, ushort part = 0) where T : unmanaged =>
        blocks.EffectItems[count++] = new EffectUpdateItem
        {
            particleNo = slot, pdataNo = part, progId = program, pmng = (nint)(blocks.Effects + slot),
            modelInfoPtr = Keep(model), drawEnvPtr = Keep(drawing),
        };

    public void AddSprite(int slot, ReadOnlySpan<byte> shape, Vector3 position, float size, in EffectDrawing drawing, ushort part = 0)
    {
        var sprite = new ShapeInfo
        {
            header = Model(DrawType.SHAPE, shape),
            count = 1,
            numbers = Keep(0),
            matrices = Keep(Facing(position, size)),
        };
        Add(slot, ProgId.progDrawShape, sprite, drawing, part);
    }

    public void AddModel(int slot, ProgId program, ReadOnlySpan<byte> name, Vector3 position, float size, in EffectDrawing drawing,
        ushort part = 0)
    {
        var placement = Seen(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(position));
        Add(slot, program, new AnyModelInfo { header = Model(DrawType.ANYMODEL, name), count = 1, matrices = Keep(placement) },
            drawing, part);
    }

    /// <summary>It shines on bodies and map, as strongly as its alpha says.</summary>
    public void AddLight(int slot, Vector3 position, float range, uint colour)
    {
        var light = new LightInfo { header = Model(DrawType.LIGHT, []), m_pos = position, m_radius = range, m_color = colour };
        light.m_enable[0] = light.m_enable[1] = 1;
        Add(slot, ProgId.progLight, light, new EffectDrawing());
    }

    public void AddProgram(int slot, ProgId program, ReadOnlySpan<byte> name, nint control, nint more, in EffectDrawing drawing) =>
        Add(slot, program,
            new CtrlParamInfo { header = Model(DrawType.CTRL_PARAM, name), ctrlDataPtr = control, additionalParam = more }, drawing);

    /// <summary>The three rows of four by which the client knows a matrix.</summary>
    static Array12<float> Rows(in Matrix4x4 matrix)
    {
        Array12<float> rows = default;
        for (var i = 0; i < 12; i++) rows[i] = matrix[i % 4, i / 4];
        return rows;
    }
}
