namespace Velmor.Engine;

/// <summary>
/// The states that an <see cref="Animator"/> can be in, the ways between them, and the clip of each. Copies share the
/// states and can be given clips of their own.
/// </summary>
public sealed class AnimatorController : DataAsset
{
    readonly Dictionary<string, AnimationClip> replacements = [];
    AnimatorController? original;
    AnimatorGraph? graph;

    [Setting]
    public List<AnimatorParameter> Parameters { get; private set; } = [];

    /// <summary>The first one moves everything; each further one has the last word on what its own clips move.</summary>
    [Setting]
    public List<AnimatorLayer> Layers { get; private set; } = [];

    /// <summary>What the states look like to an animator. Whatever is changed in the lists after the first use has no effect.</summary>
    internal AnimatorGraph Graph => original?.Graph ?? (graph ??= new AnimatorGraph(this));

    /// <summary>The clip that stands in for the one of this name; null gives the state its own clip back.</summary>
    public AnimationClip? this[string clipName]
    {
        get => replacements.GetValueOrDefault(clipName);
        set
        {
            if (value is null) replacements.Remove(clipName);
            else replacements[clipName] = value;
        }
    }

    /// <summary>A controller with the same states, whose clips can be replaced on their own.</summary>
    public AnimatorController Copy()
    {
        var copy = new AnimatorController { Name = Name, original = original ?? this, Parameters = Parameters, Layers = Layers };
        foreach (var (name, clip) in replacements) copy.replacements[name] = clip;
        return copy;
    }

    internal AnimationClip? ClipOf(AnimatorState state) =>
        (replacements.TryGetValue(state.ClipName, out var clip) ? clip : state.Clip).OrNull();
}
