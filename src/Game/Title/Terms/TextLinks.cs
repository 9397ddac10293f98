using Velmor.Engine;

namespace Velmor.Game.Title;

/// <summary>Opens the link that is clicked in this object's label, in the system's browser.</summary>
public sealed class TextLinks : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e)
    {
        var label = Get<Label>()!;
        if (label.Canvas!.TryScreenToLocal(e.Position, label.Rect, out var point) && label.LinkAt(point) is { } address)
            World.Get<Device>().OpenPage(address);
    }
}
