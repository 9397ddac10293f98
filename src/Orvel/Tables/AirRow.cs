using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>The light and the mist of a map.</summary>
sealed record AirRow(Colour Ambient, Colour Sky, float FogNear, float FogFar)
{
    public static readonly AirRow Plain = new(new(110, 110, 120), new(120, 160, 200), 900, 4000);
}
