/*
 * Draws the seen effects and, if asked, the developers' lines, between taking the device over and
 * giving it back. Emitters fill one batch through EmitterShaper, and the batch's sink counts the
 * triangles and passes them to the surface.
 */
using System.Runtime.CompilerServices;

namespace Velmor.Morx;

/// <summary>Draws what a camera sees into the target that the client has set.</summary>
sealed class Painter : IDisposable
{
    readonly GlSurface surface;
    readonly Batch batch;
    /// <summary>
    /// Grows in the sink. The overlay's triangles land here too, but only after Triangles has been
    /// set.
    /// </summary>
    int drawn;

    public Painter(Func<string, nint> findDrawingFunction, uint vertexBytes)
    {
        surface = new GlSurface(findDrawingFunction);
        // The batch counts in vertices, so the bytes are divided by a vertex's size.
        batch = new Batch((int)(vertexBytes / Unsafe.SizeOf<Vertex>()), (triangles, texture) =>
        {
            drawn += triangles.Length / 3;
            surface.Draw(triangles, texture);
        });
    }

    /// <summary>Of the last draw that had effects.</summary>
    public int Triangles { get; private set; }

    public void Draw(ref readonly DRAWPARAMETER draw, List<Sight.Seen> seen, Runtime runtime)
    {
        using var kept = surface.Begin();
        if (seen.Count > 0) DrawEffects(in draw, seen, runtime.Sight.Fog);
        if (draw.DebugInfoType == eDebugInfoType.Disable) return;
        // Top is 0 and bottom the height, so places are pixels with y downwards.
        surface.Aim(Matrix4x4.CreateOrthographicOffCenter(0, draw.PixelWidth, draw.PixelHeight, 0, -1, 1), 0, 0, testsDepth: false);
        batch.Texture = 0;
        Overlay.Write(batch, draw.PixelHeight, runtime.Profile.Lines(draw.DebugInfoType));
        batch.Flush();
    }

    public void Dispose() => surface.Dispose();

    void DrawEffects(ref readonly DRAWPARAMETER draw, List<Sight.Seen> seen, Fog fog)
    {
        drawn = 0;
        // With the scene's depth at hand the shader does the hiding, and softly.
        surface.Aim(draw.ProjectionMatrix, (uint)draw.RenderTexturePtr, (uint)draw.DepthTexturePtr, testsDepth: draw.DepthTexturePtr == 0);
        foreach (var one in seen)
        {
            var (look, file) = (one.Instance.Look, one.Instance.File);
            foreach (var emitter in one.Instance.Emitters)
            {
                ref readonly var record = ref emitter.Record;
                if (emitter.Particles.IsEmpty || !look.Shows(record.Part)) continue;
                // Bending needs the scene's colours to work on.
                if (record.Blend == ParticleBlend.Bend && draw.RenderTexturePtr == 0) continue;
                // Must precede the shaper: a change flushes earlier triangles under their own
                // texture.
                batch.Texture = look.TextureOf(record.Texture, file.TextureLabels);
                new EmitterShaper(one, emitter, in draw, fog).Draw(batch);
            }
        }
        // Must come before the count is read and before the overlay aims anew.
        batch.Flush();
        Triangles = drawn;
    }
}
