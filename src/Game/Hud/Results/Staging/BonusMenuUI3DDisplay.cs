using System.Globalization;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Shows in a picture what a camera of its own sees of a model's copy.</summary>
public sealed class BonusMenuUI3DDisplay : Component
{
    /// <summary>The layer of the copies, which the stage's camera doesn't see.</summary>
    internal const int CopyLayer = 5;

    [Setting] RawImage displayImage = null!;
    [Setting] SceneObject bonusMenuUI3DCameraTempra = null!;

    UI3DCamera? bonusMenuUI3DCamera;

    /// <param name="x">As the core counts it: the camera stands at the negative.</param>
    public void Init(int id, float x, float y, float z)
    {
        BonusMenuReset();
        var rig = World.Copy(bonusMenuUI3DCameraTempra);
        rig.Name = string.Create(CultureInfo.InvariantCulture, $"BonusMenuUI3DCamera_{id}_{x}");
        bonusMenuUI3DCamera = rig.Get<UI3DCamera>()!;
        bonusMenuUI3DCamera.Init(id, -x, y, z);
        SetCameraUICullingMask();
        displayImage.Texture = bonusMenuUI3DCamera.GetRenderTexture();
        displayImage.Enabled = true;
    }

    public void SetCameraPositionAndRotation(Vector3 position, Quaternion rotation) =>
        bonusMenuUI3DCamera?.SetCameraPositionAndRotation(position, rotation);

    public void SetCameraSize(float size) => bonusMenuUI3DCamera?.SetCameraSize(size);

    public void SetCameraUICullingMask() => bonusMenuUI3DCamera?.Owner.GetInChildren<Camera>()?.CullingMask = 1 << CopyLayer;

    public void BonusMenuReset()
    {
        // Without its texture the picture would be a white square.
        displayImage.Enabled = false;
        bonusMenuUI3DCamera.OrNull()?.Owner.Destroy();
        bonusMenuUI3DCamera = null;
    }
}
