using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>A second camera of the battle stages that draws into the main camera's picture. Anywhere else it switches itself off.</summary>
public sealed class HintMeterEffectCamera : Component
{
    Camera? attachedCamera;

    /// <summary>The one that was created last.</summary>
    public static HintMeterEffectCamera? Instance => Run.Current.Get<Shared>().Instance.OrNull();

    static bool IsWanted => OrvelEngine.Instance is { IsBattleStage: true } or { CurrentBattleStage: 45 or 39 };

    /// <summary>Lets go of the main camera's picture; the next frame takes the one that is there then.</summary>
    public void ResetRenderTexture() => attachedCamera?.Target = null;

    protected override void OnCreated() => Run.Current.Get<Shared>().Instance = this;

    protected override void OnStarted()
    {
        attachedCamera = Get<Camera>();
        attachedCamera?.Target = Current.MainCamera?.Target;
        attachedCamera?.BeforeCulling += Follow;
    }

    protected override void OnDestroyed() => attachedCamera?.BeforeCulling -= Follow;

    static void Follow(Camera own)
    {
        own.Enabled = IsWanted;
        if (!own.Enabled || Current.MainCamera is not { } main) return;
        own.Target = main.Target ?? own.Target;
        (own.Transform.Position, own.Transform.Rotation) = (main.Transform.Position, main.Transform.Rotation);
        (own.Near, own.Far, own.FieldOfView) = (main.Near, main.Far, main.FieldOfView);
    }

    sealed class Shared
    {
        internal HintMeterEffectCamera? Instance { get; set; }
    }
}
