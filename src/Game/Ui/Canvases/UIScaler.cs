using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>Scales its element on screens of 16 by 9, and on no others.</summary>
public sealed class UIScaler : Component
{
    const float SIXTEENBYNINE = 1.777778f;
    const float Tolerance = 1e-5f;

    [Setting] float scale = 1;

    protected override void OnStarted()
    {
        var aspect = Current.MainCamera?.Aspect ?? 0;
        World.Log.Info($"Camera Aspect Ratio:{aspect}");
        Transform.LocalScale = MathF.Abs(aspect - SIXTEENBYNINE) < Tolerance ? new Vector3(scale, scale, 1) : Vector3.One;
    }
}
