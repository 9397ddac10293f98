using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Gives the image on its object the size of its sprite whenever it is switched on.</summary>
public sealed class ImageAutoSetNativeSize : Component
{
    protected override void OnEnabled() => Get<Image>()?.SetNativeSize();
}
