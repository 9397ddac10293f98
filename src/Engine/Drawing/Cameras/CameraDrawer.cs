/*
 * Takes a camera from its events and settings to a finished picture, and draws screen canvases and
 * single meshes with the same machinery. Draw picks the target, gathers lights and view constants,
 * fills the queue, draws shadows, then solid things, transparent things and image steps, raising
 * the camera's events in between. The lists and the view are shared fields refilled for each
 * camera, so one camera's drawing must not begin in the middle of another's. Textures taken from
 * the drawing system on the way are handed back to it here.
 */
using System.Numerics;

namespace Velmor.Engine;

/// <summary>Draws cameras one after the other, each from its shadows to its image steps.</summary>
sealed class CameraDrawer(DrawingSystem drawing, World world)
{
    /// <summary>In pixels of the shadow texture.</summary>
    const float ShadowBlur = 1.2f;

    static readonly int DepthTexture = ShaderProperty.Id("_CameraDepthTexture");
    static readonly int ColorTexture = ShaderProperty.Id("_CameraColorTexture");

    /// <summary>
    /// Outlives a single camera: it is emptied when a frame begins, not between cameras or in
    /// EndFrame.
    /// </summary>
    readonly PoseList poses = new(drawing.Device);
    readonly LightSet lights = new();
    readonly DrawQueue queue = new();
    readonly ShadowDrawer shadows = new(drawing);
    readonly List<IImageStep> steps = [];
    readonly List<CanvasSheet> overlays = [];
    /// <summary>
    /// Changing this does nothing on the device until Resume sends it. The mesh overload of Draw
    /// also reads the eye from it, so it must still describe the camera being drawn.
    /// </summary>
    ViewConstants view;

    internal void BeginFrame() => poses.Clear();

    /// <summary>Lets go of what was drawn: a scene that ends now would otherwise live on until the next picture.</summary>
    internal void EndFrame()
    {
        queue.Clear();
        lights.Clear();
        shadows.Clear();
        steps.Clear();
        overlays.Clear();
    }

    /// <summary>Bones may have moved since the poses were taken.</summary>
    internal void RenewPoses() => poses.Renew();

    internal void Draw(Camera camera)
    {
        // Comes before this camera fills any shared list or the view, so a handler can draw
        // another camera here. Target, area, eye and steps are read afterwards, so what a handler
        // changes in them still counts.
        camera.Raise(CameraMoment.BeforeDrawing);
        camera.NoteDrawing();
        var (picture, area, eye) = (camera.Target.OrNull() ?? drawing.Screen, camera.PixelArea, camera.Eye);
        FindSteps(camera);
        // TrueForAll also holds for an empty list, so a camera without steps draws straight into
        // its picture. A single step that can't work in place gives the whole chain a temporary
        // picture.
        var target = steps.TrueForAll(static step => step.WorksInPlace) ? picture : BeginSteps(camera, picture, area);

        camera.ActiveTarget = target;
        lights.Choose(drawing.Lights, eye, drawing.Quality.Lights);
        Describe(camera, eye, area);
        queue.Fill(drawing, camera, eye, lights, poses);
        // Needs the filled view, which it takes by reference, and moves drawing elsewhere; hence
        // the Resume after it, which sends the view and returns to the camera's target.
        shadows.Draw(camera, eye, lights, poses, ref view);

        Resume(target, area);
        if (camera.Clear != CameraClear.Nothing) drawing.Device.Clear(camera.Clear == CameraClear.Color ? camera.Background : null);
        queue.DrawSolid(drawing);
        // Taken between solid and transparent things, so the copy holds only solid distances and
        // is ready for AfterSolid handlers.
        var depth = camera.WantsDepthTexture || steps.Exists(static step => step.ReadsDepth) ? ShareDepth(target, area) : null;
        Raise(camera, CameraMoment.AfterSolid, target, area);
        DrawTransparent(target, area);
        Raise(camera, CameraMoment.AfterTransparent, target, area);
        if (steps.Count > 0) RunSteps(target, picture);
        Raise(camera, CameraMoment.AfterDrawing, picture, area);
        // Handed back only after the last event, because steps and handlers may still read it.
        if (depth is not null) drawing.Return(depth);
    }

    /// <summary>Draws a mesh as the latest camera sees it.</summary>
    internal void Draw(Mesh mesh, Matrix4x4 placement, Material material, ShaderPass pass)
    {
        // The view is counted from the eye, so the placement must be too: with the eye at x =
        // 100000, a mesh at 100002 lands at 2. The matrix is a copy, so the caller's stays
        // unchanged.
        placement.Translation -= new Vector3(view.Eye.X, view.Eye.Y, view.Eye.Z);
        for (var i = 0; i < mesh.Submeshes.Length; i++)
        {
            drawing.Device.Draw(new MeshDraw
            {
                Mesh = mesh,
                Submesh = i,
                Pass = pass,
                Material = material,
                Placement = placement,
                Pose = -1,
                IsMirrored = placement.GetDeterminant() < 0,
            });
        }
    }

