namespace Velmor.Engine;

/// <summary>Tweens, pauses and calls that follow each other or run side by side.</summary>
public sealed class TweenSequence : Tween
{
    readonly List<(double At, Tween Part)> parts = [];
    double latest;

    internal TweenSequence(SceneObject owner) : base(owner) { }

    private protected override double Length
    {
        get
        {
            var length = 0.0;
            foreach (var (at, part) in parts) length = Math.Max(length, at + part.Total);
            return length;
        }
    }

    /// <summary>Begins when everything before it has ended.</summary>
    public TweenSequence Append(Tween part) => Insert(Length, part);

    /// <summary>Begins together with what was added last.</summary>
    public TweenSequence Join(Tween part) => Insert(latest, part);

    /// <summary>Begins some seconds after the sequence.</summary>
    public TweenSequence Insert(double at, Tween part)
    {
        part.IsInSequence = true;
        latest = at;
        var place = parts.Count;
        while (place > 0 && parts[place - 1].At > at) place--;
        parts.Insert(place, (at, part));
        return this;
    }

    /// <summary>Lets time pass after everything before it.</summary>
    public TweenSequence Wait(float seconds) => Append(new Delay(Owner, seconds));

    /// <summary>Calls something when everything before it has ended.</summary>
    public TweenSequence Call(Action action) => Append(new Delay(Owner, 0f).Then(action));

    /// <summary>Calls something some seconds after the sequence has begun.</summary>
    public TweenSequence Call(double at, Action action) => Insert(at, new Delay(Owner, 0f).Then(action));

    private protected override void Move(double from, double to)
    {
        if (to < from)
        {
            MoveBack(to);
            return;
        }
        for (var i = 0; i < parts.Count; i++)
        {
            var (at, part) = parts[i];
            if (at <= to + Tolerance && !part.IsDone) part.MoveTo(Math.Max(to - at, 0));
        }
    }

    private protected override void Reset()
    {
        for (var i = parts.Count - 1; i >= 0; i--) parts[i].Part.Rewind();
    }

    void MoveBack(double to)
    {
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            var (at, part) = parts[i];
            if (to <= at) part.Rewind();
            else if (to < at + part.Total) part.MoveTo(to - at);
        }
    }
}
