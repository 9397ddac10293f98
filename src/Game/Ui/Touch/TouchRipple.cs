/*
 * Ages a ring by the clock's step and destroys its whole object once Lifetime is reached, so each
 * ring runs once.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A ring that spreads from a touch, fades and is gone.</summary>
public sealed class TouchRipple : Component
{
    static readonly int Color = ShaderProperty.Id("_Color");

    float age;

    [Setting] public float Lifetime { get; set; } = 0.4f;

    protected override void OnStarted() => Show(0);

    protected override void OnFrame()
    {
        age += Clock.Step;
        if (age >= Lifetime) Owner.Destroy();
        else Show(age / Lifetime);
    }

    void Show(float part)
    {
        if (Owner.GetInChildren<MeshRenderer>() is not { } ring) return;
        // The root makes the ring spread fast at first: after a quarter of its life the scale is
        // 0.7 and the alpha 0.75.
        ring.Transform.LocalScale = Vector3.One * float.Lerp(0.4f, 1, MathF.Sqrt(part));
        (ring.Properties ??= new PropertyBlock()).SetColor(Color, Velmor.Engine.Color.White.WithAlpha(1 - part));
    }
}
