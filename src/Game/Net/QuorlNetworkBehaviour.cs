using Velmor.Engine;

namespace Velmor.Game.Net;

/// <summary>Lets the network be heard once a frame, through all changes of scene.</summary>
sealed class QuorlNetworkBehaviour : Component
{
    internal QuorlNetwork? Network { get; set; }

    protected override void OnLateFrame() => Network?.Process();
}
