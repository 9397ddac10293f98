/*
 * Turns managed calls into calls on the effects runtime's table of native entries. The constructor
 * binds the table through Find, and each member then goes through With, which throws if the wanted
 * entry is missing. In between, booleans become integers, arrays and ref arguments are pinned for
 * the length of the call, and native text becomes a string. Handles pass through unchecked: the
 * caller gets one from CreateInstance and gives it up with ReleaseInstance.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Velmor.Boundary;
using Velmor.Boundary.Morx;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>The way into the effects runtime: one member for each of its entries.</summary>
public sealed unsafe class MorxPlugin : MorxPluginInterface
{
    /// <summary>
    /// When true, With skips its check of the single entry.
    /// </summary>
    readonly bool isComplete;
    /// <summary>
    /// Not readonly, because Bind fills it in place through a ref.
    /// </summary>
    MorxEntries entries;

    /// <summary>
    /// The result is kept rather than acted on, so a library that lacks some entries can still be
    /// used for the others.
    /// </summary>
    public MorxPlugin() => isComplete = EntryTable<MorxEntries>.Bind(ref entries, Find);

    /// <summary>Whether the program has an effects runtime at all.</summary>
    public static bool IsPresent => Find(nameof(MorxEntries.Initialize)) != 0;

    /// <summary>
    /// The name given to With must be that of the entry called after it, as here. With another name
    /// the check would look at the wrong entry.
    /// </summary>
    public nint GetRenderingCallback() => With(nameof(entries.GetRenderingCallback)).GetRenderingCallback();

    public InitializeErrorCode Initialize(uint fileLoadCountPerOneFrame, uint maxFileCount, uint maxInstanceCount, uint unitMemorySize,
        uint temporaryMemorySize, uint drawCommandMemorySize, uint vertexBufferSize, byte[]? shaderBinary, bool isTextureSharing, bool
        isMultithreadUpdate, bool isReversedZBuffer, bool isAutoViewCullingOn, float autoViewCullingSize, bool isAutoDistanceClipEnable,
        float autoViewDistanceClipDistance, bool isEnableCommunicator)
    {
        // Pinning a null or empty array gives a null pointer, so a missing shader arrives as null
        // with length 0.
        fixed (byte* shaderBinaryAt = shaderBinary)
            return With(nameof(entries.Initialize)).Initialize(fileLoadCountPerOneFrame, maxFileCount, maxInstanceCount, unitMemorySize,
                temporaryMemorySize, drawCommandMemorySize, vertexBufferSize, shaderBinaryAt, shaderBinary?.Length ?? 0,
                Bit(isTextureSharing), Bit(isMultithreadUpdate), Bit(isReversedZBuffer), Bit(isAutoViewCullingOn), autoViewCullingSize,
                Bit(isAutoDistanceClipEnable), autoViewDistanceClipDistance, Bit(isEnableCommunicator));
    }

    public void Uninitialize() => With(nameof(entries.Uninitialize)).Uninitialize();
    public bool IsTryRendering(int drawLayerFlags, int cullingMask, bool isProjectionMapping) =>
        With(nameof(entries.IsTryRendering)).IsTryRendering(drawLayerFlags, cullingMask, Bit(isProjectionMapping)) != 0;
    public void ForceUpdate() => With(nameof(entries.ForceUpdate)).ForceUpdate();
    /// <summary>
    /// Text copies the characters into a managed string, so the result does not depend on the
    /// native memory afterwards.
    /// </summary>
    public string GetVersionString() => Text(With(nameof(entries.GetVersionString)).GetVersionString());
    public void SetLowSpecMode(bool isOn) => With(nameof(entries.SetLowSpecMode)).SetLowSpecMode(Bit(isOn));
    public bool GetLowSpecMode() => With(nameof(entries.GetLowSpecMode)).GetLowSpecMode() != 0;
    /// <summary>
    /// The entry has another name than this member; an error message would show the entry's name.
    /// </summary>
    public uint GetResourceLoadingCount() => With(nameof(entries.GetResourceLoaderQueueCount)).GetResourceLoaderQueueCount();
    public void SetDistanceFadeEnable(bool isOn) => With(nameof(entries.SetDistanceFadeEnable)).SetDistanceFadeEnable(Bit(isOn));
    public bool GetDistanceFadeEnable() => With(nameof(entries.GetDistanceFadeEnable)).GetDistanceFadeEnable() != 0;
    public void SetGroundHeight(float height) => With(nameof(entries.SetGroundHeight)).SetGroundHeight(height);
    public void SetZSortEnable(int layer, bool isEnabled) => With(nameof(entries.SetZSortEnable)).SetZSortEnable(layer, Bit(isEnabled));
    /// <summary>
    /// The parameter is this method's own copy on the stack, so its address can be taken without
    /// pinning. It is valid only during the call.
    /// </summary>
    public void SetDrawParameter(int cameraID, DRAWPARAMETER parameter) =>
        With(nameof(entries.SetDrawParameter)).SetDrawParameter(cameraID, &parameter);
    public void Update(float deltaTime, Matrix4x4 cameraMatrix) => With(nameof(entries.Update)).Update(deltaTime, &cameraMatrix);

    public nint CreateInstance(byte[] fileName, byte[]? bytesData, int instanceID, int uniqueParam, nint[]? textureInfo, bool
        isSharedResource)
    {
        // The name goes over without a length, so the caller must end it with a zero byte, as
        // GetNameUTF8 does. The file and the textures carry their lengths, and null becomes a null
        // pointer with length 0; BeginLoad passes a null file that way to ask for a shared
        // resource.
        fixed (byte* fileNameAt = fileName)
        fixed (byte* bytesDataAt = bytesData)
        fixed (nint* textureInfoAt = textureInfo)
            return With(nameof(entries.Instance_Create)).Instance_Create(fileNameAt, bytesDataAt, bytesData?.Length ?? 0, instanceID,
                uniqueParam, textureInfoAt, textureInfo?.Length ?? 0, Bit(isSharedResource));
    }

    /// <summary>
    /// The handle must not be used after this. Unload therefore sets its own to zero straight away.
    /// </summary>
    public void ReleaseInstance(nint handle) => With(nameof(entries.Instance_Delete)).Instance_Delete(handle);
    public uint GetSystemMemory(nint handle) => With(nameof(entries.Instance_GetSystemMemory)).Instance_GetSystemMemory(handle);
    public uint GetVideoMemory(nint handle) => With(nameof(entries.Instance_GetVideoMemory)).Instance_GetVideoMemory(handle);
    /// <summary>
    /// Asked by IsLoaded while a load is under way; this answer is what ends the loading state.
    /// </summary>
    public eFileStatus GetStatus(nint handle) => With(nameof(entries.Instance_GetStatus)).Instance_GetStatus(handle);
    public void Play(nint handle, int startFrame) => With(nameof(entries.Instance_Play)).Instance_Play(handle, startFrame);
    public void Stop(nint handle) => With(nameof(entries.Instance_Stop)).Instance_Stop(handle);
    public void Pause(nint handle) => With(nameof(entries.Instance_Pause)).Instance_Pause(handle);
    /// <summary>
    /// Gives the runtime's own state, not a boolean. RuntimePlays takes anything but None as
    /// playing.
    /// </summary>
    public PlayingStatus IsPlaying(nint handle) => With(nameof(entries.Instance_IsPlaying)).Instance_IsPlaying(handle);
    public void SetUpdateStopAtHide(nint handle, bool isOn) =>
        With(nameof(entries.Instance_SetUpdateStopAtHide)).Instance_SetUpdateStopAtHide(handle, Bit(isOn));
    public void SetViewCullingBoundingSphere(nint handle, bool isViewCulling, float radius) =>
        With(nameof(entries.Instance_SetViewCullingBoundingSphere)).Instance_SetViewCullingBoundingSphere(handle, Bit(isViewCulling),
            radius);
    public void SetCullingMask(nint handle, int layer) =>
        With(nameof(entries.Instance_SetCullingMask)).Instance_SetCullingMask(handle, layer);
    /// <summary>
    /// The entry takes a plain integer, so the enum's numeric values are part of what the runtime
    /// receives.
    /// </summary>
    public void SetDrawLayer(nint handle, eDrawLayer layer) =>
        With(nameof(entries.Instance_SetDrawLayer)).Instance_SetDrawLayer(handle, (int)layer);
    public void SetDrawPriority(nint handle, int priority) =>
        With(nameof(entries.Instance_SetDrawPriority)).Instance_SetDrawPriority(handle, priority);
    public void SetDepthBiasOffset(nint handle, float offset) =>
        With(nameof(entries.Instance_SetDepthBiasOffset)).Instance_SetDepthBiasOffset(handle, offset);
    public void SetDepthBiasScale(nint handle, float scale) =>
        With(nameof(entries.Instance_SetDepthBiasScale)).Instance_SetDepthBiasScale(handle, scale);
    public void SetFogInfluence(nint handle, float influence) =>
        With(nameof(entries.Instance_SetFogInfluence)).Instance_SetFogInfluence(handle, influence);
    /// <summary>
    /// False means refused. SendTriggers then keeps its queue and tries again at the next late
    /// update.
    /// </summary>
    public bool KickTrigger(nint handle, int trigger) =>
        With(nameof(entries.Instance_KickTrigger)).Instance_KickTrigger(handle, trigger) != 0;
    public void FrameSkip(nint handle, int frame) => With(nameof(entries.Instance_FrameSkip)).Instance_FrameSkip(handle, frame);

    public void SetLabelTexture(nint handle, string label, Texture texture, int mipCount)
    {
        // The added zero byte marks the end, since no length is passed: a label of three ASCII
        // letters becomes four bytes. The array is pinned only until the call returns.
        fixed (byte* text = Encoding.UTF8.GetBytes(label + '\0'))
            With(nameof(entries.Instance_SetLabelTexture)).Instance_SetLabelTexture(handle, text,
                DrawingSystem.Of(Current.World).Device.HandleOf(texture), mipCount);
    }

    public void SetShow(nint handle, int index, bool isShow) =>
        With(nameof(entries.Instance_SetShow)).Instance_SetShow(handle, index, Bit(isShow));
    /// <summary>
    /// The three flags tell which axes have a negative scale. SendWorldMatrix takes them from the
    /// object's scale, and they are all false in the modes that ignore it.
    /// </summary>
    public void SetTransform(nint handle, Matrix4x4 worldMatrix, bool isMinusScaleX, bool isMinusScaleY, bool isMinusScaleZ) =>
        With(nameof(entries.Instance_SetTransform)).Instance_SetTransform(handle, &worldMatrix, Bit(isMinusScaleX), Bit(isMinusScaleY),
            Bit(isMinusScaleZ));

    public void SetBinderAttachPointTransform(nint handle, BinderAttachPoint kind, byte[] name, Matrix4x4 worldMatrix)
    {
        // Needs a zero-ended name as well; BindPoint.NameUTF8 supplies one.
        fixed (byte* nameAt = name)
            With(nameof(entries.Instance_SetBinderAttachPointTransform)).Instance_SetBinderAttachPointTransform(handle, kind, nameAt,
                &worldMatrix);
    }

    public void SetTargetTransform(nint handle, Matrix4x4 worldMatrix) =>
        With(nameof(entries.Instance_SetTargetTransform)).Instance_SetTargetTransform(handle, &worldMatrix);
    public void SetColor(nint handle, float r, float g, float b, float a) =>
        With(nameof(entries.Instance_SetColor)).Instance_SetColor(handle, r, g, b, a);
    public void SetSpeed(nint handle, float speed) => With(nameof(entries.Instance_SetSpeed)).Instance_SetSpeed(handle, speed);
    public void SetFogParameters(int type, float density, float startDistance, float endDistance, float r, float g, float b) =>
        With(nameof(entries.SetFogParameters)).SetFogParameters(type, density, startDistance, endDistance, r, g, b);

    public bool GetBoundingSphere(nint handle, ref BOUNDINGSPHERE sphere)
    {
        // A ref may point into an object on the managed heap, which the collector could move, so
        // it is pinned while the runtime has the address. The other ref arguments below are pinned
        // for the same reason.
        fixed (BOUNDINGSPHERE* at = &sphere)
            return With(nameof(entries.Instance_GetBoundingSphere)).Instance_GetBoundingSphere(handle, at) != 0;
    }

    public void GetMemoryInfo(ref MemoryInfo info)
    {
        fixed (MemoryInfo* at = &info)
            With(nameof(entries.GetMemoryInfo)).GetMemoryInfo(at);
    }

    public void EnableQuendCollision(bool isOn) => With(nameof(entries.EnableQuendCollision)).EnableQuendCollision(Bit(isOn));

    /// <summary>
    /// Hands the runtime's result back as it is. EndCollisionData takes a value of this type as its
    /// token, together with the hit and the data.
    /// </summary>
    public nint GetCollisionData(ref COLLISIONDATA data)
    {
        fixed (COLLISIONDATA* at = &data)
            return With(nameof(entries.GetCollisionData)).GetCollisionData(at);
    }

    public void EndCollisionData(nint token, bool isHit, ref COLLISIONDATA data)
    {
        // The data goes over by address here too, so the caller's struct must hold its final
        // values before the call.
        fixed (COLLISIONDATA* at = &data)
            With(nameof(entries.EndCollisionData)).EndCollisionData(token, Bit(isHit), at);
    }

    public void EnableSoundCallback(bool isOn) => With(nameof(entries.EnableSoundCallback)).EnableSoundCallback(Bit(isOn));

    public nint GetSoundData(ref SOUNDDATA data)
    {
        fixed (SOUNDDATA* at = &data)
            return With(nameof(entries.GetSoundData)).GetSoundData(at);
    }

    public void EndSoundData(nint token) => With(nameof(entries.EndSoundData)).EndSoundData(token);
    /// <summary>
    /// Uses the entry EnableEventCallback, though the matching data entries below have Clip in
    /// their names.
    /// </summary>
    public void EnableClipEventCallback(bool isOn) => With(nameof(entries.EnableEventCallback)).EnableEventCallback(Bit(isOn));

    public nint GetClipEventData(ref CLIPEVENTDATA data)
    {
        fixed (CLIPEVENTDATA* at = &data)
            return With(nameof(entries.GetClipEventData)).GetClipEventData(at);
    }

    public void EndClipEventData(nint token) => With(nameof(entries.EndClipEventData)).EndClipEventData(token);
    public void EnablePositionNotificationCallback(bool isOn) =>
        With(nameof(entries.EnablePositionNotificationCallback)).EnablePositionNotificationCallback(Bit(isOn));

    public nint GetPositionNotificationData(ref POSITIONNOTIFICATION_DATA data)
    {
        fixed (POSITIONNOTIFICATION_DATA* at = &data)
            return With(nameof(entries.GetPositionNotificationData)).GetPositionNotificationData(at);
    }

    public void EndPositionNotificationData(nint token) =>
        With(nameof(entries.EndPositionNotificationData)).EndPositionNotificationData(token);
    public string GetProfileString() => Text(With(nameof(entries.GetProfileString)).GetProfileString());
    public void ResetProfilingMaxMemory() => With(nameof(entries.ResetProfilingMaxMemory)).ResetProfilingMaxMemory();

    /// <summary>
    /// Puts the library's prefix before the bare entry name. IsPresent takes zero from here as not
    /// found. The bare names are those of fields in MorxEntries, so renaming such a field changes
    /// what is looked up.
    /// </summary>
    static nint Find(string name) => Run.Current.Get<NativeLibraries>().Find(MorxEntries.Library, MorxEntries.Prefix + name);

    /// <summary>
    /// The entries take their flags as integers of 0 or 1.
    /// </summary>
    static int Bit(bool value) => value ? 1 : 0;

    /// <summary>
    /// Reads up to the first zero byte. A null pointer gives an empty string, so callers never get
    /// null.
    /// </summary>
    static string Text(byte* text) => Marshal.PtrToStringUTF8((nint)text) ?? "";

    /// <summary>
    /// Returns a reference, so the table is not copied on each call, and readonly keeps callers
    /// from changing it.
    /// </summary>
    ref readonly MorxEntries With(string name)
    {
        // A missing entry is zero in the table, and calling through it would bring down the
        // process. The check turns that into an exception that names the entry, raised only when
        // the entry is first needed.
        if (isComplete || EntryTable<MorxEntries>.Find(entries, name) != 0) return ref entries;
        throw new NotSupportedException($"The library {MorxEntries.Library} has no entry {MorxEntries.Prefix}{name}.");
    }
}
