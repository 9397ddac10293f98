/*
 * Draws rows of a name and a value, read afresh in each OnGui, so that a new sign-in shows without
 * reopening the panel. The build's own figures come from the DebugInformationData asset.
 */
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Web;

namespace Velmor.Game.Debug;

/// <summary>Which build runs, and who is signed in where.</summary>
public sealed class DebugInformation : GuiPanel
{
    [Setting] DebugInformationData debugInformation = null!;

    protected override void OnGui(Gui gui)
    {
        Line("Edition", "TRIAL");
        Line("Region", "US");
        Line("Version", WebConstValue.ApplicationVersion);
        Line("Build", $"{debugInformation.buildNumber}");
        Line("Client", debugInformation.clientVersion);
        Line("Content", debugInformation.resVersion);
        Line("User", NetworkManager.UserName);
        Line("User id", NetworkManager.UserId);
        Line("Web service", NetworkController.Instance?.WebApiBaseUrl);

        void Line(string name, string? value)
        {
            gui.Row(2);
            gui.Label(name);
            // A missing value, such as the service's address without a controller, leaves an empty
            // cell.
            gui.Label(value ?? "");
        }
    }
}
