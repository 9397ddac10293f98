namespace Velmor.Engine;

/// <summary>A developer's panel that says in every frame what it shows. It fills its object's rectangle from the top.</summary>
public abstract class GuiPanel : UiComponent
{
    [Setting] Font font = null!;

    Gui? gui;

    /// <summary>Runs once a frame.</summary>
    protected abstract void OnGui(Gui gui);

    protected internal sealed override void OnLateFrame()
    {
        gui ??= new Gui(Rect, font);
        gui.Begin();
        OnGui(gui);
        gui.End();
    }
}
