using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Draws one model into a picture of the interface.</summary>
// WAITS: UI3dCameraController
public sealed class UI3dCameraController : Component
{
    // WAITS: UI3dCameraController.Initialize
    public void Initialize(int width, int height, SceneObject targetObj) { }

    // WAITS: UI3dCameraController.SetCameraProjection
    public void SetCameraProjection(float fovy, float aspect, float nearClip, float farClip) { }

    // WAITS: UI3dCameraController.SetCameraPosition
    public void SetCameraPosition(Vector3 position) { }

    // WAITS: UI3dCameraController.EnableCamera
    public void EnableCamera(bool state) { }
}
