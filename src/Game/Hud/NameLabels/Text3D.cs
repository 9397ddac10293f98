using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>A name that follows somebody in the world. It grows with its distance, so that it keeps its size on the screen.</summary>
public sealed class Text3D : Component
{
    /// <summary>What is nearer than this, or behind the camera, is not shown.</summary>
    const float LeastDistance = 0.5f;

    /// <summary>The distance at which the label has <see cref="baseScale"/>.</summary>
    [Setting] float baseScreenW = 30;
    [Setting] float baseScale = 1;
    [Setting] bool isBillboard = true;
    [Setting] internal Label text = null!;

    Color originalColor;

    public string Text
    {
        get;
        set
        {
            field = value;
            text.SetLiteralText(value);
        }
    } = "";

    /// <summary>Whose name it is; nobody's while it is in the pool.</summary>
    public SceneObject? TrackingObject { get; set; }

    /// <summary>Its place in clip space: w is the distance.</summary>
    public Vector4 Coordinate { get; set; }

    public float FontAlpha { get; set; } = 1;

    public void SetTextMeshActive(bool status)
    {
        text.Enabled = status;
        Enabled = status;
    }

    protected override void OnCreated() => originalColor = text.Color;

    protected override void OnLateFrame()
    {
        var scale = Vector3.One * (Coordinate.W < LeastDistance ? 0 : baseScale * Coordinate.W / baseScreenW);
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
        text.Color = originalColor.WithAlpha(IsBehindPortrait || IsInPicture ? 0 : originalColor.A * FontAlpha);
        if (isBillboard && Current.MainCamera is { } camera) Transform.Rotation = camera.Transform.Rotation;
    }

    /// <summary>In the upper left corner it would lie over the own name and hearts. Its letters stand above its place.</summary>
    bool IsBehindPortrait =>
        UIController.toggleHUD is { } hud && hud.IsPlayerUI()
        && Current.MainCamera?.WorldToViewport(Transform.Position) is { X: < 0.32f, Y: > 0.74f };

    /// <summary>Whose picture is taken stands before another camera, far from his place in the world.</summary>
    bool IsInPicture => TrackingObject.OrNull()?.Get<ObjectAdapter>()?.cameraController.OrNull() is { IsDrawing: true };
}
