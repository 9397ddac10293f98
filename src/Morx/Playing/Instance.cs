namespace Velmor.Morx;

/// <summary>By these the client knows an instance in the records of the queues.</summary>
readonly record struct Caller(int InstanceID, int UniqueParam);

/// <summary>One effect that can be played, again and again.</summary>
sealed class Instance(EffectFile file, Caller caller, Surroundings surroundings, uint seed)
{
    public const int EndTrigger = 1;

    /// <summary>The time in which particles that stay are gone after the end.</summary>
    const float LeavingSeconds = 0.2f;

    /// <summary>Skipped time passes in steps of this length, and no more of it than any effect needs to settle.</summary>
    const float SkipStep = 1 / 15f, LongestSkip = 60;

    readonly List<int> triggers = new((int)CountOf.Trigger);
    bool isPaused, isEnding;
    float skip;

    public EffectFile File => file;

    public Caller Caller => caller;

    public Surroundings Surroundings => surroundings;

    public Look Look { get; } = new();

    public Placement Placement { get; } = new();

    public Emitter[] Emitters { get; private set; } = [];

    public VariantRecord Variant { get; private set; }

    public float Speed { get; set; } = 1;

    /// <summary>While all its parts are hidden its time stands still, so that nobody misses its beginning.</summary>
    public bool RestsWhileHidden { get; set; } = true;

    /// <summary>1 until the effect is ended; then it falls to 0.</summary>
    public float Presence { get; private set; }

    public PlayingStatus Status { get => file.Status == eFileStatus.Error ? PlayingStatus.None : field; private set; }

    public int ParticleCount
    {
        get
        {
            var count = 0;
            foreach (var emitter in Emitters) count += emitter.Particles.Length;
            return count;
        }
    }

    public int Bytes => Emitters.Sum(emitter => emitter.Bytes);

    /// <summary>The effect begins with the next step in which its file is there.</summary>
    public void Play(float startSeconds)
    {
        Stop();
        Status = PlayingStatus.Require;
        Skip(startSeconds);
    }

    public void Stop()
    {
        foreach (var emitter in Emitters) emitter.Clear();
        triggers.Clear();
        isPaused = isEnding = false;
        skip = 0;
        Status = PlayingStatus.None;
    }

    public void TogglePause() => isPaused = !isPaused;

    public void Skip(float seconds) => skip = Math.Clamp(skip + seconds, 0, LongestSkip);

    public void Kick(int trigger)
    {
        if (Status == PlayingStatus.Playing) Obey(trigger);
        else if (Status == PlayingStatus.Require && trigger is >= 1 and <= (int)CountOf.Trigger)
        {
            triggers.Remove(trigger);
            triggers.Add(trigger);
        }
    }

    public void Step(float seconds)
    {
        if (file.Status != eFileStatus.Loaded) return;
        // An effect that is loaded ahead takes its memory then, and not when it first plays.
        if (Emitters.Length < file.Emitters.Length) Emitters = MakeEmitters();
        if (Status == PlayingStatus.None) return;
        if (Look.IsHidden && RestsWhileHidden && !isEnding && !triggers.Contains(EndTrigger)) return;
        if (Status == PlayingStatus.Require) Begin();
        for (; skip > 0; skip = MathF.Max(0, skip - SkipStep)) Advance(MathF.Min(skip, SkipStep));
        if (!isPaused && seconds * Speed > 0) Advance(MathF.Min(seconds * Speed, LongestSkip));
    }

    void Begin()
    {
        Status = PlayingStatus.Playing;
        Presence = 1;
        Variant = file.Variants[0];
        StartEmitters(trigger: 0);
        foreach (var trigger in triggers) Obey(trigger);
        triggers.Clear();
    }

    Emitter[] MakeEmitters() => [.. file.Emitters.Select((_, index) => new Emitter(this, index, seed * 64 + (uint)index))];

    void Obey(int trigger)
    {
        if (isEnding || trigger < EndTrigger) return;
        if (trigger == EndTrigger)
        {
            isEnding = true;
            foreach (var emitter in Emitters) emitter.Close();
            return;
        }
        foreach (var variant in file.Variants)
            if (variant.Trigger == trigger) Variant = variant;
        StartEmitters(trigger);
    }

    void StartEmitters(int trigger)
    {
        foreach (var emitter in Emitters)
            if (emitter.Record.Trigger == trigger) emitter.Start();
    }

    void Advance(float seconds)
    {
        if (isEnding) Presence = MathF.Max(0, Presence - seconds / LeavingSeconds);
        var density = Variant.Density * (surroundings.IsLowSpec ? 0.5f : 1);
        var isBusy = false;
        foreach (var emitter in Emitters)
        {
            if (emitter.IsBusy) emitter.Step(seconds, density);
            // A part that a trigger starts keeps the effect waiting for it.
            isBusy |= emitter.IsBusy || emitter.Record.Trigger != 0 && !isEnding;
        }
        if (!isBusy) Status = PlayingStatus.None;
    }
}
