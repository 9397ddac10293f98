/*
 * Lets an unmanaged client create, steer and place effect instances through function pointers that
 * Fill puts into the table. Each entry turns its raw arguments into managed values and hands them
 * to Border with a static lambda, which captures nothing, so whatever it needs travels in the
 * asked argument. Border finds the instance by its handle; for a dead one the work is skipped and
 * a neutral answer returned. Arguments are read before Border's try begins, so a matrix pointer
 * has to be readable even when the handle is dead.
 */
using System.Runtime.InteropServices;
using static Velmor.Morx.Border;

namespace Velmor.Morx;

/// <summary>The life of an instance, and how it is placed and drawn.</summary>
static unsafe class InstanceEntries
{
    /// <summary>
    /// Methods marked UnmanagedCallersOnly cannot be called from managed code, only through these
    /// addresses. Entries with the same signature, such as the depth bias offset and scale, could
    /// be swapped here without a compile error.
    /// </summary>
    public static void Fill(ref MorxEntries entries)
    {
        entries.Instance_Create = &Instance_Create;
        entries.Instance_Delete = &Instance_Delete;
        entries.Instance_GetSystemMemory = &Instance_GetSystemMemory;
        entries.Instance_GetVideoMemory = &Instance_GetVideoMemory;
        entries.Instance_GetStatus = &Instance_GetStatus;
        entries.Instance_Play = &Instance_Play;
        entries.Instance_Stop = &Instance_Stop;
        entries.Instance_Pause = &Instance_Pause;
        entries.Instance_IsPlaying = &Instance_IsPlaying;
        entries.Instance_KickTrigger = &Instance_KickTrigger;
        entries.Instance_FrameSkip = &Instance_FrameSkip;
        entries.Instance_SetSpeed = &Instance_SetSpeed;
        entries.Instance_SetUpdateStopAtHide = &Instance_SetUpdateStopAtHide;
        entries.Instance_SetViewCullingBoundingSphere = &Instance_SetViewCullingBoundingSphere;
        entries.Instance_GetBoundingSphere = &Instance_GetBoundingSphere;
        entries.Instance_SetCullingMask = &Instance_SetCullingMask;
        entries.Instance_SetDrawLayer = &Instance_SetDrawLayer;
        entries.Instance_SetDrawPriority = &Instance_SetDrawPriority;
        entries.Instance_SetDepthBiasOffset = &Instance_SetDepthBiasOffset;
        entries.Instance_SetDepthBiasScale = &Instance_SetDepthBiasScale;
        entries.Instance_SetFogInfluence = &Instance_SetFogInfluence;
        entries.Instance_SetColor = &Instance_SetColor;
        entries.Instance_SetShow = &Instance_SetShow;
        entries.Instance_SetLabelTexture = &Instance_SetLabelTexture;
        entries.Instance_SetTransform = &Instance_SetTransform;
        entries.Instance_SetTargetTransform = &Instance_SetTargetTransform;
        entries.Instance_SetBinderAttachPointTransform = &Instance_SetBinderAttachPointTransform;
    }

    [UnmanagedCallersOnly]
    static nint Instance_Create(byte* name, byte* data, int length, int id, int param, nint* textures, int textureCount, int isShared)
    {
        // The bytes are copied because FileStore reads a file in a later step, when the caller's
        // memory may be gone. Null stays null, which FileStore.Take answers only from a shared
        // file of that name, while a length of zero or less gives an empty array and so counts as
        // data.
        var bytes = data == null ? null : new ReadOnlySpan<byte>(data, Math.Max(length, 0)).ToArray();
        var held = textures == null ? [] : new ReadOnlySpan<nint>(textures, Math.Max(textureCount, 0)).ToArray();
        // The handle is 0 when there is no runtime or when Create throws.
        return Ask((name: Text(name), bytes, isShared: isShared != 0, caller: new Caller(id, param), held),
            static (runtime, a) => runtime.Create(a.name, a.bytes, a.isShared, a.caller, a.held));
    }

    /// <summary>
    /// Deleting goes through Do with the handle as plain argument, since the runtime, not the
    /// instance, lets go of it.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_Delete(nint handle) => Do(handle, static (runtime, handle) => runtime.Release(handle));

    /// <summary>
    /// A shared file counts in full for each instance that uses it, so adding up the answers of two
    /// such instances counts its bytes twice.
    /// </summary>
    [UnmanagedCallersOnly]
    static uint Instance_GetSystemMemory(nint handle) => (uint)Ask(handle, static instance => instance.File.Bytes + instance.Bytes);

    // All instances share one buffer and one texture.
    [UnmanagedCallersOnly]
    static uint Instance_GetVideoMemory(nint handle) => 0;

    /// <summary>
    /// Empty is named as the neutral answer so that a dead handle differs from a file that is
    /// loading, loaded or in error.
    /// </summary>
    [UnmanagedCallersOnly]
    static eFileStatus Instance_GetStatus(nint handle) => Ask(handle, static instance => instance.File.Status, eFileStatus.Empty);

    /// <summary>
    /// The client counts in frames and the instance in seconds, so the start is converted before it
    /// crosses.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_Play(nint handle, int frame) =>
        On(handle, Runtime.Seconds(frame), static (instance, start) => instance.Play(start));

    /// <summary>
    /// The 0 only fills the argument that On asks for; the lambda ignores it.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_Stop(nint handle) => On(handle, 0, static (instance, _) => instance.Stop());

    [UnmanagedCallersOnly]
    static void Instance_Pause(nint handle) => On(handle, 0, static (instance, _) => instance.TogglePause());

