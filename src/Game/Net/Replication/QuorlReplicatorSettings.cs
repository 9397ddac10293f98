using Velmor.Engine;

namespace Velmor.Game.Net;

/// <summary>The templates from which the shared objects of other members are made.</summary>
public sealed class QuorlReplicatorSettings : DataAsset
{
    /// <summary>Its place among the resources.</summary>
    public const string Path = "QuorlReplicatorSettings";

    /// <summary>Each has a <see cref="QuorlReplicator"/> at its root.</summary>
    [Setting] public List<Template> replicators = [];
}
