using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Holds a camera before the world's middle, with a projection that doesn't follow the shape of its target.</summary>
public sealed class SetProjectionMatrix : Component
{
    /// <summary>Half the opening of a view of 40 degrees, at a distance of 1.</summary>
    const float DefaultEdge = 0.36397022f;

    static readonly Vector3 Place = new(0, 0, -50);

    [Setting] public float left = -DefaultEdge;
    [Setting] public float right = DefaultEdge;
    [Setting] public float top = DefaultEdge;
    [Setting] public float bottom = -DefaultEdge;
    [Setting] public float camNear = 10;
    [Setting] public float camFar = 10000;
    [Setting] public Camera? targetCamera;
    [Setting] public float width = 640;
    [Setting] public float height = 480;
    [Setting] public Vector2 viewportPos;
    [Setting] public Vector2 viewportSize = Vector2.One;

    /// <summary>Like all matrices here it multiplies row vectors: its rows are the columns of the usual notation.</summary>
    public static Matrix4x4 PerspectiveOffCenter(float left, float right, float bottom, float top, float near, float far) =>
        Projections.Perspective(left, right, bottom, top, near, far);

    protected override void OnLateFrame()
    {
        if (targetCamera.OrNull() is not { } camera) return;
        top = camera.Near * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        bottom = -top;
        right = top * width / height;
        left = -right;
        camera.Viewport = new Rect(viewportPos.X, viewportPos.Y, viewportSize.X, viewportSize.Y);
        camera.SetProjection(PerspectiveOffCenter(left, right, bottom, top, camNear, camFar));
        camera.Transform.Position = Place;
        camera.Transform.LookAt(Vector3.Zero);
    }
}
