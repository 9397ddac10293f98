using System.Numerics;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Scripts;

/// <summary>Light, air and ground of a zone: those of its map, unless the script wants another hour.</summary>
sealed class Surroundings(AirRow air)
{
    /// <summary>The colour of the sky and of the mist before it.</summary>
    public Colour Sky { get; set; } = air.Sky;

    public Colour Ambient { get; set; } = air.Ambient;

    /// <summary>Black leaves the map its own sun.</summary>
    public Colour Sun { get; set; }

    public float FogNear { get; set; } = air.FogNear;

    public float FogFar { get; set; } = air.FogFar;

    /// <summary>What blows through hair and cloth.</summary>
    public Vector3 Wind { get; set; }

    /// <summary>Kind of ground of single collision groups; the others are plain.</summary>
    public List<(int Group, int Kind)> Grounds { get; } = [];
}
