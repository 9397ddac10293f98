namespace Velmor.Game.Effects;

/// <summary>The pictures that the core lays over the whole screen.</summary>
public sealed class LayerFactory
{
    // WAITS: LayerFactory.Instance
    public static LayerFactory? Instance => null;

    // WAITS: LayerFactory.DestroyAllLayers
    public void DestroyAllLayers() { }

    // WAITS: LayerFactory.AnyLayer
    public bool AnyLayer() => false;
}
