namespace Velmor.Engine;

/// <summary>
/// Keywords that the device sets itself, by what is drawn. A software driver works through both ways of every branch, so only
/// what is left out of the program saves time.
/// </summary>
/// <param name="Cascades">Of the shadow; 0 where none falls.</param>
/// <param name="Lamps">See <see cref="GlLights.Lamps"/>.</param>
/// <param name="IsCut">A canvas batch that is clipped, or is a mask.</param>
/// <param name="FogPower">0 for linear fog, else the power with which the distance counts.</param>
readonly record struct GlVariant(
    bool IsSkinned = false, int Cascades = 0, bool ByLamp = false, int Lamps = 0, bool IsCut = false, int FogPower = 0)
{
    internal IEnumerable<string> Defines()
    {
        if (IsSkinned) yield return "SKINNED";
        if (Cascades > 0) yield return $"SHADOWED {Cascades}";
        if (ByLamp) yield return "LAMP_SHADOW";
        if (IsCut) yield return "CUT";
        yield return $"LAMPS {Lamps}";
        yield return $"FOG_POWER {FogPower}";
    }
}
