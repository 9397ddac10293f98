/*
 * Keeps a mirrored copy of a model's node tree and poses it each late frame. Setup looks for a
 * root and an area, then has the copy built, directly or by a routine that also starts the
 * reflected effects. Pair fills the lists of matching nodes and renderers, over which OnLateFrame
 * runs FollowBones, Reflect and FollowRenderers. When a node has gone or a renderer has come on,
 * Setup builds the copy again; disabling the component drops it.
 */
using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Game.Actors;

/// <summary>
/// Shows a model's reflection while it stands above a reflecting floor: a copy, upside down, that follows it node by node.
/// </summary>
public sealed class ActorMirror : Component
{
    const string ModelWithEffects = "n204";
    const int ReflectionTrigger = 2;

    static readonly int RimColor = ShaderProperty.Id("_RimColor");
    static readonly int RimPower = ShaderProperty.Id("_RimPower");
    static readonly int MultiplyColor = ShaderProperty.Id("_MultiplyColor");
    static readonly int AlphaRatio = ShaderProperty.Id("_AlphaRatio");

    readonly PropertyBlock materialPropertyBlock = new();
    readonly List<(Transform Target, Transform Copy)> bones = [];
    readonly List<(Renderer Target, Renderer Copy)> renderers = [];
    readonly List<MorxInstance> mirrorEffectArray = [];
    Actor? actor;

    [Setting] public Vector3 offsetPosition { get; set; }

    /// <summary>Degrees.</summary>
    [Setting] public Vector3 offsetRotation { get; set; }

    /// <summary>What is reflected; at first the child whose name holds "_root".</summary>
    [Setting] public SceneObject? targetRootObject { get => field.OrNull(); set; }

    public ActorMirrorArea? targetActorMirrorArea { get => field.OrNull(); set; }

    /// <summary>The reflection.</summary>
    public SceneObject? synchronizationObject { get => field.OrNull(); private set; }

    /// <summary>Makes the reflection anew, after the model has changed.</summary>
    public void Setup()
    {
        if (!IsRunning) return;
        targetRootObject ??= Owner.Children.LastOrDefault(child => child.Name.Contains("_root"));
        if (targetRootObject is not { } root) return;
        if (root.GetInChildren<IndepentChildScale>(includeInactive: true) is not null)
        {
            World.Log.Warning($"{root.Name} : IndepentChildScaleが含まれているアクターはActorMirror対象外です。ActorMirrorを除外します。");
            Destroy();
            return;
        }
        if (targetActorMirrorArea is not { } area) return;
        // A routine still running from an earlier call would replace the new copy or go on waiting
        // for effects of the old one.
        StopRoutines();
        if (area.isNaeviMirrorEffect && Owner.Name.Contains(ModelWithEffects)) StartRoutine(PlayMirrorEffectYieldo());
        else CreateSynchronizationObject();
    }

    public void CreateSynchronizationObject()
    {
        RemoveCopy();
        if (targetRootObject is not { } root) return;
        var copy = World.CopyTemplate(root);
        // This name lacks "_root", so the search in Setup can't take the copy for the model.
        copy.Name = "reflection";
        // The copy is posed from here, not by an animator of its own.
        foreach (var component in copy.Components.ToArray()) component.DestroyNow();
        Pair(root, copy);
        // Under the owner, like the root that Setup finds, the copy can take over the root's local
        // values unchanged.
        copy.SetParent(Owner, keepWorldPlacement: false);
        foreach (var (target, twin) in renderers) (twin.Materials, twin.Properties) = (target.Materials, materialPropertyBlock);
        synchronizationObject = copy;
        OnLateFrame();
    }

    public void DestoryMirrorEffect()
    {
        foreach (var effect in mirrorEffectArray) effect.OrNull()?.Owner.Destroy();
        mirrorEffectArray.Clear();
    }

    /// <summary>Reflects the model's effects too, each in its form for reflections as soon as it plays.</summary>
    public IEnumerator PlayMirrorEffectYieldo()
    {
        yield return null;
        CreateSynchronizationObject();
        if (targetActorMirrorArea is not { } area || !renderers.Exists(pair => pair.Target.Enabled)) yield break;
        synchronizationObject?.Collect(mirrorEffectArray, includeInactive: true);
        foreach (var effect in mirrorEffectArray) effect.Color = area.naeviMirrorEffectColor;

        // A second list, because DestoryMirrorEffect needs the full one. An effect that isn't
        // playing yet is asked again each frame; one that has gone or was just kicked leaves.
        var waiting = mirrorEffectArray.ToList();
        while (waiting.Count > 0)
        {
            waiting.RemoveAll(static effect => !effect.Exists() || Kick(effect));
            yield return null;
        }
    }

