using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>The layers by which the map's queries pick what they can meet.</summary>
public static class MapLayers
{
    /// <summary>Collision of the map that is switched off.</summary>
    public const int Off = 2;

    /// <summary>Collision of the map that is switched on.</summary>
    public const int Solid = 8;

    public const int SlideProbe = 16;
    public const int Simulator = 18;

    /// <summary>Places of the world map that can be touched.</summary>
    public const int Touchable = 20;

    public const int SolidMask = 1 << Solid;
    public const int TouchableMask = 1 << Touchable;

    const int Count = 32;

    internal static CollisionSpace Space => CollisionSpace.Of(Current.World);

    internal static int Of(bool isOn) => isOn ? Solid : Off;

    /// <summary>Puts a moving body on a layer on which nothing stops it but the map's collision that is switched on.</summary>
    internal static void PutBodyOn(SceneObject body, int layer)
    {
        body.Layer = layer;
        var space = CollisionSpace.Of(body.World);
        for (var other = 0; other < Count; other++) space.SetLayersCollide(layer, other, other == Solid);
    }
}
