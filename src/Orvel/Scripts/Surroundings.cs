using System.Numerics;

namespace Velmor.Orvel.Scripts;

/// <summary>Light, air and ground of a zone.</summary>
sealed class Surroundings
{
    public Colour Sky { get; set; } = new(120, 160, 200);

    public Colour Ambient { get; set; } = new(110, 110, 120);

    public Colour Sun { get; set; } = new(200, 190, 170);

    public Vector3 SunWay { get; set; } = new(0.4f, -1, 0.3f);

    public Colour Fog { get; set; } = new(120, 160, 200);

    public float FogNear { get; set; } = 900;

    public float FogFar { get; set; } = 4000;

    /// <summary>What blows through hair and cloth.</summary>
    public Vector3 Wind { get; set; }

    /// <summary>Kind of ground of single collision groups; the others are plain.</summary>
    public List<(int Group, int Kind)> Grounds { get; } = [];
}
