/*
 * Turns the current item's light record into a point or spot light on a node of the current
 * effect. The node is found by a name made from the item's suffix, so SetModelNameSuffix has to
 * run first, and a later update then changes the same light. Colour, range and layers are written
 * anew on each update.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Game.Effects;

// Items that are lights.
partial class Velin
{
    const int PointLight = 0, SpotLight = 1;
    const int CharacterLayers = 1 << 11 | 1 << 12 | 1 << 15 | 1 << 17, ParticleLayers = 1 << 10;

    /// <summary>What is seen of a map has no layer of its own.</summary>
    const int PlainLayer = 1 << 0;

    /// <summary>In the order of a light's targets.</summary>
    static ReadOnlySpan<int> LitLayers => [CharacterLayers, MapLayers.SolidMask | PlainLayer, ParticleLayers];

    void UpdateLightFromInfo()
    {
        var info = Info<LightInfo>();
        var light = TakeBareNode(BuildObjectName("light", s_modelNameSuffix)).GetOrAdd<Light>();
        info.m_pos.CorrectPositionForOrvel();
        light.Transform.Position = info.m_pos;

        Color color = Unsafe.BitCast<uint, EffectProxy.ByteColor>(info.m_color);
        // Alpha dims the light: at 0.5, red, green and blue are halved.
        light.Color = MathUtils.Approximately(color.A, 1) ? color : color * new Color(color.A, color.A, color.A);
        light.Range = info.m_radius;
        light.Intensity = effectLightIntensity;
        light.CullingMask = 0;
        // Flag and layer share an index, so flags 1, 0, 1 light characters and particles but not
        // the map.
        for (var target = 0; target < LitLayers.Length; target++)
            if (info.m_enable[target] != 0) light.CullingMask |= LitLayers[target];

        if (info.m_type == PointLight) light.Kind = LightKind.Point;
        if (info.m_type != SpotLight) return;
        light.Kind = LightKind.Spot;
        light.SpotAngle = info.m_angle;
        info.m_vec.CorrectPositionForOrvel();
        light.Transform.Rotation = Rotations.Look(info.m_vec, Vector3.UnitY);
    }
}
