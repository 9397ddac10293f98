namespace Velmor.Engine;

/// <summary>
/// Something that changes over a stretch of time: a value on its way, a pause, or a <see cref="TweenSequence"/> of them. It
/// starts by itself in the next frame, can be waited for by routines, and ends when the object that it belongs to is destroyed.
/// </summary>
public abstract class Tween : IWaitable
{
    // Sums of 1/30 fall a hair short of the whole number that was asked for.
    private protected const double Tolerance = 1e-4;

    double time;
    float delay;
    int runs = 1;
    bool turnsBack;
    Action? atEnd;
    // Which run is shown, and which of its moments.
    int run;
    double shown;

    private protected Tween(SceneObject owner) => Owner = owner;

    /// <summary>True while it advances.</summary>
    public bool IsPlaying => !IsDone && !IsPaused;

    /// <summary>True once it has come to its end, was killed, or has lost its object.</summary>
    public bool IsDone { get => field || Owner.IsDestroyed; private set; }

    public bool IsPaused { get; private set; }

    internal SceneObject Owner { get; }

    internal TimeKind Clock { get; private set; }

    /// <summary>The frame in which it was begun; its first step is in the next one.</summary>
    internal int BegunIn { get; set; }

    /// <summary>True when a sequence moves it, and no longer the frame.</summary>
    internal bool IsInSequence { get; set; }

    /// <summary>Seconds from the start to the end with delay and all runs; infinite when it never ends.</summary>
    internal double Total => delay + (runs < 0 ? double.PositiveInfinity : Length * runs);

    /// <summary>Seconds of one run.</summary>
    private protected abstract double Length { get; }

    private protected Ease Shape { get; private set; }

    public Tween With(Ease ease)
    {
        Shape = ease;
        return this;
    }

    /// <summary>Waits before the first run.</summary>
    public Tween After(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Runs several times, or without end: each time from the start, or back and forth.</summary>
    public Tween Repeat(int times = -1, bool backAndForth = false)
    {
        runs = times;
        turnsBack = backAndForth;
        return this;
    }

    /// <summary>Follows another clock than game time. In a sequence the sequence's clock counts.</summary>
    public Tween On(TimeKind clock)
    {
        Clock = clock;
        return this;
    }

    /// <summary>Calls something at the end; not when it is killed.</summary>
    public Tween Then(Action action)
    {
        atEnd += action;
        return this;
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <summary>Ends the tween and leaves the value as it is now.</summary>
    public void Kill() => IsDone = true;

    /// <summary>Goes to the end at once; when it has none, to that of the present run.</summary>
    public void Complete()
    {
        if (IsDone) return;
        if (runs < 0) runs = run + 1;
        MoveTo(Total);
    }

    /// <summary>Begins anew from the start, also after the end.</summary>
    public void Restart()
    {
        Rewind();
        IsPaused = false;
        if (!IsInSequence) Tweens.Of(Owner.World).Add(this);
    }

    internal void Advance(double seconds) => MoveTo(time + seconds);

    /// <summary>Goes to a moment, counted from the start with the delay.</summary>
    internal void MoveTo(double to)
    {
        IsDone = to >= Total - Tolerance;
        time = IsDone ? Total : to;
        if (time >= delay) Show(time - delay);
        if (IsDone) atEnd?.Invoke();
    }

    /// <summary>Puts everything back to where it was before the start.</summary>
    internal void Rewind()
    {
        time = 0;
        run = 0;
        shown = 0;
        IsDone = false;
        Reset();
    }

    /// <summary>Goes from one moment of a run to another, either way.</summary>
    private protected abstract void Move(double from, double to);

    /// <summary>Shows the start of a run without passing what lies between.</summary>
    private protected abstract void Reset();

    void Show(double at)
    {
        var length = Length;
        var target = length > 0 ? (int)((at + Tolerance) / length) : 0;
        if (runs >= 0) target = Math.Min(target, runs - 1);
        for (; run < target; run++)
        {
            MoveInRun(length);
            if (turnsBack) continue;
            shown = 0;
            Reset();
        }
        run = target;
        MoveInRun(Math.Clamp(at - run * length, 0, length));

        void MoveInRun(double moment)
        {
            var to = turnsBack && run % 2 == 1 ? length - moment : moment;
            Move(shown, to);
            shown = to;
        }
    }
}
