using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Effects;

/// <summary>One colour over the whole screen, with or without a round hole that closes as the colour comes.</summary>
public sealed class FillView : Component
{
    /// <summary>The hole's radius before it begins to close, in heights of the screen.</summary>
    const float OpenRadius = 2;

    [Setting] HoleView holeView = null!;

    public enum Hole
    {
        None,
        OnTarget,
        InMiddle,
        InCorner,
    }

    /// <summary>The target is the client's point, not the core's.</summary>
    internal bool quendSpotFadeEnable { get; set; }

    internal Vector3 quendSpotTargetPosition { get; set; }

    internal void Draw(FadeManager.CScreenFade slot)
    {
        Owner.Active = true;
        if (FindHole(slot) is { } place) holeView.SetHole(place * World.Get<UserInterface>().ScreenSize, OpenRadius * slot.Opening);
        else holeView.SetRadius(0);
        holeView.SetBackgroundColor(slot.Shade);
    }

    /// <summary>A point behind the camera is taken to the corner on its side.</summary>
    static Vector2 ToViewport(Vector3 target, Camera camera)
    {
        var eye = camera.Transform;
        var way = target - eye.Position;
        if (Vector3.Dot(way, eye.Forward) > 0) return Vector2.Clamp(camera.WorldToViewport(target).AsVector2(), Vector2.Zero, Vector2.One);
        return new(Vector3.Dot(way, eye.Right) >= 0 ? 1 : 0, Vector3.Dot(way, eye.Up) >= 0 ? 1 : 0);
    }

    Vector2? FindHole(FadeManager.CScreenFade slot) => (Hole)slot.m_type switch
    {
        Hole.OnTarget when FindTarget(slot) is { } target && Current.MainCamera is { } camera =>
            ToViewport(target + Vector3.UnitY * slot.m_h, camera),
        Hole.InMiddle => new Vector2(0.5f),
        Hole.InCorner => Vector2.One,
        _ => null,
    };

    unsafe Vector3? FindTarget(FadeManager.CScreenFade slot)
    {
        if (quendSpotFadeEnable) return quendSpotTargetPosition;
        if (slot.m_posPtr == 0) return null;
        var position = *(Vector3*)slot.m_posPtr;
        position.CorrectPositionForOrvel();
        return position;
    }
}
