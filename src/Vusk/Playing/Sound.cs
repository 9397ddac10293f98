using System.Numerics;

namespace Velmor.Vusk;

/// <summary>What a sound handle names: its life from ready to ended, and its way into the mix. One object serves many in turn.</summary>
abstract class Sound(Mixer mixer)
{
    public const float LowestPitch = 1 / 16f;

    const float SwellSeconds = 0.02f;

    public Controls Controls;
    public Source Source;

    Fade envelope;
    Fade gate;
    bool isStopping;
    Vector3? gains;
    Vector2 dulled;
    Vector2 last;
    nint callback;
    nint userData;

    public ulong Handle { get; private set; }

    public VUSK_SOUND_STATE State { get; private set; }

    public bool IsAlive => State != VUSK_SOUND_STATE.INVALID;

    public bool HasBegun => State is VUSK_SOUND_STATE.PLAYING or VUSK_SOUND_STATE.PAUSED;

    public Bank Bank { get; private set; } = null!;

    public Category Category { get; private set; } = null!;

    /// <summary>Seconds of the sound that have passed; a loop goes on counting.</summary>
    public double Elapsed { get; protected set; }

    public abstract float Length { get; }

    /// <summary>Whether it would never end by itself.</summary>
    public virtual bool Loops => false;

    public Arrival Arrival => Source.Reach(mixer.Listener);

    /// <summary>From -1, all left, to 1.</summary>
    public float Pan => PanOf(Arrival);

    /// <summary>The volume that its bank gives it.</summary>
    protected float Level { get; set; }

    protected Reports Reports => mixer.Reports;

    protected virtual bool IsStereo => false;

    /// <summary>Whether it goes round and round from its very first moment.</summary>
    protected virtual bool HasNoBeginning => false;

    bool IsHeld => gate.IsOut || Category.IsHeld;

    /// <summary>Becomes a new, ready sound of the bank; false when the bank has none of that number.</summary>
    public bool Create(ulong handle, Bank bank, int number)
    {
        Controls = new();
        Source = new();
        Bank = bank;
        if (Load(number) is not { } category || mixer.FindCategory(category) is not { } found) return false;
        Handle = handle;
        Category = found;
        State = VUSK_SOUND_STATE.READY;
        Elapsed = 0;
        envelope = new(0);
        gate = new(1);
        isStopping = false;
        gains = null;
        dulled = last = Vector2.Zero;
        callback = 0;
        return true;
    }

    public void SetCallback(nint function, nint data) => (callback, userData) = (function, data);

    public bool Play(float fadeSeconds, float seekSeconds)
    {
        if (State != VUSK_SOUND_STATE.READY) return false;
        if (seekSeconds > 0 && float.IsFinite(seekSeconds))
        {
            Elapsed = seekSeconds;
            Seek(seekSeconds);
        }
        if (seekSeconds > 0 || HasNoBeginning)
        {
            // It begins in the middle of a wave, and swells from nothing.
            gains = Vector3.Zero;
            fadeSeconds = MathF.Max(fadeSeconds, SwellSeconds);
        }
        State = VUSK_SOUND_STATE.PLAYING;
        envelope.To(1, fadeSeconds);
        Report(SoundCallbackType.Start);
        return true;
    }

    /// <summary>It counts as playing until the fade is over. What can't be heard ends at once.</summary>
    public void Stop(float seconds)
    {
        isStopping = true;
        envelope.To(0, HasBegun && !IsHeld ? seconds : 0);
        if (envelope.IsOut) End();
    }

    public bool Suspend(float seconds) => Switch(VUSK_SOUND_STATE.PAUSED, 0, seconds);

    public bool Resume(float seconds) => Switch(VUSK_SOUND_STATE.PLAYING, 1, seconds);

    /// <summary>Adds its next block to the sum, and a share of it to what is sent into the room.</summary>
    public void Mix(Block voice, Block sum, Span<float> sent)
    {
        Controls.Advance(sum.Seconds);
        gate.Advance(sum.Seconds);
        if (!IsHeld || isStopping) envelope.Advance(sum.Seconds);

        // A sound that has just been held still gets the block that leads it down to silence.
        var goesOn = true;
        if (!IsHeld || gains.GetValueOrDefault() != Vector3.Zero)
        {
            var pitch = Controls.Pitch.Value * mixer.Pitch.Value * Source.Shift(mixer.Listener, sum.Seconds);
            voice.Clear(sum.Length);
            goesOn = Render(voice, pitch);
            Elapsed += sum.Seconds * pitch;
            Place(voice, sum, sent);
        }
        if (!goesOn || isStopping && envelope.IsOut) End();
        else if (IsHeld) gains = Vector3.Zero;
    }

    /// <summary>Takes what it needs from the bank and answers its category; null when there is no such number.</summary>
    protected abstract int? Load(int number);

    protected virtual void Seek(double seconds) { }

    /// <summary>Writes its next block, into the left channel alone unless it is stereo. False when that was the last.</summary>
    protected abstract bool Render(Block voice, float pitch);

    protected virtual void Report(SoundCallbackType what) => Reports.Add(new(callback, userData, what));

    bool Switch(VUSK_SOUND_STATE state, float gain, float seconds)
    {
        if (!HasBegun) return false;
        State = state;
        return gate.To(gain, seconds);
    }

    void End()
    {
        var hadBegun = HasBegun;
        State = VUSK_SOUND_STATE.INVALID;
        mixer.LetSink(last);
        last = Vector2.Zero;
        if (hadBegun) Report(SoundCallbackType.Finish);
    }

    float PanOf(in Arrival arrival)
    {
        // The far ear still hears something.
        const float Widest = 0.9f;
        return Math.Clamp(Controls.Pan.Value + arrival.Direction.X * Widest, -1, 1);
    }

    void Place(Block voice, Block sum, Span<float> sent)
    {
        var left = voice.Left;
        var right = IsStereo ? voice.Right : left;
        if (Controls.HasLowpass)
        {
            Controls.Dull(left, ref dulled.X);
            if (IsStereo) Controls.Dull(right, ref dulled.Y);
        }

        // The three gains are the whole one, and those of left and right.
        var arrival = Arrival;
        var gain = Level * Controls.Volume.Value * envelope.Value * gate.Value * Category.Gain * arrival.Gain;
        var sides = Block.GainsAt(PanOf(arrival));
        var to = new Vector3(1, sides.X, sides.Y) * gain;
        var from = gains ?? to;
        if (!Controls.SmoothsPan) from = new Vector3(1, sides.X, sides.Y) * from.X;
        if (!Controls.SmoothsVolume) from = from.X > 0 ? from * (gain / from.X) : to;
        Block.Add(left, sum.Left, from.Y, to.Y);
        Block.Add(right, sum.Right, from.Z, to.Z);
        Block.Add(left, sent, from.X * Category.Send, to.X * Category.Send);
        gains = to;
        last = new(left[^1] * to.Y, right[^1] * to.Z);
    }
}
