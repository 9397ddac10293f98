using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Marks the one object of a scene that the core's shadow moves where it has no light of its own.</summary>
public sealed class OffsetPosition : Component
{
    Vector3 defaultPosition;

    public static OffsetPosition? Instance => Run.Current.Get<Shared>().Instance.OrNull();

    public void SetOffset(float x, float y, float z) => Transform.LocalPosition = defaultPosition + new Vector3(x, y, z);

    protected override void OnCreated()
    {
        if (Instance is null) Run.Current.Get<Shared>().Instance = this;
        else Destroy();
    }

    protected override void OnStarted() => defaultPosition = Transform.LocalPosition;

    sealed class Shared
    {
        internal OffsetPosition? Instance { get; set; }
    }
}