    [UnmanagedCallersOnly]
    static PlayingStatus Instance_IsPlaying(nint handle) => Ask(handle, static instance => instance.Status);

    // A refusal would make the client send the earlier triggers again.
    [UnmanagedCallersOnly]
    static int Instance_KickTrigger(nint handle, int trigger)
    {
        On(handle, trigger, static (instance, trigger) => instance.Kick(trigger));
        return 1;
    }

    /// <summary>
    /// On returns nothing, so the answer is 1 for a dead handle too.
    /// </summary>
    [UnmanagedCallersOnly]
    static int Instance_FrameSkip(nint handle, int frames)
    {
        On(handle, Runtime.Seconds(frames), static (instance, seconds) => instance.Skip(seconds));
        return 1;
    }

    [UnmanagedCallersOnly]
    static void Instance_SetSpeed(nint handle, float speed) => On(handle, speed, static (instance, speed) => instance.Speed = speed);

    [UnmanagedCallersOnly]
    static void Instance_SetUpdateStopAtHide(nint handle, int isOn) =>
        On(handle, isOn != 0, static (instance, isOn) => instance.RestsWhileHidden = isOn);

    /// <summary>
    /// The radius is stored even when culling is switched off, and Instance_GetBoundingSphere still
    /// reports it then. At zero or below, Sight.SphereOf takes the file's radius times the scale
    /// instead: 2 at scale 3 gives 6.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_SetViewCullingBoundingSphere(nint handle, int isOn, float radius) =>
        On(handle, (isOn != 0, radius), static (instance, sphere) => (instance.Look.IsCulled, instance.Look.Radius) = sphere);

    [UnmanagedCallersOnly]
    static int Instance_GetBoundingSphere(nint handle, BOUNDINGSPHERE* sphere)
    {
        // The cast to a nullable makes null the neutral answer. A plain BOUNDINGSPHERE would come
        // back zeroed for a dead handle and pass for a found one. On 0 the caller's sphere is left
        // untouched.
        if (Ask(handle, static instance => (BOUNDINGSPHERE?)Sight.SphereOf(instance)) is not { } found) return 0;
        *sphere = found;
        return 1;
    }

    /// <summary>
    /// Takes the number of a layer, not a mask: Sight shifts 1 by it, so layer 5 is tested against
    /// bit 32 of the camera's mask. A shift uses the low five bits only, so 32 would act like 0.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_SetCullingMask(nint handle, int layer) =>
        On(handle, layer, static (instance, layer) => instance.Look.Layer = layer);

    /// <summary>
    /// Also a number and not a mask. It is the first sort key in Sight.Find, so lower layers come
    /// earlier in the list.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_SetDrawLayer(nint handle, int layer) =>
        On(handle, layer, static (instance, layer) => instance.Look.DrawLayer = layer);

    /// <summary>
    /// Counts only within one draw layer, where the lower priority comes first and outranks
    /// distance.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_SetDrawPriority(nint handle, int priority) =>
        On(handle, priority, static (instance, priority) => instance.Look.Priority = priority);

    [UnmanagedCallersOnly]
    static void Instance_SetDepthBiasOffset(nint handle, float offset) =>
        On(handle, offset, static (instance, offset) => instance.Look.BiasOffset = offset);

    [UnmanagedCallersOnly]
    static void Instance_SetDepthBiasScale(nint handle, float scale) =>
        On(handle, scale, static (instance, scale) => instance.Look.BiasScale = scale);

    [UnmanagedCallersOnly]
    static void Instance_SetFogInfluence(nint handle, float share) =>
        On(handle, share, static (instance, share) => instance.Look.FogInfluence = share);

    [UnmanagedCallersOnly]
    static void Instance_SetColor(nint handle, float r, float g, float b, float a) =>
        On(handle, new Vector4(r, g, b, a), static (instance, color) => instance.Look.Color = color);

    [UnmanagedCallersOnly]
    static void Instance_SetShow(nint handle, int part, int isShown) =>
        On(handle, (part, isShown), static (instance, a) => instance.Look.Show(a.part, a.isShown != 0));

    /// <summary>
    /// The label becomes a managed string, so the caller may free its buffer after the call. A null
    /// label is stored under the empty string.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_SetLabelTexture(nint handle, byte* label, nint texture, int mipCount) =>
        On(handle, (label: Text(label), texture), static (instance, a) => instance.Look.LabelTextures[a.label] = a.texture);

    // Particles have no back, so a mirrored matrix needs no further word.
    [UnmanagedCallersOnly]
    static void Instance_SetTransform(nint handle, Matrix4x4* world, int mirrorsX, int mirrorsY, int mirrorsZ) =>
        On(handle, *world, static (instance, world) => instance.Placement.World = world);

    /// <summary>
    /// The matrix is copied before crossing, so a later change to the caller's memory has no effect
    /// until the next call.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_SetTargetTransform(nint handle, Matrix4x4* world) =>
        On(handle, *world, static (instance, world) => instance.Placement.Target = world);

    /// <summary>
    /// A pointer cannot be a type argument, so the name crosses as nint and becomes a span again in
    /// the lambda. The span reads the caller's memory up to the zero byte without a copy, so the
    /// name must stay in place during the call; a null name gives an empty span.
    /// </summary>
    [UnmanagedCallersOnly]
    static void Instance_SetBinderAttachPointTransform(nint handle, BinderAttachPoint kind, byte* name, Matrix4x4* world) =>
        On(handle, (kind, name: (nint)name, world: *world), static (instance, a) =>
            instance.Placement.SetPoint(a.kind, MemoryMarshal.CreateReadOnlySpanFromNullTerminated((byte*)a.name), a.world));
}
