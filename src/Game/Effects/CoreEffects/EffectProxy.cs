/*
 * Reads the core's parameter blocks through raw pointers and passes them on to the renderer, the
 * runtime or both. EffectAdd parses the record and lets Choose pick the back ends. EffectUpdate
 * then drives the renderer's effects each time the core calls it, and EffectDelete ends them by
 * particle number. The loading and shape callbacks supply the renderer's data or fill buffers that
 * the core provides, and most do nothing without a renderer.
 */
using System.Runtime.CompilerServices;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;

namespace Velmor.Game.Effects;

/// <summary>The core's callbacks for effects, and the records by which the client reads them.</summary>
public static unsafe partial class EffectProxy
{
    public const int SJIS_32BYTE_MAX_LENGTH = 32;

    const int ShortNameLength = 16, MostTextures = 8;

    /// <summary>Who shows an effect. One that the renderer hides still moves its nodes, which the runtime's effect follows.</summary>
    [Flags]
    internal enum BackEnds
    {
        None = 0,
        Runtime = 1,
        Renderer = 2,
        HiddenRenderer = 4,
    }

    /// <summary>
    /// Returns the number of bytes written to the core's buffer, or 0 when there is no renderer, no
    /// such binary or too little room. A binary of exactly max bytes is refused too: with max 1024
    /// the largest accepted has 1023.
    /// </summary>
    public static int LoadBinary(nint ptr)
    {
        var param = (LoadBinaryParam*)ptr;
        if (Velin.Instance is not { } renderer) return 0;
        if (renderer.GetEffectBinary(ConvertUtils.SJISStringToUnicode(param->name)) is not { } bytes
            || bytes.Length >= param->max)
            return 0;
        bytes.CopyTo(new Span<byte>((void*)param->buf, param->max));
        renderer.UnloadBinaryAsset();
        return bytes.Length;
    }

    /// <summary>
    /// Returns how many exceptions to the default status were written. The two output pointers are
    /// independent: a zero list pointer still lets the default be stored, and the result is then 0.
    /// </summary>
    public static int EffectGetEnableStatus(nint ptr)
    {
        var param = (EffectEnableStatusGet*)ptr;
        if (Velin.Instance is not { } renderer) return 0;
        if (param->defaultEnablePtr != 0) *(bool*)param->defaultEnablePtr = renderer.defaultStatus == Velin.EffectEnableStatus.ENABLE;
        if (param->ignoreListBufferPtr == 0) return 0;

        // The outer Max turns a negative limit into 0.
        var count = Math.Max(Math.Min(renderer.ignoreDefaultStatusIds.Count, param->ignoreListMax), 0);
        var pairs = (int*)param->ignoreListBufferPtr;
        for (var i = 0; i < count; i++)
        {
            // Each exception takes two ints, so entry 1 fills places 2 and 3, and the buffer needs
            // room for twice the count.
            pairs[2 * i] = renderer.ignoreDefaultStatusIds[i].pdtId;
            pairs[2 * i + 1] = renderer.ignoreDefaultStatusIds[i].fpNo;
        }
        return count;
    }

    public static void EffectSetTextureFormat(nint ptr)
    {
        var param = (TextureFormatParam*)ptr;
        Velin.Instance?.SetTextureFormat(EffectNames.Of(param->name), (Velin.TextureFormatQARN)param->format);
    }

    public static void EffectSetShape(nint ptr)
    {
        var param = (ShapeParam*)ptr;
        // Names beyond the eighth are ignored.
        var textures = new string[Math.Min(param->textureCount, MostTextures)];
        for (var i = 0; i < textures.Length; i++) textures[i] = MarshalPtrToString32ByteSjis(param->textureNames[i], 0);
        Velin.Instance?.SetShapeData(
            EffectNames.Of(param->name), textures, Copy(param->displayList, param->displayListSize), Copy(param->shape, param->shapeSize));

        // Copies the bytes, so the renderer gets arrays of its own instead of pointers into the
        // core's memory; size 0 gives null, not an empty array.
        static byte[]? Copy(nint bytes, uint size) => size > 0 ? new ReadOnlySpan<byte>((void*)bytes, (int)size).ToArray() : null;
    }

    public static void EffectSetModelTexture(nint ptr)
    {
        var param = (ModelTextureParam*)ptr;
        Velin.Instance?.SetModelTexture(EffectNames.Of(param->modelName), EffectNames.Of(param->textureName));
    }

