/*
 * Holds the build number and version texts that DebugInformation shows; the texts are empty until
 * set.
 */
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Tells one build from another.</summary>
public sealed class DebugInformationData : DataAsset
{
    [Setting] public int buildNumber { get; set; }

    [Setting] public string clientVersion { get; set; } = "";

    [Setting] public string resVersion { get; set; } = "";
}
