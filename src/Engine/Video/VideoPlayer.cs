using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>Plays a movie into a texture, and its sound beside all other sound.</summary>
public sealed class VideoPlayer : Component
{
    SceneObject? stage;
    double end;
    volatile float volume = 1;
    volatile bool isUnheard;

    /// <summary>Raised when the movie begins.</summary>
    public event Action? Started;

    /// <summary>Raised in its place, with the reason, when it can't.</summary>
    public event Action<string>? Failed;

    /// <summary>What <see cref="Play"/> plays.</summary>
    public VideoClip? Clip { get; set; }

    /// <summary>Where the pictures go.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set => volume = Math.Clamp(value, 0, 1);
    }

    /// <summary>From <see cref="Play"/> until the movie's end or <see cref="Stop"/>.</summary>
    public bool IsPlaying => stage is not null;

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play()
    {
        Stop();
        if (Clip.OrNull() is not { } clip || clip.Stage.Root.GetInChildren<Camera>(includeInactive: true) is null)
        {
            Failed?.Invoke("there is no clip with a camera on its stage");
            return;
        }
        stage = World.Copy(clip.Stage.Root, Owner);
        stage.GetInChildren<Camera>(includeInactive: true)!.Target = Target;
        end = World.Clock.UnscaledNow + clip.Length;
        if (clip.Sound is { } sound) World.GetOrNull<ISoundOutput>()?.PlayBeside(SourceOf(sound.Bytes));
        Started?.Invoke();
    }

    /// <summary>Ends picture and sound. The texture keeps the last picture.</summary>
    public void Stop()
    {
        if (stage is null) return;
        World.GetOrNull<ISoundOutput>()?.PlayBeside(null);
        stage.Destroy();
        stage = null;
    }

    protected internal override void OnFrame()
    {
        if (World.Clock.UnscaledNow >= end) Stop();
    }

    protected internal override void OnDisabled() => Stop();

    // The movie goes on beneath another window, but without its sound.
    protected internal override void OnFocusChanged(bool focused) => isUnheard = !focused;

    SoundSource SourceOf(byte[] sound)
    {
        var played = 0;
        return stretch =>
        {
            var samples = MemoryMarshal.Cast<byte, short>(sound.AsSpan());
            var gain = isUnheard ? 0 : volume / short.MaxValue;
            for (var i = 0; i < stretch.Length && played < samples.Length; i += 2)
            {
                var value = samples[played++] * gain;
                stretch[i] += value;
                stretch[i + 1] += value;
            }
        };
    }
}