    public static void EffectAdd(nint ptr)
    {
        var param = (EffectAddParam*)ptr;
        var record = new progMngSt();
        // The Velin type leaves the record unparsed, which works because its row in Choose looks
        // at the type alone.
        if (OrvelEngine.EffectType != EffectType.Velin) record.ParseFrom(param->manager);

        // For type Flurrin and data 1, number 66 gives the runtime with a hidden renderer effect,
        // 9 the renderer alone, and 70 falls through to the runtime alone.
        var backEnds = Choose(OrvelEngine.EffectType, record.m_pdtID, record.m_fpno);
        if ((backEnds & BackEnds.Runtime) != 0) EffectAdd(record, param->particleNo);
        // Goes on only when one of the two renderer flags is set.
        if (backEnds is BackEnds.None or BackEnds.Runtime) return;

        var effect = Velin.Instance?.AddEffect(EffectNames.Of(param->name), param->particleNo, record is { m_pdtID: 1, m_fpno: 9 });
        if (effect is null || (backEnds & BackEnds.HiddenRenderer) == 0) return;
        // Switches off the root node but leaves the effect with the renderer, and gives it the
        // record.
        effect.rootNodrel?.Active = false;
        effect.progMngSt = record;
    }

    /// <summary>The runtime's effect of the same number ends by its own watch of the core's record.</summary>
    public static void EffectDelete(int particleNo) => Velin.Instance?.DeleteEffect(particleNo);

    public static void EffectUpdate(nint ptr)
    {
        var frame = (EffectUpdateParam*)ptr;
        if (Velin.Instance is { } renderer)
        {
            // The renderer gets the camera as a byte offset from ptr, so it is worked out from the
            // field's address.
            renderer.SetCameraMatrix(ptr, (int)((nint)Unsafe.AsPointer(ref frame->camera) - ptr));
            renderer.CalcFullScreenBillboardTransform();
            // The order matters: flags are cleared, the listed items are updated, and whatever was
            // not updated is hidden afterwards.
            renderer.ClearUpdateFlags();
            // Each call returns the offset at which the next item begins, so the items have to be
            // read in order.
            for (int i = 0, offset = 0; i < frame->count; i++) offset = renderer.UpdateEffectOneItem(frame->items, offset);
            renderer.HideNoneUpdatedObjects();
        }
        // Runs on every update, with or without a renderer.
        ScreenBreakCanvas.CoolDown();
    }

    /// <summary>
    /// The offset counts bytes, and the span covers all 32 from there, so that much memory must be
    /// readable even for a shorter name.
    /// </summary>
    public static string MarshalPtrToString32ByteSjis(nint pointer, int offset) =>
        EffectNames.Of(new ReadOnlySpan<byte>((void*)(pointer + offset), SJIS_32BYTE_MAX_LENGTH));

    public static string MarshalPtrToString16ByteSjis(nint pointer, int offset) =>
        EffectNames.Of(new ReadOnlySpan<byte>((void*)(pointer + offset), ShortNameLength));

    /// <summary>The first row that fits holds.</summary>
    internal static BackEnds Choose(EffectType type, short data, short number) => (type, data, number) switch
    {
        (EffectType.Velin, _, _) => BackEnds.Renderer,
        (EffectType.Field_Flurrin_Battle_Velin, 0, _) => BackEnds.Runtime,
        (EffectType.Field_Flurrin_Battle_Velin, _, _) => BackEnds.Renderer,
        (not (EffectType.Flurrin or EffectType.All), _, _) => BackEnds.None,
        (_, 1, >= 65 and <= 82 and not 70) => BackEnds.Runtime | BackEnds.HiddenRenderer,
        (_, 1, 10 or 11) or (_, 2, 61) => BackEnds.Runtime,
        (_, 1, 9 or >= 29 and <= 32) => BackEnds.Renderer,
        (_, 2, >= 2 and <= 12 or 16 or 111) => BackEnds.Runtime | BackEnds.HiddenRenderer,
        (_, 0, 0 or 3 or 4 or 5 or 20) => BackEnds.Runtime | BackEnds.Renderer,
        (EffectType.All, _, _) => BackEnds.Runtime | BackEnds.Renderer,
        _ => BackEnds.Runtime,
    };
}
