using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>A map object that always faces a camera: the main one, unless it is given another.</summary>
public sealed class MOBillboard : MOMapObject
{
    [Setting] public Camera? TargetCamera { get; set; }

    /// <summary>It stays upright.</summary>
    [Setting] public bool IsYAxisFreez { get; set; }

    public override void OnGimmickUpdate()
    {
        if (!TargetCamera.Exists()) return;
        var eye = TargetCamera.Transform.Position;
        Transform.LookAt(IsYAxisFreez ? eye with { Y = Transform.Position.Y } : eye);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        TargetCamera ??= Current.MainCamera;
    }
}
