using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>How the bad air of one map looks. Filter and inner colour multiply the picture twice over: half grey changes nothing.</summary>
public sealed class MiasmaRangeData
{
    [Setting] public string quendSceneName = "", stageName = "";
    [Setting] public Color filterColor = Color.White, innerColor = Color.White, fogColor = Color.White;

    /// <summary>The core gives the line its colour in every frame, and the record its alpha.</summary>
    [Setting] public Color lineColor = Color.White;
    [Setting] public float lineAlpha = 1, fogOpacity = 1;

    /// <summary>For those who edit the records; the game does not read them.</summary>
    [Setting] public int uid, stg, map;
    [Setting] public bool hasModified;
}
