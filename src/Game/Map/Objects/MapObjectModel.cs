using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>The ids by which the core addresses a map object, and what its maker noted about it.</summary>
public sealed class MapObjectModel
{
    public const int None = -1;

    /// <summary>Its place in the map's table of objects.</summary>
    [Setting] public int Index { get; set; } = None;

    [Setting] public string Name { get; set; } = "";

    [Setting] public string Root { get; set; } = "";

    [Setting] public string Category { get; set; } = "";

    /// <summary>For showing, hiding and playing it.</summary>
    [Setting] public int Id { get; set; } = None;

    /// <summary>For fading it before the camera.</summary>
    [Setting] public int MeshId { get; set; } = None;

    /// <summary>For binding effects to it.</summary>
    [Setting] public int EffId { get; set; } = None;

    [Setting] public int LinkId { get; set; } = None;

    /// <summary>Its collision group.</summary>
    [Setting] public int GrpId { get; set; } = None;

    [Setting] public int LightId { get; set; } = None;

    [Setting] public int AnimId { get; set; } = None;

    [Setting] public int TexAnimId { get; set; } = None;

    [Setting] public bool IsBillboard { get; set; }

    /// <summary>Which of the core's two draw ranges holds for it.</summary>
    [Setting] public bool UseOctree { get; set; }

    [Setting] public int SemiTrans { get; set; }

    [Setting] public bool IsMime { get; set; }
}