    /// <summary>Draws the canvases that lie on the screen itself.</summary>
    internal void DrawOverlays()
    {
        overlays.Clear();
        foreach (var canvas in drawing.Canvases)
        {
            if (canvas.Space != CanvasSpace.Overlay) continue;
            // Inserts from the back and passes only greater orders, so equal ones keep their order
            // in the list: 2, 1, 2 becomes 1, first 2, second 2.
            var at = overlays.Count;
            while (at > 0 && overlays[at - 1].SortingOrder > canvas.SortingOrder) at--;
            overlays.Insert(at, canvas);
        }
        if (overlays.Count == 0) return;

        var area = new Rect(0, 0, drawing.Screen.Width, drawing.Screen.Height);
        // One unit is one pixel, with (0, 0) in the lower left corner. A whole new value also
        // resets the eye to zero, which matches the origin handed to the canvases.
        view = new ViewConstants
        {
            ViewProjection = Projections.Orthographic(0, area.Width, 0, area.Height, -1000, 1000),
            View = Matrix4x4.Identity,
            Size = SizeOf(area),
            Range = new Vector4(-1000, 1000, (float)world.Clock.Now, 1),
        };
        Resume(drawing.Screen, area);
        // Masks count in the stencil, which cameras may have left in any state.
        if (overlays.Exists(static canvas => canvas.HasMasks)) drawing.Device.Clear(null);
        foreach (var canvas in overlays) canvas.Draw(drawing, Vector3.Zero);
    }

    void Describe(Camera camera, Vector3 eye, Rect area)
    {
        var surroundings = drawing.Surroundings;
        view.View = camera.ViewFromEye;
        view.ViewProjection = view.View * camera.Projection;
        view.Eye = new Vector4(eye, 0);
        view.Size = SizeOf(area);
        view.Range = new Vector4(camera.Near, camera.Far, (float)world.Clock.Now, camera.IsOrthographic ? 1 : 0);
        view.Ambient = (Vector4)surroundings.Ambient * surroundings.AmbientIntensity;
        // Must follow the line above, which fills all four parts; W then carries the blur instead
        // of the colour's alpha, and 0 means hard shadows.
        view.Ambient.W = drawing.Quality.HasSoftShadows ? ShadowBlur : 0;
        view.FogColor = surroundings.FogColor.WithAlpha(surroundings.HasFog ? 1 : 0);
        // Subtracting the enum values gives a number counted from Linear, which itself becomes 0.
        view.FogRange = new Vector4(
            surroundings.FogStart, surroundings.FogEnd, surroundings.FogDensity, surroundings.FogMode - FogMode.Linear);
        lights.Describe(eye, ref view);
    }

    /// <summary>Lets drawing go on where it was; others may have drawn elsewhere in the meantime.</summary>
    void Resume(RenderTexture target, Rect area)
    {
        drawing.Device.SetTarget(target, area);
        drawing.Device.SetView(view);
    }

    void Raise(Camera camera, CameraMoment moment, RenderTexture target, Rect area)
    {
        // Without handlers nothing has touched the device, so target and view need not be set
        // again.
        if (camera.Raise(moment)) Resume(target, area);
    }

    /// <summary>The picture is copied only in frames in which something bends it, just before the first such thing.</summary>
    void DrawTransparent(RenderTexture target, Rect area)
    {
        if (queue.FirstThatReads(ColorTexture) is not { } first)
        {
            queue.DrawTransparent(drawing, ..);
            return;
        }
        // The split is exact: with five things and the first reader at index 2, things 0 and 1 are
        // drawn and copied, then 2 to 4 are drawn.
        queue.DrawTransparent(drawing, ..first);
        var colors = drawing.TakeTemporary(target.Width, target.Height);
        drawing.Copy(target, colors);
        drawing.Globals.SetTexture(ColorTexture, colors);
        Resume(target, area);
        queue.DrawTransparent(drawing, first..);
        drawing.Return(colors);
    }

    RenderTexture ShareDepth(RenderTexture target, Rect area)
    {
        var depth = drawing.TakeTemporary(target.Width, target.Height, RenderTextureFormat.Depth, hasDepth: true);
        // Shaders read a copy, since the target's own depth goes on being used for drawing.
        drawing.Device.CopyDepth(target, depth);
        drawing.Globals.SetTexture(DepthTexture, depth);
        Resume(target, area);
        return depth;
    }

    void FindSteps(Camera camera)
    {
        steps.Clear();
        var components = camera.Owner.Components;
        // Steps run in the order of the object's components; stopped ones and those without work
        // are left out, so they cost no temporary picture.
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IImageStep step && components[i].IsRunning && step.HasWork) steps.Add(step);
    }

    /// <summary>Gives the camera a picture of its own for its steps to work on, with what it is to draw over.</summary>
    RenderTexture BeginSteps(Camera camera, RenderTexture picture, Rect area)
    {
        var own = drawing.TakeTemporary(picture.Width, picture.Height, hasDepth: true, samples: picture.Samples);
        // The last step writes to the real picture, so whatever the camera won't wipe or cover has
        // to be in the temporary one beforehand.
        if (camera.Clear != CameraClear.Color || area != new Rect(0, 0, picture.Width, picture.Height)) drawing.Copy(picture, own);
        return own;
    }

    void RunSteps(RenderTexture source, RenderTexture picture)
    {
        for (var i = 0; i < steps.Count; i++)
        {
            // The last step writes to the picture even if it could work in place. For steps A, B,
            // C with only B in place: A goes from the camera's texture to a new one, B stays
            // there, C goes to the picture.
            var target = i == steps.Count - 1 ? picture
                : steps[i].WorksInPlace ? source
                : drawing.TakeTemporary(picture.Width, picture.Height);
            try
            {
                steps[i].Process(drawing, source, target);
            }
            catch (Exception e)
            {
                // A failing step is logged and skipped by passing its input on, so later steps and
                // the picture still get an image.
                world.Log.Error($"{steps[i]}: {e}");
                drawing.Copy(source, target);
            }
            // When source and target are the same, the texture is still needed, or is the picture
            // itself, which was never borrowed.
            if (source != target) drawing.Return(source);
            source = target;
        }
    }

    /// <summary>
    /// The inverse sizes spare shaders a division; the area must not be empty, or they become
    /// infinite.
    /// </summary>
    static Vector4 SizeOf(Rect area) => new(area.Width, area.Height, 1 / area.Width, 1 / area.Height);
}
