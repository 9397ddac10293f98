using Velmor.Engine;

namespace Velmor.Game.Net;

/// <summary>Lets the network be heard once a frame, through all changes of scene.</summary>
sealed class QuorlNetworkBehaviour : Component
{
    internal QuorlNetwork? Network { get; set; }

    // WAITS: QuorlReplicatorSettings (its templates are registered first)
    protected override void OnStarted() => Network?.RegisterStaticReplicators();

    protected override void OnLateFrame() => Network?.Process();

    protected override void OnDestroyed() => Network?.TryEnd();
}
