using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>Gives the main camera the background of its scene.</summary>
public sealed class SolidColorChange : Component
{
    [Setting] public Color solidColor = Color.Black;

    protected override void OnStarted() => Current.MainCamera?.Background = solidColor;
}
