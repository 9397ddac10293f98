using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A button of a screen that reads the confirm button itself: though selected, it answers only to mouse and finger.</summary>
[ShowsOnly]
public sealed class PointerButton : Button
{
    /// <summary>Makes it an ordinary button, for a copy of its template in a screen that leaves confirming to it.</summary>
    [Setting] bool takesSubmit;

    public override void OnSubmit(EventData e)
    {
        if (takesSubmit) base.OnSubmit(e);
    }
}
