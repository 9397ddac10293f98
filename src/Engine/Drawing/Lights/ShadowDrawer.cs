using System.Numerics;

namespace Velmor.Engine;

/// <summary>Draws what the main light sees, so that shaders know which places it doesn't reach.</summary>
sealed class ShadowDrawer(DrawingSystem drawing)
{
    static readonly int ShadowTexture = ShaderProperty.Id("_ShadowTexture");

    readonly List<Renderer> casters = [];
    RenderTexture? texture;

    /// <summary>Completes the view with the shadow, or leaves it without one.</summary>
    internal void Draw(Camera camera, Vector3 eye, LightSet lights, PoseList poses, ref ViewConstants view)
    {
        view.Eye.W = 0;
        var size = drawing.Quality.ShadowSize;
        if (size == 0 || lights.Main is not { ShadowStrength: > 0 } light) return;
        var toLight = FitAround(camera, eye, light, size);
        FindCasters(camera, light, Frustum.Of(Matrix4x4.CreateTranslation(-eye) * toLight));
        if (casters.Count == 0) return;

        if (texture?.Width != size)
        {
            texture?.Destroy();
            texture = new RenderTexture(size, size, RenderTextureFormat.Depth) { Name = "Shadow" };
            drawing.Globals.SetTexture(ShadowTexture, texture);
        }
        drawing.SetTarget(texture);
        drawing.Device.Clear(null);
        drawing.Device.SetView(view with { ViewProjection = toLight });
        foreach (var caster in casters) Draw(caster, eye, poses);

        // From clip space to places in the texture and the distances that it holds.
        view.Shadow = toLight * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
        view.Eye.W = light.ShadowStrength;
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
