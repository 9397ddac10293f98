/*
 * Compares, at intervals, the squared distance between its object and the camera position held by
 * MorxSystem with a squared limit, and enables or disables the instance given to Initialize.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Switches an effect off while the main camera is far from it.</summary>
public sealed class MorxDistanceClip : Component
{
    MorxInstanceBase? ShowHideInstance;
    float ShowHideDistanceSq, ShowHideUpdateInterval, ShowHideUpdateIntervalRest;

    public void Initialize(MorxInstanceBase instance, float distance, float updateInterval)
    {
        ShowHideInstance = instance;
        ShowHideDistanceSq = distance * distance;
        ShowHideUpdateInterval = updateInterval;
    }

    protected override void OnLateFrame()
    {
        ShowHideUpdateIntervalRest -= World.Clock.Delta;
        if (ShowHideUpdateIntervalRest > 0) return;
        ShowHideUpdateIntervalRest = ShowHideUpdateInterval;
        var distanceSq = Vector3.DistanceSquared(MorxSystem.DistanceClipCameraPosition, Transform.Position);
        // With a distance of 10 the limit is 100: 99 enables, 101 disables, and exactly 100
        // changes nothing.
        if (distanceSq != ShowHideDistanceSq) ShowHideInstance.OrNull()?.Enabled = distanceSq < ShowHideDistanceSq;
    }
}
