using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>A film for the core's camera: one key a frame, in the core's coordinates.</summary>
public sealed class CameraDataAsset : DataAsset
{
    [Setting] public CCam[] m_cam = [];

    public sealed class CCam
    {
        [Setting] public Vector3 m_pos;

        /// <summary>What it looks at.</summary>
        [Setting] public Vector3 m_ref;

        /// <summary>The field of view in degrees.</summary>
        [Setting] public float m_angle;

        [Setting] public float m_roll;
    }
}
