using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Opens one of the developers' panels at a time. They stay through all changes of scene.</summary>
public sealed class DebugMenu : GuiPanel
{
    [Setting] SceneObject[] panels = [];

    bool isOpen;

    protected override void OnCreated() => Owner.Root.KeepAcrossScenes();

    protected override void OnGui(Gui gui)
    {
        gui.Toggle("Tools", isOpen, open => isOpen = open);
        foreach (var panel in panels)
        {
            if (!isOpen) panel.Active = false;
            else gui.Toggle(panel.Name, panel.Active, on => Array.ForEach(panels, other => other.Active = on && other == panel));
        }
    }
}