    protected override void OnCreated()
    {
        actor = Get<Actor>();
        // Registration lasts until destruction, whatever Enabled says: the manager disables a
        // mirror outside the areas and must still find it to enable it again.
        ActorMirrorManager.Instance?.RegisterActorMirror(this);
    }

    protected override void OnEnabled() => Setup();

    protected override void OnLateFrame()
    {
        if (synchronizationObject is not { } copy || targetRootObject is null || targetActorMirrorArea is not { } area) return;
        if (!FollowBones())
        {
            Setup();
            return;
        }
        // Reflect adds to the top node's pose, so FollowBones must first reset it from the model
        // in each frame, or the offsets would pile up.
        Reflect(copy.Transform, area);
        if (!FollowRenderers(area)) Setup();
    }

    protected override void OnDisabled()
    {
        StopRoutines();
        RemoveCopy();
    }

    protected override void OnDestroyed() => ActorMirrorManager.Instance?.UnregisterActorMirror(this);

    static bool Kick(MorxInstance effect)
    {
        if (!effect.IsPlaying() || effect.IsKickedTrigger(ReflectionTrigger)) return false;
        effect.KickTrigger(ReflectionTrigger);
        return true;
    }

    void Pair(SceneObject target, SceneObject copy)
    {
        bones.Add((target.Transform, copy.Transform));
        renderers.AddRange(target.Components.OfType<Renderer>().Zip(copy.Components.OfType<Renderer>()));
        foreach (var (child, twin) in target.Children.Zip(copy.Children)) Pair(child, twin);
    }

    /// <summary>False when a node has gone.</summary>
    bool FollowBones()
    {
        foreach (var (target, copy) in bones)
        {
            if (target.Owner.IsDestroyed || copy.Owner.IsDestroyed) return false;
            copy.Owner.Active = target.Owner.Active;
            copy.SetLocal(target.LocalPosition, target.LocalRotation, target.LocalScale);
        }
        return true;
    }

    void Reflect(Transform top, ActorMirrorArea area)
    {
        // Twice the way from the owner to the floor. With the floor at height 1 and the owner at 3
        // this is -4, which puts the top of an unscaled, upright model at -1, as far below the
        // floor as it was above.
        var depth = new Vector3(0, 2 * (area.Transform.Position.Y - Transform.Position.Y), 0);
        top.LocalPosition += offsetPosition + area.offsetPosition + depth;
        top.LocalRotation *= Rotations.FromEuler(offsetRotation + area.offsetRotation);
        // With the area's default turn of 180 degrees about Z, the negative X scale leaves only
        // the height flipped: (1, 2, 0) is scaled to (-1, 2, 0) and turned to (1, -2, 0).
        top.LocalScale *= area.offsetScale * new Vector3(-1, 1, 1);
    }

    /// <summary>False when a renderer has come on.</summary>
    bool FollowRenderers(ActorMirrorArea area)
    {
        materialPropertyBlock.SetColor(RimColor, area.rimColor);
        materialPropertyBlock.SetFloat(RimPower, area.rimPower);
        materialPropertyBlock.SetColor(MultiplyColor, area.multiplyColor);
        materialPropertyBlock.SetFloat(AlphaRatio, actor?.AlphaRatio ?? 1);
        foreach (var (target, copy) in renderers)
        {
            if (target.Enabled == copy.Enabled) continue;
            // Only a renderer that comes on needs a new copy. For one that goes off, its twin is
            // switched off and the reflected effects end.
            if (target.Enabled) return false;
            DestoryMirrorEffect();
            copy.Enabled = false;
        }
        return true;
    }

    void RemoveCopy()
    {
        synchronizationObject?.Active = false;
        synchronizationObject?.Destroy();
        synchronizationObject = null;
        bones.Clear();
        renderers.Clear();
        // Clearing is enough here, since these effects were collected from the copy and go with
        // it.
        mirrorEffectArray.Clear();
    }
}
