/*
 * Holds data without behaviour: a set names a material and a layer and lists key frames, and each
 * key frame lists values of frame, UV and an optional material.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>A material's flip through the patterns of its texture, as data.</summary>
public sealed class PatternAnimeSet
{
    [Setting] public Material? _material;
    [Setting] public string _layerName = "";
    [Setting] public PatternAnimeKeyFrame[] _keyframes = [];
}

public sealed class PatternAnimeKeyFrame
{
    [Setting] public bool _randomWait;
    [Setting] public int _totalFrame;
    [Setting] public PatternAnimeKeyValue[] _values = [];
}

public sealed class PatternAnimeKeyValue
{
    [Setting] public int _frame;
    [Setting] public Vector2 _uv;
    /// <summary>
    /// Null is allowed, so a reader has to check before use.
    /// </summary>
    [Setting] public Material? _uniqueMaterial;
}
