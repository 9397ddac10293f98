using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>One heart. It shakes when it loses and beats when it gains, also in a pause.</summary>
public sealed class HeartController : Component
{
    const int PumpFrames = 10;
    const float PumpGrowth = 0.35f;

    [Setting] internal Image heartFill = null!;
    [Setting] internal Image heartShade = null!;
    [Setting] internal Image heartBorder = null!;

    /// <summary>The filling when healthy, and when poisoned.</summary>
    [Setting] internal Sprite[] heartStatus = [];

    int pumpFramesLeft;

    public void SetFillAmount(float amount) => heartFill.FillAmount = amount;

    public void Shake() => Get<UIElementShake>()?.Shake();

    public void SetPoisoned(bool isPoisoned) => heartFill.Sprite = heartStatus[isPoisoned ? 1 : 0];

    public void SetColor(Color color)
    {
        heartFill.Color = color;
        heartShade.Color = color;
        heartBorder.Color = color;
    }

    /// <summary>A beat that has begun is not begun again.</summary>
    public void PlayRestoreAnimation()
    {
        if (pumpFramesLeft == 0) pumpFramesLeft = PumpFrames;
    }

    protected override void OnFrame()
    {
        if (pumpFramesLeft == 0) return;
        pumpFramesLeft--;
        Transform.LocalScale = Vector3.One * (1 + PumpGrowth * MathF.Sin(MathF.PI * pumpFramesLeft / PumpFrames));
    }
}
