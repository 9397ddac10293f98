using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>Tells when the button beside it becomes the selected control, and when the mouse comes and goes.</summary>
public sealed class BonusArtifactSelectionHandler : Component, ISelect, IPointerEnter, IPointerExit
{
    public Action<int>? action { get; set; }

    /// <summary>True while the mouse is here.</summary>
    public Action<int, bool>? pointed { get; set; }

    public int id { get; set; }

    public void OnSelect(EventData e) => action?.Invoke(id);

    public void OnPointerEnter(PointerEvent e) => pointed?.Invoke(id, true);

    public void OnPointerExit(PointerEvent e) => pointed?.Invoke(id, false);
}
