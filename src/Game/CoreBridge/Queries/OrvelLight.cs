namespace Velmor.Game.CoreBridge;

/// <summary>The lights of the map data: the usual set, and a further one for some objects.</summary>
public sealed class OrvelLight
{
    public OrvelLightParam data = new();
    public OrvelLightParam? extra;

    public void CorrectColor()
    {
        data.CorrectColor();
        extra?.CorrectColor();
    }
}
