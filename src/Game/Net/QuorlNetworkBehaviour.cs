/*
 * Ties a QuorlNetwork to the life of a component: templates are registered at the start, the
 * network is processed in each late frame and ended on destruction.
 */
using Velmor.Engine;

namespace Velmor.Game.Net;

/// <summary>Lets the network be heard once a frame, through all changes of scene.</summary>
sealed class QuorlNetworkBehaviour : Component
{
    internal QuorlNetwork? Network { get; set; }

    protected override void OnStarted()
    {
        if (Network is null) return;
        var settings = World.GetOrNull<Bundles>()?.Resource<QuorlReplicatorSettings>(QuorlReplicatorSettings.Path);
        // Without settings the loop below runs over an empty list, and the static replicators are
        // still registered.
        if (settings is null) World.Log.Warning($"Can't find QuorlReplicatorSettings at Assets/Resources/{QuorlReplicatorSettings.Path} !");
        foreach (var template in settings?.replicators ?? [])
            if (template.Root.Get<QuorlReplicator>() is { } replicator) Network.RegisterReplicator(replicator);
        Network.RegisterStaticReplicators();
    }

    protected override void OnLateFrame() => Network?.Process();

    protected override void OnDestroyed() => Network?.TryEnd();
}
