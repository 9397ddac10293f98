using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>The light that comes from everywhere, as both kinds of map set it.</summary>
static class AmbientLight
{
    /// <summary>Tells whether anything changed.</summary>
    public static bool Apply(World world, Color color, float intensity)
    {
        var surroundings = DrawingSystem.Of(world).Surroundings;
        var isNew = surroundings.Ambient != color || surroundings.AmbientIntensity != intensity;
        surroundings.Ambient = color;
        surroundings.AmbientIntensity = intensity;
        return isNew;
    }
}
