using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>Stays through the event that the viewer has started, and leads back to the viewer.</summary>
public sealed class EventViewerSkipButton : GuiPanel
{
    public void SkipEvent()
    {
        SceneLoader.RegisterChangeSceneAsync("EventViewerGameStart", null, LoadSceneMode.Single);
        Owner.Root.Destroy();
    }

    protected override void OnCreated() => Owner.Root.KeepAcrossScenes();

    protected override void OnGui(Gui gui)
    {
        if (gui.Button("Skip")) SkipEvent();
    }
}
