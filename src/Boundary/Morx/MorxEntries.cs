using System.Numerics;

namespace Velmor.Boundary.Morx;

/// <summary>
/// One address for each entry of the effects runtime, with its signature; the comments name the arguments. Truth values are int32,
/// texts zero-terminated, times frames of 60 a second.
/// </summary>
public unsafe struct MorxEntries
{
    /// <summary>The name under which the library is looked up.</summary>
    public const string Library = "MorxQuendPlugin";

    /// <summary>An entry is exported under this and the name of its field.</summary>
    public const string Prefix = "MORX_PLUGIN_";

    /// <summary>The render event of the first camera record, the number of such records, and the event that follows each step.</summary>
    public const int FirstCameraEvent = 0xF00000, CameraEvents = 32, UpdateEvent = 0xF000FF;

    public delegate* unmanaged<nint> GetRenderingCallback;
    // fileLoadCountPerOneFrame, maxFileCount, maxInstanceCount, unitMemorySize, temporaryMemorySize, drawCommandMemorySize,
    // vertexBufferSize, shaderBinary, its length, isTextureSharing, isMultithreadUpdate, isReversedZBuffer, isAutoViewCullingOn,
    // autoViewCullingSize, isAutoDistanceClipEnable, autoViewDistanceClipDistance, isEnableCommunicator
    public delegate* unmanaged<uint, uint, uint, uint, uint, uint, uint, byte*, int, int, int, int, int, float, int, float, int,
        InitializeErrorCode> Initialize;
    public delegate* unmanaged<void> Uninitialize;
    public delegate* unmanaged<int, int, int, int> IsTryRendering; // drawLayerFlags, cullingMask, isProjectionMapping
    public delegate* unmanaged<void> ForceUpdate;
    public delegate* unmanaged<byte*> GetVersionString;
    public delegate* unmanaged<int, void> SetLowSpecMode; // isOn
    public delegate* unmanaged<int> GetLowSpecMode;
    public delegate* unmanaged<uint> GetResourceLoaderQueueCount;
    public delegate* unmanaged<int, void> SetDistanceFadeEnable; // isOn
    public delegate* unmanaged<int> GetDistanceFadeEnable;
    public delegate* unmanaged<float, void> SetGroundHeight; // height
    public delegate* unmanaged<int, int, void> SetZSortEnable; // layer, isEnabled
    public delegate* unmanaged<int, DRAWPARAMETER*, void> SetDrawParameter; // cameraID, parameter
    public delegate* unmanaged<float, Matrix4x4*, void> Update; // deltaTime, cameraMatrix
    // fileName, bytesData, its length, instanceID, uniqueParam, textureInfo, its length, isSharedResource
    public delegate* unmanaged<byte*, byte*, int, int, int, nint*, int, int, nint> Instance_Create;
    public delegate* unmanaged<nint, void> Instance_Delete; // handle
    public delegate* unmanaged<nint, uint> Instance_GetSystemMemory; // handle
    public delegate* unmanaged<nint, uint> Instance_GetVideoMemory; // handle
    public delegate* unmanaged<nint, eFileStatus> Instance_GetStatus; // handle
    public delegate* unmanaged<nint, int, void> Instance_Play; // handle, startFrame
    public delegate* unmanaged<nint, void> Instance_Stop; // handle
    public delegate* unmanaged<nint, void> Instance_Pause; // handle
    public delegate* unmanaged<nint, PlayingStatus> Instance_IsPlaying; // handle
    public delegate* unmanaged<nint, int, void> Instance_SetUpdateStopAtHide; // handle, isOn
    public delegate* unmanaged<nint, int, float, void> Instance_SetViewCullingBoundingSphere; // handle, isViewCulling, radius
    public delegate* unmanaged<nint, int, void> Instance_SetCullingMask; // handle, layer
    public delegate* unmanaged<nint, int, void> Instance_SetDrawLayer; // handle, layer
    public delegate* unmanaged<nint, int, void> Instance_SetDrawPriority; // handle, priority
    public delegate* unmanaged<nint, float, void> Instance_SetDepthBiasOffset; // handle, offset
    public delegate* unmanaged<nint, float, void> Instance_SetDepthBiasScale; // handle, scale
    public delegate* unmanaged<nint, float, void> Instance_SetFogInfluence; // handle, influence
    public delegate* unmanaged<nint, int, int> Instance_KickTrigger; // handle, trigger
    public delegate* unmanaged<nint, int, int> Instance_FrameSkip; // handle, frame
    public delegate* unmanaged<nint, byte*, nint, int, void> Instance_SetLabelTexture; // handle, label, texture, mipCount
    public delegate* unmanaged<nint, int, int, void> Instance_SetShow; // handle, index, isShow
    // handle, worldMatrix, isMinusScaleX, isMinusScaleY, isMinusScaleZ
    public delegate* unmanaged<nint, Matrix4x4*, int, int, int, void> Instance_SetTransform;
    // handle, kind, name, worldMatrix
    public delegate* unmanaged<nint, BinderAttachPoint, byte*, Matrix4x4*, void> Instance_SetBinderAttachPointTransform;
    public delegate* unmanaged<nint, Matrix4x4*, void> Instance_SetTargetTransform; // handle, worldMatrix
    public delegate* unmanaged<nint, float, float, float, float, void> Instance_SetColor; // handle, r, g, b, a
    public delegate* unmanaged<nint, float, void> Instance_SetSpeed; // handle, speed
    // type, density, startDistance, endDistance, r, g, b
    public delegate* unmanaged<int, float, float, float, float, float, float, void> SetFogParameters;
    public delegate* unmanaged<nint, BOUNDINGSPHERE*, int> Instance_GetBoundingSphere; // handle, sphere
    public delegate* unmanaged<MemoryInfo*, void> GetMemoryInfo; // info
    public delegate* unmanaged<int, void> EnableQuendCollision; // isOn
    public delegate* unmanaged<COLLISIONDATA*, nint> GetCollisionData; // data
    public delegate* unmanaged<nint, int, COLLISIONDATA*, void> EndCollisionData; // token, isHit, data
    public delegate* unmanaged<int, void> EnableSoundCallback; // isOn
    public delegate* unmanaged<SOUNDDATA*, nint> GetSoundData; // data
    public delegate* unmanaged<nint, void> EndSoundData; // token
    public delegate* unmanaged<int, void> EnableEventCallback; // isOn
    public delegate* unmanaged<CLIPEVENTDATA*, nint> GetClipEventData; // data
    public delegate* unmanaged<nint, void> EndClipEventData; // token
    public delegate* unmanaged<int, void> EnablePositionNotificationCallback; // isOn
    public delegate* unmanaged<POSITIONNOTIFICATION_DATA*, nint> GetPositionNotificationData; // data
    public delegate* unmanaged<nint, void> EndPositionNotificationData; // token
    public delegate* unmanaged<byte*> GetProfileString;
    public delegate* unmanaged<void> ResetProfilingMaxMemory;
}
