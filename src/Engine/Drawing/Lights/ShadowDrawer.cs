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
        view.Eye.W = 0;
        view.ShadowLamp = default;
        var size = drawing.Quality.ShadowSize;
        if (size == 0 || !camera.DrawsShadows || lights.Main is not { ShadowStrength: > 0 } light) return;
        var isDrawn = light.Kind == LightKind.Point
            ? DrawAround(camera, eye, light, poses, ref view)
            : DrawAlong(camera, eye, light, poses, ref view);
        if (isDrawn) view.Eye.W = light.ShadowStrength;
    }

    internal void Clear() => casters.Clear();

    bool DrawAlong(Camera camera, Vector3 eye, Light light, PoseList poses, ref ViewConstants view)
    {
        var toLight = FitAround(camera, eye, light, drawing.Quality.ShadowSize);
        FindCasters(camera, light, Frustum.Of(Matrix4x4.CreateTranslation(-eye) * toLight));
        if (casters.Count == 0) return false;
        BeginTexture();
        drawing.Device.SetView(view with { ViewProjection = toLight });
        foreach (var caster in casters) Draw(caster, eye, poses);

        // From clip space to places in the texture and the distances that it holds.
        view.Shadow = toLight * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
        return true;
    }

    bool DrawAround(Camera camera, Vector3 eye, Light light, PoseList poses, ref ViewConstants view)
    {
        if (light.Range <= LampNear) return false;
        var lamp = light.Transform.Position - eye;
        RenderTexture? faces = null;
        for (var face = 0; face < CubeFaces.Count; face++)
        {
            var toLight = Matrix4x4.CreateTranslation(-lamp) * CubeFaces.Turn(face) * CubeFaces.Projection(LampNear, light.Range);
            FindCasters(camera, light, Frustum.Of(Matrix4x4.CreateTranslation(-eye) * toLight));
            if (casters.Count == 0) continue;
            faces ??= BeginTexture();
            var (part, size) = (CubeFaces.Viewport(face), faces.Width);
            drawing.Device.SetTarget(faces, new Rect(part.X * size, part.Y * size, part.Width * size, part.Height * size));
            drawing.Device.SetView(view with { ViewProjection = toLight });
            foreach (var caster in casters) Draw(caster, eye, poses);
        }
        view.ShadowLamp = new Vector4(lamp, light.Range);
        return faces is not null;
    }

    RenderTexture BeginTexture()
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
        return texture;
    }

    /// <summary>The light's view of all that lies within the shadow distance before the camera.</summary>
    Matrix4x4 FitAround(Camera camera, Vector3 eye, Light light, int size)
    {
        var far = MathF.Min(camera.Far, drawing.Surroundings.ShadowDistance);
        var near = MathF.Min(camera.Near, far);
        var center = camera.ViewportToWorld(new Vector3(0.5f, 0.5f, (near + far) / 2)) - eye;
        var radius = MathF.Max(
            Vector3.Distance(camera.ViewportToWorld(new Vector3(0, 0, near)) - eye, center),
            Vector3.Distance(camera.ViewportToWorld(new Vector3(0, 0, far)) - eye, center));

        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(light.Transform.Rotation)) * Matrix4x4.CreateScale(1, 1, -1);
        var middle = Vector3.Transform(center, turn);
        // The picture moves by whole pixels of the texture only; otherwise the shadows' edges would crawl as the camera moves.
        var pixel = 2 * radius / size;
        var world = Vector3.Transform(eye, turn) + middle;
        middle -= new Vector3(world.X - MathF.Floor(world.X / pixel) * pixel, world.Y - MathF.Floor(world.Y / pixel) * pixel, 0);
        // Things that stand before the picture, towards the light, throw their shadows into it too.
        return turn * Projections.Orthographic(
            middle.X - radius, middle.X + radius, middle.Y - radius, middle.Y + radius, -middle.Z - radius * 2, -middle.Z + radius);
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
