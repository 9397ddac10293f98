/*
 * Fades in with the group panels hidden, then draws one button for each panel. A press hides them
 * all and shows the one with the same index, so the buttons leave one group open at a time. Exit
 * blacks the screen out and registers the change to the Title scene.
 */
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>The event viewer's first screen: one button for each group of events.</summary>
public sealed class EventViewerGameStartController : GuiPanel
{
    const int FadeFrames = 10;

    [Setting] SceneObject[] eventsPanels = [];

    public static void OnClickExitButton()
    {
        FadeManager.BlackOutScreen(FadeFrames);
        SceneLoader.RegisterChangeSceneAsync("Title", null, LoadSceneMode.Single);
    }

    public void OnBack() => Array.ForEach(eventsPanels, panel => panel.Active = false);

    public void OnEventButton(int i) => eventsPanels[i].Active = true;

    protected override void OnStarted()
    {
        FadeManager.FadeInScreen(FadeFrames);
        OnBack();
    }

    protected override void OnGui(Gui gui)
    {
        foreach (var (index, panel) in eventsPanels.Index())
        {
            if (!gui.Button(panel.Name)) continue;
            // OnEventButton only switches its own panel on, so without this an earlier group would
            // stay open behind it.
            OnBack();
            OnEventButton(index);
        }
        if (gui.Button("Exit")) OnClickExitButton();
    }
}
