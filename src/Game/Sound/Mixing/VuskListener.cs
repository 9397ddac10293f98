using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>The ears: sounds that have a place are heard from this object.</summary>
public sealed class VuskListener : Component
{
    protected override void OnFrame()
    {
        var (at, forward, up) = (Transform.Position, Transform.Forward, Transform.Up);
        API.vuskLayListenerSetTransformation(at.X, at.Y, at.Z, forward.X, forward.Y, forward.Z, up.X, up.Y, up.Z, isMove: true);
    }
}
