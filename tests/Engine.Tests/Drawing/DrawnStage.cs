/*
 * Sets up a hidden window, a world with a DrawingSystem and an orthographic camera for tests that
 * look at pixels. Tests add squares with Add, step and read with Draw, and read the same frame
 * again with Look. The world's log is gathered in Log, so tests can assert on what drawing
 * complained about.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

/// <summary>A world that is really drawn, into a window that nobody sees.</summary>
sealed class DrawnStage : IDisposable
{
    readonly SdlWindow window;

    internal DrawnStage(int width = 64, int height = 64)
    {
        window = new SdlWindow("test", new PixelSize(width, height), new PixelSize(width, height), isWatched: false);
        World = new World(new FrameTime());
        // Listens before the drawing system is made, so that lines written during its set-up are
        // kept too.
        World.Log.Written += (_, line) => Log.Add(line);
        Drawing = World.Add(new DrawingSystem(World, window, new OpenGlDevice(window, World.Log)) { QualityLevel = 4 });
        Camera = World.AddObject("camera").Add<Camera>();
        (Camera.IsOrthographic, Camera.OrthographicSize) = (true, 1);
    }

    internal World World { get; }

    internal DrawingSystem Drawing { get; }

    /// <summary>Looks along z at the square from (-1, -1) to (1, 1).</summary>
    internal Camera Camera { get; }

    internal List<string> Log { get; } = [];

    /// <summary>A mesh from (0, 0) to (1, 1) that faces the camera.</summary>
    internal static Mesh Square() => new()
    {
        Name = "square",
        Positions = [new(0, 0, 0), new(0, 1, 0), new(1, 1, 0), new(1, 0, 0)],
        TextureCoordinates = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Submeshes = [[0, 1, 2, 0, 2, 3]],
        Bounds = new Bounds(Vector3.Zero, new Vector3(1, 1, 0)),
    };

    internal MeshRenderer Add(Mesh mesh, Vector3 position, Color color, string shader = "Unlit/Texture")
    {
        var renderer = World.AddObject(mesh.Name).Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Transform.Position = position;
        // Each renderer gets a material of its own, so a test can change one without touching
        // others that share the mesh.
        renderer.Materials = [new Material(shader)];
        renderer.Materials[0]!.SetColor(ShaderProperty.Id("_Color"), color);
        return renderer;
    }

    /// <summary>Draws a frame and answers the colour at a place, from (-1, -1) to (1, 1).</summary>
    internal Color32 Draw(float x, float y)
    {
        World.StepFrame(draw: true);
        return Look(x, y);
    }

    /// <summary>
    /// Takes no step, so several places of one frame can be compared.
    /// </summary>
    internal Color32 Look(float x, float y) => At(Drawing.ReadScreen(), x, y);

    /// <summary>
    /// Row 0 is the top of the picture, so y is turned round. With 64 by 64 pixels, (0.5, 0.5) is
    /// column 48 in row 16. x must stay below 1 and y above -1, or the index leaves its row or the
    /// picture.
    /// </summary>
    internal static Color32 At(Picture picture, float x, float y) =>
        picture.Pixels[(int)((1 - y) / 2 * picture.Height) * picture.Width + (int)((x + 1) / 2 * picture.Width)];

    public void Dispose()
    {
        // The window goes last, as the world's device was made from it.
        World.Dispose();
        window.Dispose();
    }
}
