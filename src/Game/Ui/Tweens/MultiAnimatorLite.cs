/*
 * Plays groups of animators together under a name. OnCreated builds the groups from the settings,
 * adding a new AnimatorLite to Owner for each plan, and code can add or remove others later. The
 * playing methods find their group through Named, which throws for an unknown name, while the Get
 * and Remove methods use GetAnimatorList and take an unknown name quietly.
 */
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Sets of animators that are played by a name. Playing a name that it doesn't have throws.</summary>
public sealed class MultiAnimatorLite : Component
{
    /// <summary>
    /// Lists are stored and handed out without copying, so a change to a list from GetAnimatorList
    /// changes the group itself.
    /// </summary>
    readonly Dictionary<string, List<AnimatorLite>> animatorDictionary = [];

    [Setting] List<MultiStruct> animators = [];

    public void GotoAndStopAt(string name, float progress)
    {
        foreach (var animator in Named(name)) animator.GotoAndStopAt(progress);
    }

    public void GotoAndPlayAt(string name, float progress)
    {
        foreach (var animator in Named(name)) animator.GotoAndPlayAt(progress);
    }

    public void Play(string name) => Named(name).ForEach(static animator => animator.Play());

    public void Reverse(string name) => Named(name).ForEach(static animator => animator.Reverse());

    public void SetOriginalSettings(string name) => Named(name).ForEach(static animator => animator.SetOriginalSettings());

    public void SetOriginalSettingsAndPlay(string name)
    {
        // The whole group gets its original settings before the first animator of it starts.
        SetOriginalSettings(name);
        Play(name);
    }

    public void SetOriginalSettingsAndReverse(string name)
    {
        SetOriginalSettings(name);
        Reverse(name);
    }

    public List<AnimatorLite>? GetAnimatorList(string name) => animatorDictionary.GetValueOrDefault(name);

    /// <summary>
    /// An unknown name gives null, but an index outside a known list throws.
    /// </summary>
    public AnimatorLite? GetAnimator(string name, int index) => GetAnimatorList(name)?[index];

    public void AddAnimator(string name, AnimatorLite animator)
    {
        // Does nothing when the name exists, so a second animator joins the first.
        animatorDictionary.TryAdd(name, []);
        animatorDictionary[name].Add(animator);
    }

    /// <summary>
    /// Replaces a list of the same name instead of joining it; of two sets with one name, the later
    /// is played.
    /// </summary>
    public void AddAnimatorList(string name, List<AnimatorLite> list) => animatorDictionary[name] = list;

    public void RemoveAnimatorList(string name) => animatorDictionary.Remove(name);

    /// <summary>
    /// Takes the animator off the list only; it stays a component of its owner. An emptied list
    /// keeps its name, so playing it does nothing and doesn't throw.
    /// </summary>
    public void RemoveAnimator(string name, AnimatorLite animator) => GetAnimatorList(name)?.Remove(animator);

    protected override void OnCreated()
    {
        foreach (var set in animators) AddAnimatorList(set.name, set.animationList.ConvertAll(Make));
    }

    AnimatorLite Make(AniStruct plan)
    {
        var animator = Owner.Add<AnimatorLite>();
        animator.animationList = plan.animationList;
        animator.startDelay = plan.startDelay;
        animator.reverseDelay = plan.reverseDelay;
        animator.duration = plan.duration;
        return animator;
    }

    List<AnimatorLite> Named(string name) =>
        GetAnimatorList(name) ?? throw new InvalidOperationException($"{Owner.Name} has no animators named {name}");

    /// <summary>The animators of one name.</summary>
    public sealed class MultiStruct
    {
        [Setting] public string name = "";
        [Setting] public List<AniStruct> animationList = [];
    }

    /// <summary>The settings of one <see cref="AnimatorLite"/>.</summary>
    public sealed class AniStruct
    {
        [Setting] public List<AnimationLite> animationList = [];
        [Setting] public float startDelay;
        [Setting] public float reverseDelay;
        [Setting] public float duration;
    }
}
