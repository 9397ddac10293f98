/*
 * Answers the calls of the effects runtime with constants, zeros or nothing at all, so that
 * callers need no branches of their own for a machine without it. MorxSystem installs it when the
 * plugin is not present or its start fails. It has no fields, so settings are not remembered:
 * GetLowSpecMode gives false even after SetLowSpecMode(true). The values are chosen so that
 * waiting and polling code comes to an end.
 */
using System.Numerics;
using Velmor.Boundary.Morx;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Stands in where the runtime cannot run: everything loads at once and nothing plays.</summary>
public class MorxPluginNull : MorxPluginInterface
{
    /// <summary>
    /// No callback exists here; MorxSystem.UseNullDevice stores the same 0 without asking.
    /// </summary>
    public nint GetRenderingCallback() => 0;
    /// <summary>
    /// UseNullDevice does not call this. Passed through MorxSystem.Use, however, this class would
    /// count as a successful start, and IsNullDevice would become false.
    /// </summary>
    public InitializeErrorCode Initialize(uint fileLoadCountPerOneFrame, uint maxFileCount, uint maxInstanceCount, uint unitMemorySize,
        uint temporaryMemorySize, uint drawCommandMemorySize, uint vertexBufferSize, byte[]? shaderBinary, bool isTextureSharing, bool
        isMultithreadUpdate, bool isReversedZBuffer, bool isAutoViewCullingOn, float autoViewCullingSize, bool isAutoDistanceClipEnable,
        float autoViewDistanceClipDistance, bool isEnableCommunicator) => InitializeErrorCode.None;
    public void Uninitialize() { }
    /// <summary>
    /// With false, TryRenderingAll tells a camera that there is nothing to draw.
    /// </summary>
    public bool IsTryRendering(int drawLayerFlags, int cullingMask, bool isProjectionMapping) => false;
    public void ForceUpdate() { }
    public string GetVersionString() => "NullDevice";
    public void SetLowSpecMode(bool isOn) { }
    public bool GetLowSpecMode() => false;
    public uint GetResourceLoadingCount() => 0;
    public void SetDistanceFadeEnable(bool isOn) { }
    public bool GetDistanceFadeEnable() => false;
    public void SetGroundHeight(float height) { }
    public void SetZSortEnable(int layer, bool isEnabled) { }
    public void SetDrawParameter(int cameraID, DRAWPARAMETER parameter) { }
    public void Update(float deltaTime, Matrix4x4 cameraMatrix) { }
    /// <summary>
    /// The handle is 0 for all effects, so handles cannot tell instances apart here; the methods
    /// that take one ignore it.
    /// </summary>
    public nint CreateInstance(byte[] fileName, byte[]? bytesData, int instanceID, int uniqueParam, nint[]? textureInfo, bool
        isSharedResource) => 0;
    public void ReleaseInstance(nint handle) { }
    /// <summary>
    /// This is the largest uint, 4294967295, and not a measured size; adding to it in uint
    /// arithmetic would wrap round.
    /// </summary>
    public uint GetSystemMemory(nint handle) => uint.MaxValue;
    public uint GetVideoMemory(nint handle) => uint.MaxValue;
    /// <summary>
    /// Loaded is given even for handle 0 and for files that do not exist, so code that waits for
    /// this status goes on at once.
    /// </summary>
    public eFileStatus GetStatus(nint handle) => eFileStatus.Loaded;
    public void Play(nint handle, int startFrame) { }
    public void Stop(nint handle) { }
    public void Pause(nint handle) { }
    /// <summary>
    /// None is given right after Play too, so an effect never appears to be running.
    /// </summary>
    public PlayingStatus IsPlaying(nint handle) => PlayingStatus.None;
    public void SetUpdateStopAtHide(nint handle, bool isOn) { }
    public void SetViewCullingBoundingSphere(nint handle, bool isViewCulling, float radius) { }
    public void SetCullingMask(nint handle, int layer) { }
    public void SetDrawLayer(nint handle, eDrawLayer layer) { }
    public void SetDrawPriority(nint handle, int priority) { }
    public void SetDepthBiasOffset(nint handle, float offset) { }
    public void SetDepthBiasScale(nint handle, float scale) { }
    public void SetFogInfluence(nint handle, float influence) { }
    /// <summary>
    /// The trigger is reported as accepted although nothing happens, unlike the other bool answers
    /// here, which are false.
    /// </summary>
    public bool KickTrigger(nint handle, int trigger) => true;
    public void FrameSkip(nint handle, int frame) { }
    public void SetLabelTexture(nint handle, string label, Texture texture, int mipCount) { }
    public void SetShow(nint handle, int index, bool isShow) { }
    public void SetTransform(nint handle, Matrix4x4 worldMatrix, bool isMinusScaleX, bool isMinusScaleY, bool isMinusScaleZ) { }
    public void SetBinderAttachPointTransform(nint handle, BinderAttachPoint kind, byte[] name, Matrix4x4 worldMatrix) { }
    public void SetTargetTransform(nint handle, Matrix4x4 worldMatrix) { }
    public void SetColor(nint handle, float r, float g, float b, float a) { }
    public void SetSpeed(nint handle, float speed) { }
    public void SetFogParameters(int type, float density, float startDistance, float endDistance, float r, float g, float b) { }
    /// <summary>
    /// The sphere is left as the caller passed it, so its contents mean nothing after this false.
    /// </summary>
    public bool GetBoundingSphere(nint handle, ref BOUNDINGSPHERE sphere) => false;
    /// <summary>
    /// Both fields are overwritten, so old figures in the caller's record do not survive.
    /// </summary>
    public void GetMemoryInfo(ref MemoryInfo info) => (info.Count, info.Size) = (0, 0);
    public void EnableQuendCollision(bool isOn) { }
    /// <summary>
    /// Zero ends the loop in ExecuteCallbackEvent before its first turn, so no handler runs and no
    /// End call follows; the other three queues do the same.
    /// </summary>
    public nint GetCollisionData(ref COLLISIONDATA data) => 0;
    public void EndCollisionData(nint token, bool isHit, ref COLLISIONDATA data) { }
    public void EnableSoundCallback(bool isOn) { }
    public nint GetSoundData(ref SOUNDDATA data) => 0;
    public void EndSoundData(nint token) { }
    public void EnableClipEventCallback(bool isOn) { }
    public nint GetClipEventData(ref CLIPEVENTDATA data) => 0;
    public void EndClipEventData(nint token) { }
    public void EnablePositionNotificationCallback(bool isOn) { }
    public nint GetPositionNotificationData(ref POSITIONNOTIFICATION_DATA data) => 0;
    public void EndPositionNotificationData(nint token) { }
    public string GetProfileString() => "------";
    public void ResetProfilingMaxMemory() { }
}
