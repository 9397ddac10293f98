using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>Stays through the event that the viewer has started, and leads back to the viewer.</summary>
public sealed class EventViewerSkipButton : GuiPanel
{
    public void SkipEvent()
    {
        OrvelEngine.Instance?.AbandonScript();
        SceneLoader.RegisterChangeSceneAsync("EventViewerGameStart", null, LoadSceneMode.Single);
        Owner.Root.Destroy();
    }

    /// <summary>An event begins, whose map takes the place of the viewer's scene.</summary>
    public void Stay() => Owner.Root.KeepAcrossScenes();

    protected override void OnGui(Gui gui)
    {
        if (gui.Button("Skip", OrvelEngine.Instance?.IsLoadingAScript != true)) SkipEvent();
    }
}
