namespace Velmor.Game.Map;

/// <summary>What the game and the makers of its maps agree on.</summary>
public static class Define
{
    public const int DIFFUSE_LIGHT_MAX_COUNT = (int)DiffuseLightType.Max;
    public const float DEFAULT_AMBIENT_LIGHT_INTENSITY = 1;
    public const float DEFAULT_DIFFUSE_LIGHT_INTENSITY = 1;
    public const int MAX_MAP_IDGRP = 256;
    public const int MAP_OBJECT_MAX = 512;
    public const int WorldMapStgId = 33;

    /// <summary>Finds an object's index in its name.</summary>
    public const string PATTERN_INDEX = "_n([0-9]+)";

    public enum DiffuseLightType : byte
    {
        Key,
        Back,
        Fill,
        Max,
    }

    public static string GetDiffuseLightName(DiffuseLightType type) => $"{type} Light";
}
