namespace Velmor.Game.Map;

/// <summary>Places the camera where the core says.</summary>
public static class CameraProxy
{
    // WAITS: CameraProxy.DestroyRender3DCam
    public static void DestroyRender3DCam() { }
}
