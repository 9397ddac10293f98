namespace Velmor.Engine;

/// <summary>What an animator leaves out while no camera sees anything of its object.</summary>
public enum AnimatorCulling
{
    Nothing,
    /// <summary>Time goes on and events come, but no pose is written.</summary>
    Poses,
    Everything,
}

/// <summary>
/// Plays a controller's states on its object and the nodes below. The pose is written anew in every frame, also in a
/// pause and at speed 0, so that others can turn a node a little further after it.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    readonly HashSet<string> unknownNames = [];
    readonly Pose pose = new();
    readonly List<Renderer> renderers = [];
    int renderersVersion = -1;
    AnimatorGraph? graph;
    LayerPlayer[] layers = [];

    /// <summary>Another controller starts the animator anew, except for a copy of the present one: there it goes on.</summary>
    [Setting]
    public AnimatorController? Controller
    {
        get;
        set
        {
            field = value;
            if (!ReferenceEquals(value?.Graph, graph)) Restart();
        }
    }

    /// <summary>Multiplies the speed of all states and fades.</summary>
    [Setting]
    public float Speed { get; set; } = 1f;

    [Setting]
    public AnimatorCulling Culling { get; set; }

    /// <summary>Lets the animator go on in a pause.</summary>
    [Setting]
    public bool UsesUnscaledTime { get; set; }

    /// <summary>Whether states and parameters outlast a time in which the object is inactive; otherwise the animator starts anew.</summary>
    [Setting]
    public bool KeepsStateWhenInactive { get; set; }

    public int LayerCount => layers.Length;

    /// <summary>The controller's parameters, in its order.</summary>
    public IReadOnlyList<AnimatorParameter> Parameters => graph?.Parameters ?? [];

    /// <summary>The parameters' values; switches are 1 when they are on.</summary>
    internal float[] Values { get; private set; } = [];

    internal AnimatedNodes Nodes => field ??= new AnimatedNodes(Owner);

    /// <summary>Room for a pose in the making.</summary>
    internal Pose Spare { get; } = new();

    /// <summary>The seconds that states advance in this frame.</summary>
    internal float FrameSeconds => (UsesUnscaledTime ? Clock.Step : World.Clock.Delta) * Speed;

    /// <summary>The number that stands for a name of a state or parameter; the same in every run.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261u;
        foreach (var c in name) hash = (hash ^ c) * 16777619u;
        return (int)hash;
    }

    /// <summary>Plays a state from some part of its clip: 0 is the beginning, 1 the end.</summary>
    public void Play(int state, float normalizedTime = 0f, int layer = 0)
    {
        if (Find(state, layer) is not { } found) return;
        layers[layer].Play(found, normalizedTime * layers[layer].LengthOf(found));
    }

    /// <summary>Plays a state from a moment in seconds of the state's own time, which runs as fast as the state.</summary>
    public void PlayFromSeconds(int state, float seconds, int layer = 0)
    {
        if (Find(state, layer) is { } found) layers[layer].Play(found, layers[layer].ClipSeconds(found, seconds));
    }

    /// <summary>Fades to a state, which begins at a moment in seconds of its own time.</summary>
    public void CrossFade(int state, float duration, float fromSeconds = 0f, int layer = 0)
    {
        if (Find(state, layer) is { } found) layers[layer].Fade(found, duration, layers[layer].ClipSeconds(found, fromSeconds));
    }

    /// <summary>The state that plays, also while another one fades in.</summary>
    public AnimatorStateInfo CurrentState(int layer = 0) => layer < layers.Length ? layers[layer].Current : default;

    /// <summary>The state that is fading in.</summary>
    public AnimatorStateInfo NextState(int layer = 0) => layer < layers.Length ? layers[layer].Next : default;

    public bool IsInTransition(int layer = 0) => layer < layers.Length && layers[layer].IsFading;

    public float GetFloat(int parameter) => IndexOf(parameter) is >= 0 and var at ? Values[at] : 0f;

    public void SetFloat(int parameter, float value)
    {
        if (IndexOf(parameter) is >= 0 and var at) Values[at] = value;
    }

    public bool GetBool(int parameter) => GetFloat(parameter) > 0f;

    public void SetBool(int parameter, bool value) => SetFloat(parameter, value ? 1f : 0f);

    public void SetTrigger(int parameter) => SetBool(parameter, true);

    public void ResetTrigger(int parameter) => SetBool(parameter, false);

    public void SetFloat(string parameter, float value) => SetFloat(Known(parameter), value);

    public void SetBool(string parameter, bool value) => SetBool(Known(parameter), value);

    public void SetTrigger(string parameter) => SetTrigger(Known(parameter));

    public void ResetTrigger(string parameter) => ResetTrigger(Known(parameter));

    /// <summary>Takes the memory that the controller's clips will need, so that none is taken when they first play.</summary>
    public void Prepare()
    {
        foreach (var layer in layers) layer.Prepare(Nodes);
        pose.CopyFrom(Nodes.Rest);
        Spare.CopyFrom(Nodes.Rest);
    }

    /// <summary>Finds the functions ahead that an event of a clip will call.</summary>
    public void PrepareEvent(string function) => ClipEvents.Prepare(function, Owner);

    /// <summary>Looks the nodes up anew after some came or went; what plays goes on.</summary>
    public void Rebind() => Nodes.Rebind();

    void IAnimated.Animate(ClipEvents events)
    {
        var isSeen = Culling == AnimatorCulling.Nothing || IsSeen();
        if (layers.Length == 0 || !isSeen && Culling == AnimatorCulling.Everything) return;
        foreach (var layer in layers) layer.Advance(FrameSeconds, events);
        if (!isSeen) return;
        foreach (var layer in layers) layer.Bind(Nodes);
        pose.CopyFrom(Nodes.Rest);
        foreach (var layer in layers) layer.Evaluate(pose, Spare);
        Nodes.Write(pose);
    }

    // The nodes are looked at before anybody else turns them.
    protected internal override void OnCreated() => _ = Nodes;

    protected internal override void OnEnabled() => AnimationStage.Of(World).Add(this);

    protected internal override void OnDisabled()
    {
        AnimationStage.Of(World).Remove(this);
        if (!Owner.IsActive && !KeepsStateWhenInactive) Restart();
    }

    // Cameras look after the animation, so what counts is the frame before.
    bool IsSeen()
    {
        if (renderersVersion != World.HierarchyVersion)
        {
            renderersVersion = World.HierarchyVersion;
            renderers.Clear();
            Owner.Collect(renderers);
        }
        foreach (var renderer in renderers)
            if (renderer.LastSeen >= World.Clock.Frame - 1) return true;
        return false;
    }

    void Restart()
    {
        graph = Controller?.Graph;
        Values = [.. Parameters.Select(p => p.Start)];
        layers = [.. (graph?.Layers ?? []).Select(layer => new LayerPlayer(this, layer))];
        foreach (var layer in layers) layer.Start();
    }

    GraphState? Find(int state, int layer)
    {
        var found = layer < layers.Length ? layers[layer].Find(state) : null;
        if (found is null && unknownNames.Add($"state {state}"))
            World.Log.Warning($"The animator of {Owner.Name} has no state {state} on layer {layer}");
        return found;
    }

    int IndexOf(int parameter) => graph?.ParameterWith(parameter) ?? -1;

    int Known(string parameter)
    {
        var hash = Hash(parameter);
        if (IndexOf(hash) < 0 && unknownNames.Add(parameter))
            World.Log.Warning($"The animator of {Owner.Name} has no parameter {parameter}");
        return hash;
    }
}
