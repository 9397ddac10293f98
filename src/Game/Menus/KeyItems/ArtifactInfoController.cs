/*
 * Writes the engine's help text for an artifact into one label, or the unknown text for a negative
 * id.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>Tells what an artifact does.</summary>
public sealed class ArtifactInfoController : Component
{
    [Setting] Label artifactInfo = null!;

    public void UpdateArtifactInfo(InGameMenuItem artifact)
    {
        // ArtifactMenuController gives places without an artifact the id -1.
        if (artifact.id < 0) artifactInfo.SetGameText(MenuText.Unknown);
        else artifactInfo.Text = OrvelEngine.Instance?.GetHelpText(OrvelEngine.HelpType.Artifact, artifact.id) ?? "";
    }

    public void ResetArtifactInfo() => artifactInfo.Text = "";
}
