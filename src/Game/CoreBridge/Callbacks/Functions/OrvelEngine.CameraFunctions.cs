using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetCameraFunctions()
    {
        Await(FuncVP.SetCameraParam, "CameraProxy.SetCameraParam");
        Await(FuncVP.SetWorldmapCameraParam, "CameraProxy.SetWorldmapCameraParam");
        Await(FuncVP.LoadCam, "CameraProxy.LoadCam");
        Await(FuncV.DestroyRender3DCam, "CameraProxy.DestroyRender3DCam");
        Await(FuncVF.SetCameraFov, "CameraProxy.SetFov");
        Await(FuncVFF.SetMainCameraNearFarClip, "CameraProxy.SetMainCameraNearFarClip");
        Await(FuncVI.CreateRender3DCam, "CameraProxy.CreateRender3DCam");
        Await(FuncVIII.SetClearColor, "CameraProxy.SetClearColor");
    }
}
