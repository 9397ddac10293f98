using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>A light of the map that the core can colour.</summary>
public sealed class MOLight : MOMapObject
{
    public Light? Light => field ??= Get<Light>();

    public void BCSetDiffuseParam(Color32 col) => Light?.Color = col;
}
