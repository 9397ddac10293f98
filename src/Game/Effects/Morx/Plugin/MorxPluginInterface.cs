/*
 * The boundary between MorxSystem and whatever plays the effects, so that a working runtime and
 * MorxPluginNull can take each other's place. Initialize comes first, and MorxSystem keeps the
 * runtime only if the result is None; Uninitialize ends it. CreateInstance gives the handle that
 * the calls on a single effect take. Requests from effects are polled, not pushed: a Get...Data
 * call yields a record with a token, and the End...Data call of the same kind hands that token
 * back.
 */
using System.Numerics;
using Velmor.Boundary.Morx;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>All that the client asks of the effects runtime.</summary>
public interface MorxPluginInterface
{
    /// <summary>
    /// MorxSystem asks for this after Initialize has succeeded, and hands the pointer to the
    /// drawing device with each camera's event id.
    /// </summary>
    nint GetRenderingCallback();
    /// <summary>
    /// A result other than None makes MorxSystem drop this runtime for the null one. The shader
    /// bytes are null when the bundle has no such file.
    /// </summary>
    InitializeErrorCode Initialize(uint fileLoadCountPerOneFrame, uint maxFileCount, uint maxInstanceCount, uint unitMemorySize, uint
        temporaryMemorySize, uint drawCommandMemorySize, uint vertexBufferSize, byte[]? shaderBinary, bool isTextureSharing, bool
        isMultithreadUpdate, bool isReversedZBuffer, bool isAutoViewCullingOn, float autoViewCullingSize, bool isAutoDistanceClipEnable,
        float autoViewDistanceClipDistance, bool isEnableCommunicator);
    void Uninitialize();
    bool IsTryRendering(int drawLayerFlags, int cullingMask, bool isProjectionMapping);
    void ForceUpdate();
    string GetVersionString();
    void SetLowSpecMode(bool isOn);
    bool GetLowSpecMode();
    uint GetResourceLoadingCount();
    void SetDistanceFadeEnable(bool isOn);
    bool GetDistanceFadeEnable();
    void SetGroundHeight(float height);
    void SetZSortEnable(int layer, bool isEnabled);
    /// <summary>
    /// The id has to be the one with which the plugin event is raised afterwards, as it is the only
    /// link between that event and these parameters.
    /// </summary>
    void SetDrawParameter(int cameraID, DRAWPARAMETER parameter);
    void Update(float deltaTime, Matrix4x4 cameraMatrix);
    nint CreateInstance(byte[] fileName, byte[]? bytesData, int instanceID, int uniqueParam, nint[]? textureInfo, bool isSharedResource);
    void ReleaseInstance(nint handle);
    uint GetSystemMemory(nint handle);
    uint GetVideoMemory(nint handle);
    eFileStatus GetStatus(nint handle);
    void Play(nint handle, int startFrame);
    void Stop(nint handle);
    void Pause(nint handle);
    PlayingStatus IsPlaying(nint handle);
    void SetUpdateStopAtHide(nint handle, bool isOn);
    void SetViewCullingBoundingSphere(nint handle, bool isViewCulling, float radius);
    void SetCullingMask(nint handle, int layer);
    void SetDrawLayer(nint handle, eDrawLayer layer);
    void SetDrawPriority(nint handle, int priority);
    void SetDepthBiasOffset(nint handle, float offset);
    void SetDepthBiasScale(nint handle, float scale);
    void SetFogInfluence(nint handle, float influence);
    bool KickTrigger(nint handle, int trigger);
    void FrameSkip(nint handle, int frame);
    void SetLabelTexture(nint handle, string label, Texture texture, int mipCount);
    void SetShow(nint handle, int index, bool isShow);
    void SetTransform(nint handle, Matrix4x4 worldMatrix, bool isMinusScaleX, bool isMinusScaleY, bool isMinusScaleZ);
    void SetBinderAttachPointTransform(nint handle, BinderAttachPoint kind, byte[] name, Matrix4x4 worldMatrix);
    void SetTargetTransform(nint handle, Matrix4x4 worldMatrix);
    void SetColor(nint handle, float r, float g, float b, float a);
    void SetSpeed(nint handle, float speed);
    void SetFogParameters(int type, float density, float startDistance, float endDistance, float r, float g, float b);
    bool GetBoundingSphere(nint handle, ref BOUNDINGSPHERE sphere);
    void GetMemoryInfo(ref MemoryInfo info);
    void EnableQuendCollision(bool isOn);
    /// <summary>
    /// Zero means that no record is waiting, which ends the caller's loop; another value is the
    /// token for EndCollisionData.
    /// </summary>
    nint GetCollisionData(ref COLLISIONDATA data);
    /// <summary>
    /// Unlike the other three End calls, this one carries an answer back: whether the ray hit and,
    /// in the record, where.
    /// </summary>
    void EndCollisionData(nint token, bool isHit, ref COLLISIONDATA data);
    void EnableSoundCallback(bool isOn);
    nint GetSoundData(ref SOUNDDATA data);
    void EndSoundData(nint token);
    void EnableClipEventCallback(bool isOn);
    nint GetClipEventData(ref CLIPEVENTDATA data);
    void EndClipEventData(nint token);
    void EnablePositionNotificationCallback(bool isOn);
    nint GetPositionNotificationData(ref POSITIONNOTIFICATION_DATA data);
    void EndPositionNotificationData(nint token);
    string GetProfileString();
    void ResetProfilingMaxMemory();
}
