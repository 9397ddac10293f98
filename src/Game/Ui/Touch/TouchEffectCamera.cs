/*
 * Puts a copy of the effect template under each finger that has just come down and draws the
 * copies through a camera into a texture, which TouchCanvas shows. OnCreated must have made that
 * texture and the root before a touch can be placed. OnFrame then adds effects, and OnLateFrame
 * switches camera and picture by the number that TouchEffectCounter reports.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>Shows a small effect where the screen is touched, drawn by a camera of its own over the game.</summary>
public sealed class TouchEffectCamera : SingletonSkrib<TouchEffectCamera>
{
    const int limitCount = 10, TouchLayer = 5;
    /// <summary>
    /// Serves both as the root's depth and as the depth given to PlaceTouch, so the two stay in
    /// step.
    /// </summary>
    const float TouchEffectsRootZOffset = 11;
    const string RootName = "MorxTouchFXsRoot_Resources";

    [Setting] float TouchEffectSize = 0.4f;
    [Setting] Template touch = null!;

    /// <summary>Shows the camera's picture over everything else.</summary>
    [Setting] RawImage TouchCanvas = null!;

    SceneObject root = null!;

    [Setting] public bool EmitTouchEffects { get; set; } = true;

    public bool IsReachLimit => TouchEffectCounter.CurrentCount >= limitCount;

    Camera RefCamera => Get<Camera>()!;

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        var size = DrawingSystem.Of(World).ScreenSize;
        // One texture is both the camera's target and the canvas's picture; its size is read only
        // here.
        TouchCanvas.Texture = RefCamera.Target = new RenderTexture(
            size.Width, size.Height) { Name = $"TouchEffectRenderTexture_{Owner.Name}" };
        root = Owner.AddChild(RootName);
        root.Transform.LocalPosition = new Vector3(0, 0, TouchEffectsRootZOffset);
    }

    protected override void OnFrame()
    {
        // Stops new effects only; living ones are still drawn, as OnLateFrame does not ask for
        // this.
        if (!EmitTouchEffects) return;
        foreach (var finger in World.Get<InputState>().Touches)
            if (finger.Phase == TouchPhase.Began) PutTouchEffect(finger.Position);
    }

    // Clearing and blending a picture of the whole screen is dear without a graphics card.
    protected override void OnLateFrame() => RefCamera.Enabled = TouchCanvas.Enabled = TouchEffectCounter.CurrentCount > 0;

    protected override void OnDestroyed()
    {
        RefCamera.Target?.Destroy();
        base.OnDestroyed();
    }

    void PutTouchEffect(Vector2 touchPos)
    {
        // With ten alive, a further touch is logged and dropped, not kept for later.
        if (IsReachLimit)
        {
            World.Log.Info($"Reach Limit: {TouchEffectCounter.CurrentCount}, {limitCount}, {IsReachLimit}");
            return;
        }
        var (place, scale) = RefCamera.PlaceTouch(touchPos, TouchEffectsRootZOffset, TouchEffectSize);
        var effect = World.Copy(touch.Root, root);
        effect.Name = $"{touch.Root.Name}(res)";
        effect.Transform.SetLocal(place, Quaternion.Identity, new Vector3(scale));
        effect.SetLayer(TouchLayer, needSetChildrens: true);
    }
}
