namespace Velmor.Engine;

/// <summary>Plays one clip at a time on its object and the nodes below, forwards or backwards.</summary>
public sealed class ClipPlayer : Component, IAnimated
{
    readonly Pose pose = new();
    AnimatedNodes nodes = null!;
    Playhead head = new(0f);
    bool runs;
    bool wasMoved;

    /// <summary>The clip that plays, or that <see cref="Play()"/> begins with.</summary>
    [Setting]
    public AnimationClip? Clip { get; set; }

    /// <summary>More clips, to be played by their names.</summary>
    [Setting]
    public List<AnimationClip> Clips { get; private set; } = [];

    [Setting]
    public bool PlaysAutomatically { get; set; }

    /// <summary>Clip seconds in a second; below 0 the clip runs backwards.</summary>
    [Setting]
    public float Speed { get; set; } = 1f;

    /// <summary>Lets the clip go on in a pause.</summary>
    [Setting]
    public bool UsesUnscaledTime { get; set; }

    /// <summary>False once the end is reached; setting <see cref="Time"/> back lets it go on.</summary>
    public bool IsPlaying => runs && !IsAtEnd;

    /// <summary>Where the clip is, in seconds. It isn't reduced to one run of a clip that loops.</summary>
    public float Time
    {
        get => head.Time;
        set
        {
            head.Seek(value, Speed * FrameSeconds);
            wasMoved = true;
        }
    }

    /// <summary>Where playing ends; null for the end of a clip that doesn't loop.</summary>
    public float? Duration { get; set; }

    float End => Duration ?? (Clip.OrNull() is { Loops: false } clip ? clip.Length : float.PositiveInfinity);

    float Beginning => Clip.OrNull() is { Loops: true } ? float.NegativeInfinity : 0f;

    bool IsAtEnd => Speed < 0f ? head.Time <= Beginning : head.Time >= End;

    float FrameSeconds => UsesUnscaledTime ? Clock.Step : World.Clock.Delta;

    /// <summary>Plays the clip from its beginning, or from its end when it runs backwards.</summary>
    public void Play()
    {
        if (Clip.OrNull() is not { } clip) return;
        head = new Playhead(Speed < 0f ? Duration ?? clip.Length : 0f);
        runs = true;
        wasMoved = true;
    }

    /// <summary>Plays one of the clips from its beginning; false when there is none of this name.</summary>
    public bool Play(string clipName)
    {
        if (Clips.Find(c => c.Name == clipName) is not { } clip) return false;
        Clip = clip;
        Play();
        return true;
    }

    /// <summary>Goes on from where the clip is.</summary>
    public void Resume() => runs = true;

    /// <summary>Leaves everything as it stands.</summary>
    public void Stop() => runs = false;

    void IAnimated.Animate(ClipEvents events)
    {
        if (!runs || IsAtEnd && !wasMoved || Clip.OrNull() is not { } clip) return;
        wasMoved = false;
        var to = head.Time + Speed * FrameSeconds;
        head.Advance((Speed < 0f ? MathF.Max(to, Beginning) : MathF.Min(to, End)) - head.Time, clip, Owner, events);
        var bound = nodes.Bind(clip);
        pose.CopyFrom(nodes.Rest);
        bound.Sample(head.Time, pose);
        nodes.Write(pose);
    }

    protected internal override void OnCreated() => nodes = new AnimatedNodes(Owner);

    protected internal override void OnEnabled()
    {
        AnimationStage.Of(World).Add(this);
        if (PlaysAutomatically) Play();
    }

    protected internal override void OnDisabled() => AnimationStage.Of(World).Remove(this);
}
