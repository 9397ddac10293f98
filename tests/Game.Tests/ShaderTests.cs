/*
 * Runs each pass of each registered shader once on a real OpenGL device and expects the log to
 * stay silent. The log is hooked before the device and the shaders exist, so that what they write
 * while being set up counts as well.
 */
using Velmor.Engine;

namespace Velmor.Game.Tests;

public class ShaderTests
{
    [Fact]
    public void All_looks_of_the_game_compile()
    {
        var size = new PixelSize(16, 16);
        using var window = new SdlWindow("test", size, size, isWatched: false);
        using var world = new World(new FrameTime());
        var errors = new List<string>();
        world.Log.Written += (_, line) => errors.Add(line);
        var drawing = world.Add(new DrawingSystem(world, window, new OpenGlDevice(window, world.Log)));
        drawing.Shaders.Add(typeof(FrameTable).Assembly);
        var (source, target) = (new RenderTexture(4, 4), new RenderTexture(4, 4));
        // The 4 by 4 textures only give each pass something to draw; their content is not looked
        // at.
        foreach (var shader in drawing.Shaders.All)
            for (var pass = 0; pass < shader.Passes.Length; pass++) drawing.Copy(source, target, new Material(shader.Name), pass);
        Assert.Empty(errors);
        Assert.NotNull(drawing.Shaders.Find("qarn/Character/CharacterBaseShader_Phong"));
    }
}
