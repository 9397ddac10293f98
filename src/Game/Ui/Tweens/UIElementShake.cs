using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Shakes its object for twelve frames: right, up, left and down.</summary>
public sealed class UIElementShake : Component
{
    const int Frames = 12;
    const float shakeIntensity = 5;

    /// <summary>Read from the end, as the frames are counted down.</summary>
    readonly Vector2[] direction = [new(1, 0), new(0, -1), new(-1, 0), new(0, 1)];

    Vector2 originPosition;
    int shakeIterations;

    public bool isShaking => shakeIterations > 0;

    public void Shake()
    {
        if (isShaking) return;
        originPosition = Transform.LocalPosition.AsVector2();
        shakeIterations = Frames;
    }

    protected override void OnFrame()
    {
        if (!isShaking) return;
        var offset = direction[shakeIterations % direction.Length] * shakeIntensity;
        shakeIterations--;
        Transform.LocalPosition = new Vector3(isShaking ? originPosition + offset : originPosition, 0);
    }
}
