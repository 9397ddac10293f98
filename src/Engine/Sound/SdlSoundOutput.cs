using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Velmor.Engine;

/// <summary>The system's loudspeakers. Where there is no sound device, SDL's driver "dummy" plays into nothing.</summary>
public sealed unsafe class SdlSoundOutput : ISoundOutput
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    readonly SDL_AudioStream* stream;
    readonly Log log;
    readonly float[] samples = new float[4096];
    GCHandle self;
    volatile SoundSource? source;
    volatile SoundSource? beside;

    public SdlSoundOutput(Log log)
    {
        this.log = log;
        self = GCHandle.Alloc(this);
        AlsaComplaints.Silence();
        // With SDL's own 1024 the sound crackles where the processor is busy, as when it has to draw.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = ISoundOutput.Rate };
        stream = Open(&format);
        if (stream == null)
        {
            log.Warning($"There is no sound device ({SDL_GetError()}); the game plays silently");
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
            stream = Open(&format);
        }
        if (stream == null) throw new InvalidOperationException($"No sound output: {SDL_GetError()}");
        SDL_ResumeAudioStreamDevice(stream);
    }

    public void Play(SoundSource? source) => this.source = source;

    public void PlayBeside(SoundSource? source) => beside = source;

    public void Dispose()
    {
        if (!self.IsAllocated) return;
        source = null;
        // Waits for a callback under way, so nothing reaches for the handle afterwards. A device that the system holds
        // would keep it waiting for ever: then the handle stays.
        if (!Task.Run(() => SDL_DestroyAudioStream(stream)).Wait(Patience)) return;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        self.Free();
    }

    SDL_AudioStream* Open(SDL_AudioSpec* format) =>
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, format, &Fill, GCHandle.ToIntPtr(self))
            : null;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint self, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        if (GCHandle.FromIntPtr(self).Target is SdlSoundOutput output) output.Fill(stream, wantedBytes);
    }

    void Fill(SDL_AudioStream* stream, int wantedBytes)
    {
        for (var left = wantedBytes / (2 * sizeof(float)); left > 0;)
        {
            var count = Math.Min(left, samples.Length / 2);
            var stretch = samples.AsSpan(0, count * 2);
            stretch.Clear();
            if (!TryFill(stretch, source)) source = null;
            if (!TryFill(stretch, beside)) beside = null;
            fixed (float* start = stretch) SDL_PutAudioStreamData(stream, (nint)start, stretch.Length * sizeof(float));
            left -= count;
        }
    }

    bool TryFill(Span<float> stretch, SoundSource? from)
    {
        try
        {
            from?.Invoke(stretch);
            return true;
        }
        catch (Exception e)
        {
            log.Error($"The sound stopped: {e}");
            return false;
        }
    }
}
