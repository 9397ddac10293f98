using System.Numerics;

namespace Velmor.Engine;

/// <summary>Shows everything below its object only where the graphic on the same object covers the screen.</summary>
public sealed class Mask : UiComponent, IHitFilter
{
    bool showsGraphic = true;

    /// <summary>Whether the masking graphic itself can be seen.</summary>
    [Setting]
    public bool ShowsGraphic
    {
        get => showsGraphic;
        set
        {
            showsGraphic = value;
            World.GetOrNull<UserInterface>()?.ReportLook();
        }
    }

    public bool Accepts(Vector2 screen, Canvas canvas) =>
        canvas.TryScreenToLocal(screen, Rect, out var local) && Rect.Area.Contains(local);

    protected internal override void OnEnabled() => World.Get<UserInterface>().ReportLook();

    protected internal override void OnDisabled() => World.Get<UserInterface>().ReportLook();
}
