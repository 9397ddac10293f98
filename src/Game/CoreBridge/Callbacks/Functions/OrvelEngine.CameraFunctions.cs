/*
 * Gives the core its handlers for camera parameters, field of view, clip planes, clear colour and
 * the Render3D camera, all of them in CameraProxy.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Map;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetCameraFunctions()
    {
        SetFunction(FuncVP.SetCameraParam, CameraProxy.SetCameraParam);
        SetFunction(FuncVP.SetWorldmapCameraParam, CameraProxy.SetWorldmapCameraParam);
        SetFunction(FuncVP.LoadCam, CameraProxy.LoadCam);
        SetFunction(FuncV.DestroyRender3DCam, CameraProxy.DestroyRender3DCam);
        SetFunction(FuncVF.SetCameraFov, CameraProxy.SetFov);
        // FuncVFF passes two plain floats, where SetCameraParam gets a record address.
        SetFunction(FuncVFF.SetMainCameraNearFarClip, CameraProxy.SetMainCameraNearFarClip);
        SetFunction(FuncVI.CreateRender3DCam, CameraProxy.CreateRender3DCam);
        SetFunction(FuncVIII.SetClearColor, CameraProxy.SetClearColor);
    }
}
