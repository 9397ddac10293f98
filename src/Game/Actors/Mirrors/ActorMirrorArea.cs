using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>A reflecting floor at its object's height. Models within the box beside it are reflected.</summary>
public sealed class ActorMirrorArea : Component
{
    BoxCollider? boxCollider;

    [Setting] public Vector3 offsetPosition { get; set; }

    /// <summary>Degrees.</summary>
    [Setting] public Vector3 offsetRotation { get; set; } = new(0, 0, 180);

    [Setting] public Vector3 offsetScale { get; set; } = Vector3.One;

    [Setting] public Color multiplyColor { get; set; } = Color.White;

    [Setting] public Color rimColor { get; set; } = Color.White;

    [Setting] public float rimPower { get; set; } = 0.2f;

    /// <summary>The one model that is made of effects shows them in its reflection too.</summary>
    [Setting] public bool isNaeviMirrorEffect { get; set; }

    [Setting] public Color naeviMirrorEffectColor { get; set; } = Color.White;

    /// <summary>The faces of the box belong to it.</summary>
    public bool Contains(ActorMirror mirror) => boxCollider is { } box
        && Vector3.LessThanOrEqualAll(Vector3.Abs(Transform.InverseTransformPoint(mirror.Transform.Position) - box.Center), box.Size / 2);

    protected override void OnCreated()
    {
        boxCollider = Get<BoxCollider>();
        ActorMirrorManager.Instance?.RegisterActorMirrorArea(this);
    }

    protected override void OnDestroyed() => ActorMirrorManager.Instance?.UnregisterActorMirrorArea(this);
}
