using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Draws a model into a small texture of its own, which a <see cref="RawImage"/> can show.</summary>
public sealed class UI3DCamera : Component
{
    const int Pixels = 256;

    [Setting] Camera cam = null!;

    RenderTexture? renderTexture;

    /// <summary>Stands at a place in the world and makes its texture.</summary>
    public void Init(int id, float x, float y, float z)
    {
        Transform.Position = new Vector3(x, y, z);
        Transform.Rotation = Quaternion.Identity;
        SetRenderTexture(new RenderTexture(Pixels, Pixels) { Name = $"RenderTexture_{Owner.Name}" });
    }

    public void SetCameraPositionAndRotation(Vector3 position, Quaternion rotation) => cam.Transform.SetLocal(position, rotation);

    public void SetCameraSize(float size) => cam.OrthographicSize = size;

    public RenderTexture? GetRenderTexture() => renderTexture.OrNull();

    /// <summary>Draws into this texture from now on, and owns it. The one before is destroyed.</summary>
    public void SetRenderTexture(RenderTexture? texture)
    {
        if (renderTexture != texture) renderTexture?.Destroy();
        renderTexture = texture;
        cam.Target = texture;
    }

    // One that is put together in code has its camera beside it.
    protected override void OnCreated() => cam ??= Get<Camera>()!;

    protected override void OnDestroyed() => renderTexture?.Destroy();
}
