using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Shifts an object over the ground by the directions, one unit a frame. Left is the world's x.</summary>
public sealed class KeyMover : Component
{
    [Setting] SceneObject Obj = null!;

    protected override void OnFrame()
    {
        var input = World.Get<InputState>();
        Obj.Transform.Position += new Vector3(-input.RawAxis("HorizontalDigit"), 0, input.RawAxis("VerticalDigit"));
    }
}
