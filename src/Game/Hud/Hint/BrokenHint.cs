using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Hud;

/// <summary>The shards of a hint. A camera of their own draws them into a small picture, so they keep their size at any depth.</summary>
public sealed class BrokenHint : Component
{
    const string EffectName = "indicator_broken";
    const int Pixels = 384;
    const float Seconds = 0.8f;

    /// <summary>Far from any stage.</summary>
    static readonly Vector3 HiddenPlace = new(-5200, 5000, 0);

    [Setting] Template cameraTemplate = null!;
    [Setting] RawImage picture = null!;

    Camera pileFailEffectCamera = null!;
    MorxInstance? pileFail;
    Tween? ending;

    public void Show(Vector3 localPosition)
    {
        Hide();
        if (!pileFail.Exists()) return;
        Transform.LocalPosition = localPosition;
        SetShown(true);
        pileFail.Play();
        ending = Owner.CallLater(Seconds, Hide);
    }

    public void Hide()
    {
        if (ending is null) return;
        ending.Kill();
        ending = null;
        pileFail.OrNull()?.Stop();
        SetShown(false);
    }

    protected override void OnStarted()
    {
        var studio = World.Copy(cameraTemplate.Root);
        studio.MoveTo(Owner.Scene!);
        studio.Transform.Position = HiddenPlace;
        pileFailEffectCamera = studio.GetInChildren<Camera>()!;
        picture.Texture = pileFailEffectCamera.Target = new RenderTexture(Pixels, Pixels) { Name = nameof(BrokenHint) };
        SetShown(false);
        MorxInstance.CreateEffectAsync(EffectName, null, effect => Keep(effect, studio));
    }

    protected override void OnDestroyed()
    {
        picture.Texture?.Destroy();
        pileFailEffectCamera.OrNull()?.Owner.Parent?.Destroy();
    }

    void Keep(MorxInstance? effect, SceneObject studio)
    {
        if (effect is null) return;
        if (!studio.Exists())
        {
            effect.Owner.Destroy();
            return;
        }
        pileFail = effect;
        effect.IsAutoRelease = false;
        effect.Owner.SetParent(studio);
        effect.Owner.SetLayer(studio.Layer, needSetChildrens: true);
        effect.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        effect.Owner.Active = false;
    }

    void SetShown(bool isShown)
    {
        pileFailEffectCamera.Enabled = isShown;
        picture.Enabled = isShown;
        pileFail.OrNull()?.Owner.Active = isShown;
    }
}
