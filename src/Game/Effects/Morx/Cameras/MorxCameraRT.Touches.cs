/*
 * Turns each touch that begins in this frame into an effect under TouchEffectsRoot.
 * CheckTouchEffect reads the touches and hands their screen positions to PutTouchEffect, which has
 * PlaceTouch work out place and scale, and sets these when the effect arrives.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

// Touch effects before this camera, for a scene without the game's own touch camera.
partial class MorxCameraRT
{
    [Setting] public Transform? TouchEffectsRoot;
    [Setting] public float TouchEffectSize = 0.4f;

    public void CheckTouchEffect()
    {
        foreach (var finger in World.Get<InputState>().Touches)
            if (finger.Phase == TouchPhase.Began) PutTouchEffect(finger.Position.X, finger.Position.Y);
    }

    public void PutTouchEffect(float touchPos_x, float touchPos_y)
    {
        // Without a root there is nowhere to hang the effect, so the touch is passed over.
        if (TouchEffectsRoot is not { } root) return;
        var (place, scale) = RefCamera.PlaceTouch(new Vector2(touchPos_x, touchPos_y), root.LocalPosition.Z, TouchEffectSize);
        MorxInstance.CreateEffectAsync("touch_effect", Vector3.Zero, Vector3.Zero, null, effect =>
        {
            effect!.Owner.SetParent(root.Owner.OrNull());
            effect.Transform.SetLocal(place, Quaternion.Identity, new Vector3(scale));
        }, preload: false);
    }
}
