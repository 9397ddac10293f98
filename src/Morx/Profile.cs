/*
 * Gathers the runtime's counts, memory sizes and timings and turns them into lines of text for
 * each kind of debug display. The runtime reports its times through Stepped and Drew; only these
 * and the peak are stored, while the rest is computed whenever it is read.
 */
namespace Velmor.Morx;

/// <summary>What the runtime costs, for developers.</summary>
sealed class Profile(Runtime runtime)
{
    TimeSpan stepTime, drawTime;
    int mostParticles;

    /// <summary>
    /// Instances count with the full capacity of their emitters, not just living particles. The
    /// video sizes are 0 until a painter exists.
    /// </summary>
    public MemoryInfo Memory => new()
    {
        Count = runtime.Files.Count,
        Size = runtime.Files.Bytes + runtime.Instances.Sum(instance => instance.Bytes),
        VertexBufferSize = runtime.Painter is null ? 0 : (int)runtime.Limits.VertexBytes,
        TextureSize = runtime.Painter is null ? 0 : FigureAtlas.Bytes,
    };

    int Particles
    {
        get
        {
            var count = 0;
            foreach (var instance in runtime.Instances) count += instance.ParticleCount;
            return count;
        }
    }

    IEnumerable<Instance> Playing => runtime.Instances.Where(instance => instance.Status == PlayingStatus.Playing);

    public void Stepped(TimeSpan time)
    {
        stepTime = time;
        // The peak is sampled once after each step.
        mostParticles = Math.Max(mostParticles, Particles);
    }

    /// <summary>
    /// Keeps the last reported time, as the runtime reports no draw in which nothing was seen.
    /// </summary>
    public void Drew(TimeSpan time) => drawTime = time;

    public void ResetMost() => mostParticles = 0;

    /// <summary>
    /// The playing list is evaluated only when enumerated, so read it before instances change.
    /// </summary>
    public IEnumerable<string> Lines(eDebugInfoType kind) => kind switch
    {
        eDebugInfoType.Profile =>
            [$"instances {runtime.Instances.Count}", $"playing {Playing.Count()}", $"particles {Particles}", $"most {mostParticles}"],
        eDebugInfoType.Geometry => [$"particles {Particles}", $"triangles {runtime.Painter?.Triangles ?? 0}"],
        eDebugInfoType.Memory => [$"system {Memory.Size >> 10} kb", $"video {Memory.VertexBufferSize + Memory.TextureSize >> 10} kb"],
        eDebugInfoType.Data => [$"files {runtime.Files.Count}", $"loading {runtime.Files.Loading}"],
        eDebugInfoType.ProcessingTime => [$"step {stepTime.TotalMicroseconds:0} us", $"draw {drawTime.TotalMicroseconds:0} us"],
        eDebugInfoType.ProcessingTimePlaying => Playing.Select(instance => $"{instance.File.Name} {instance.ParticleCount}"),
        eDebugInfoType.Network => ["no editor link"],
        _ => [],
    };
}
