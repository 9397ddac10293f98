using System.Numerics;

namespace Velmor.Engine;

/// <summary>Draws what the main light sees, so that shaders know which places it doesn't reach.</summary>
sealed class ShadowDrawer(DrawingSystem drawing)
{
    /// <summary>What is nearer to a point light casts no shadow; "surface.glsl" counts with the same.</summary>
    const float LampNear = 1;

    static readonly int ShadowTexture = ShaderProperty.Id("_ShadowTexture");

    readonly List<Renderer> casters = [];
    RenderTexture? texture;

    /// <summary>Completes the view with the shadow, or leaves it without one.</summary>
    internal void Draw(Camera camera, Vector3 eye, LightSet lights, PoseList poses, ref ViewConstants view)
    {
        (view.Eye.W, view.ShadowLamp, view.ShadowCascades) = (0, default, 0);
        var quality = drawing.Quality;
        if (quality.ShadowSize == 0 || !camera.DrawsShadows || lights.Main is not { ShadowStrength: > 0 } light) return;
        var cascades = light.Kind == LightKind.Point ? 1 : quality.ShadowCascades;
        var isDrawn = light.Kind == LightKind.Point
            ? DrawAround(camera, eye, light, poses, ref view)
            : DrawAlong(camera, eye, light, poses, ref view, cascades);
        if (isDrawn) (view.Eye.W, view.ShadowCascades) = (light.ShadowStrength, cascades);
    }

    internal void Clear() => casters.Clear();

    bool DrawAlong(Camera camera, Vector3 eye, Light light, PoseList poses, ref ViewConstants view, int cascades)
    {
        var far = MathF.Min(camera.Far, drawing.Surroundings.ShadowDistance);
        var reach = 2 * BallAround(camera, eye, camera.Near, far).Radius;
        // "surface.glsl" finds several cascades two in a row.
        var share = cascades > 1 ? 0.5f : 1;
        var (isDrawn, near) = (false, camera.Near);
        for (var i = 0; i < cascades; i++)
        {
            var end = far * MathF.Pow((i + 1f) / cascades, 2);
            var ball = BallAround(camera, eye, near, end);
            near = end;
            var toLight = FitAround(ball, reach, eye, light, drawing.Quality.ShadowSize * share);
            var area = new Rect(i % 2 * share, i / 2 * share, share, share);
            isDrawn |= DrawPart(camera, eye, light, poses, view with { ViewProjection = toLight }, area, !isDrawn);
            // From clip space to places in the cascade and the distances that it holds.
            view.Shadows[i] = toLight * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
        }
        return isDrawn;
    }

    bool DrawAround(Camera camera, Vector3 eye, Light light, PoseList poses, ref ViewConstants view)
    {
        if (light.Range <= LampNear) return false;
        var lamp = light.Transform.Position - eye;
        var isDrawn = false;
        for (var face = 0; face < CubeFaces.Count; face++)
        {
            var toLight = Matrix4x4.CreateTranslation(-lamp) * CubeFaces.Turn(face) * CubeFaces.Projection(LampNear, light.Range);
            isDrawn |= DrawPart(
                camera, eye, light, poses, view with { ViewProjection = toLight }, CubeFaces.Viewport(face), !isDrawn);
        }
        view.ShadowLamp = new Vector4(lamp, light.Range);
        return isDrawn;
    }

    /// <summary>Fills an area of the texture, whose whole is (0, 0, 1, 1); false when nothing there casts a shadow.</summary>
    bool DrawPart(Camera camera, Vector3 eye, Light light, PoseList poses, in ViewConstants view, Rect area, bool isFirst)
    {
        FindCasters(camera, light, Frustum.Of(Matrix4x4.CreateTranslation(-eye) * view.ViewProjection));
        if (casters.Count == 0) return false;
        if (isFirst) BeginTexture();
        var size = texture!.Width;
        drawing.Device.SetTarget(texture, new Rect(area.X * size, area.Y * size, area.Width * size, area.Height * size));
        drawing.Device.SetView(view);
        foreach (var caster in casters) Draw(caster, eye, poses);
        return true;
    }

    void BeginTexture()
    {
        var size = drawing.Quality.ShadowSize;
        if (texture?.Width != size)
        {
            texture?.Destroy();
            texture = new RenderTexture(size, size, RenderTextureFormat.Depth) { Name = "Shadow" };
            drawing.Globals.SetTexture(ShadowTexture, texture);
        }
        drawing.SetTarget(texture);
        drawing.Device.Clear(null);
    }

    /// <summary>Holds all that the camera sees between two distances.</summary>
    static (Vector3 Center, float Radius) BallAround(Camera camera, Vector3 eye, float near, float far)
    {
        near = MathF.Min(near, far);
        var center = camera.ViewportToWorld(new Vector3(0.5f, 0.5f, (near + far) / 2)) - eye;
        var radius = MathF.Max(
            Vector3.Distance(camera.ViewportToWorld(new Vector3(0, 0, near)) - eye, center),
            Vector3.Distance(camera.ViewportToWorld(new Vector3(0, 0, far)) - eye, center));
        return (center, radius);
    }

    /// <summary>The light's view of a ball, and of what throws its shadow into it from within a reach towards the light.</summary>
    static Matrix4x4 FitAround((Vector3 Center, float Radius) ball, float reach, Vector3 eye, Light light, float pixels)
    {
        var (center, radius) = ball;
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(light.Transform.Rotation)) * Matrix4x4.CreateScale(1, 1, -1);
        var middle = Vector3.Transform(center, turn);
        // The picture moves by whole pixels of the texture only; otherwise the shadows' edges would crawl as the camera moves.
        var pixel = 2 * radius / pixels;
        var world = Vector3.Transform(eye, turn) + middle;
        middle -= new Vector3(world.X - MathF.Floor(world.X / pixel) * pixel, world.Y - MathF.Floor(world.Y / pixel) * pixel, 0);
        return turn * Projections.Orthographic(
            middle.X - radius, middle.X + radius, middle.Y - radius, middle.Y + radius, -middle.Z - reach, -middle.Z + radius);
    }

    void FindCasters(Camera camera, Light light, in Frustum frustum)
    {
        casters.Clear();
        var mask = camera.CullingMask & light.CullingMask;
        foreach (var renderer in drawing.Renderers)
        {
            if (renderer.ShadowCasting == ShadowCasting.Off || (mask & 1 << renderer.Owner.Layer) == 0) continue;
            if (renderer.Shape.Exists() && frustum.Touches(renderer.WorldBounds)) casters.Add(renderer);
        }
    }

    void Draw(Renderer caster, Vector3 eye, PoseList poses)
    {
        var mesh = caster.Shape!;
        var seen = new SeenObject(caster, mesh, eye, 0, poses);
        for (var i = 0; i < caster.Materials.Length && i < mesh.Submeshes.Length; i++)
            if (caster.Materials[i].OrNull() is { } material
                && drawing.Shaders.Find(material.Shader)?.Pass(ShaderPass.Shadow) is { IsLeftOut: false } pass)
                seen.Draw(drawing.Device, i, material, pass);
    }
}
