/*
 * Turns an effect's name into an instance, either one that exists already or a copy of a template
 * loaded from its package, and places it. Asynchronous requests run through LoadEffectAsync, which
 * tries Reuse first, then loads the package and lets Make copy the template. The overloads with a
 * position call PlaceIfMovable after the callback; Place depends on that order, because it reads
 * the newest record and the callback may be what adds it. CreateEffect has a shorter way for a
 * battle effect with a spare copy: it is switched on, given its record and placed within the call,
 * without a routine. Preload fills that store.
 */
using System.Collections;
using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

// From a name to an effect that stands at its place.
partial class MorxInstance
{
    const int PreloadsPerFrame = 32;
    const float SmallestScaleSquared = 1e-8f;
    const string GimmickThatWaits = "eff_stg026_fp001_026.vfxb";

    /// <summary>These are mirrored by the side of their stage's effect 35 on which they stand.</summary>
    static readonly string[] MirroredBySide =
        ["eff_stg017_fp000_045", "eff_stg021_fp000_045", "eff_stg017_fp000_046", "eff_stg021_fp000_046"];

    public delegate void LoadEndAction(MorxInstance? instance);

    /// <summary>Makes an effect and places it after the callback. When none can be made, the callback never comes.</summary>
    public static void CreateEffectAsync(
        string name, Vector3 position, Vector3 rotation, Transform? bindTransform, LoadEndAction? loadEndAction, bool preload) =>
        MorxSystem.Instance.StartRoutine(CreateEffectYieldo(name, position, rotation, bindTransform, loadEndAction, preload));

    /// <summary>Makes an effect and leaves it where it is, whatever the transform. The callback comes in any case.</summary>
    public static void CreateEffectAsync(string name, Transform? bindTransform, LoadEndAction? loadEndAction) =>
        MorxSystem.Instance.StartRoutine(CreateEffectYieldo(name, bindTransform, loadEndAction));

    public static IEnumerator CreateEffectYieldo(
        string name, Vector3 position, Vector3 rotation, Transform? bindTransform, LoadEndAction? loadEndAction, bool preload) =>
        LoadEffectAsync(name, instance =>
        {
            if (instance is null) return;
            loadEndAction?.Invoke(instance);
            instance.PlaceIfMovable(position, rotation, bindTransform);
        }, preload);

    public static IEnumerator CreateEffectYieldo(string name, Transform? bindTransform, LoadEndAction? loadEndAction) =>
        LoadEffectAsync(name, loadEndAction, preload: false);

    public static IEnumerator LoadEffectAsync(string name, LoadEndAction? loadEndAction, bool preload)
    {
        if (Reuse(name, loadEndAction)) yield break;
        var load = EffectPackages.Of(name, preload).Load<Template>(name);
        while (!load.IsDone) yield return null;

        var made = Make(load);
        loadEndAction?.Invoke(made);
        // The trigger comes after the callback, so the receiver can set up the gimmick before it
        // starts. Reuse keeps the same order.
        if (made is { effectType: EffectType.Gimmick } && !made.FilePath.EndsWith(GimmickThatWaits, StringComparison.Ordinal))
            made.KickTrigger(StartTrigger);
    }

    /// <summary>Makes a switched-off copy of each small effect that has none, a few in each frame.</summary>
    public static void CreatePreLoadEffectAll()
    {
        // Two sets at once would fill the runtime.
        ref var preloading = ref Run.Current.Get<Shared>().Preloading;
        // The pattern fits both null and a finished routine, so a new run starts unless one is
        // still going.
        if (preloading is not { IsDone: false }) preloading = MorxSystem.Instance.StartRoutine(Preload());
    }

    /// <summary>Starts an effect of the core. With a copy in store that takes no new memory.</summary>
    internal static void CreateEffect(string name, in CoreOrder order, Transform? bindTransform)
    {
        var record = order.Record;
        // A spare of another type also takes the asynchronous way, where Reuse finds it again and
        // treats it by its type.
        if (FindSpare(name) is not { effectType: EffectType.Battle } spare)
        {
            CreateEffectAsync(name, record.ParLoc, record.ParAng, bindTransform, Giving(order), preload: false);
            return;
        }
        // CanServeAgain wants a battle effect switched off and without records, so these two steps
        // also take the copy out of the store.
        spare.Owner.Active = true;
        order.GiveTo(spare);
        spare.PlaceIfMovable(record.ParLoc, record.ParAng, bindTransform);

        // The delegate is made only on the loading path. The effect can't be null here, because
        // the overload with a position returns before the callback when nothing was made.
        static LoadEndAction Giving(CoreOrder order) => effect => order.GiveTo(effect!);
    }

    static IEnumerator Preload()
    {
        foreach (var names in EffectPackages.PreloadSet.Chunk(PreloadsPerFrame))
        {
            // A name that already has a usable copy isn't loaded again: Reuse hands that copy over
            // and PutAside switches it off a frame later.
            Routine[] loads = [.. names.Select(name => MorxSystem.Instance.StartRoutine(
                CreateEffectYieldo(name, Vector3.Zero, Vector3.Zero, WispEffectHolder.Transform, PutAside, preload: true)))];
            do yield return null;
            while (!loads.All(load => load.IsDone));
        }
        // PutAside takes effect one frame late, so the routine lasts a frame longer than its last
        // batch.
        yield return null;
    }

    /// <summary>
    /// The template is checked before it is copied, so a missing asset or one without a
    /// MorxInstance gives null and leaves no stray object.
    /// </summary>
    static MorxInstance? Make(AssetBundleLoadAssetOperation load)
    {
        var template = load.GetAsset<Template>()?.Root.OrNull();
        return template?.Get<MorxInstance>() is null ? null : template.World.Copy(template).Get<MorxInstance>();
    }

    /// <summary>
    /// Works on each component by itself: (NaN, 90, 0) becomes (0, 90, 0).
    /// </summary>
    static Vector3 OrZero(Vector3 angles) => Vector3.ConditionalSelect(Vector3.IsNaN(angles), Vector3.Zero, angles);

    static MorxInstance? FindSpare(string name)
    {
        foreach (var instance in ListData.ThisList)
            if (instance.name.Contains(name, StringComparison.Ordinal) && instance.CanServeAgain) return instance;
        return null;
    }

    /// <summary>
    /// True means that the request is served and nothing needs loading. Battle and UI copies are
    /// switched on before the callback; a field effect is handed over as it is.
    /// </summary>
    static bool Reuse(string name, LoadEndAction? loadEndAction)
    {
        if (FindSpare(name) is not { } instance) return false;
        var kind = instance.effectType;
        if (kind is EffectType.Battle or EffectType.UI) instance.Owner.Active = true;
        loadEndAction?.Invoke(instance);
        if (kind != EffectType.Gimmick) return true;
        instance.KickTrigger(StartTrigger);
        instance.LightSetting(true);
        return true;
    }

    /// <summary>
    /// Under an inactive parent a copy couldn't be seen even when switched on. Battle and UI
    /// effects serve one user at a time, a gimmick serves again unless its first record is bound,
    /// and a field effect can be shared at any time.
    /// </summary>
    bool CanServeAgain => Owner.Parent is not { IsActive: false } && effectType switch
    {
        EffectType.Battle or EffectType.UI => !Owner.Active && progMngStList.Count == 0,
        EffectType.Gimmick => progMngStList is not [{ IsBound: true }, ..],
        _ => effectType == EffectType.Field,
    };

    // What the effect was to go with may have gone while it loaded.
    void PlaceIfMovable(Vector3 position, Vector3 rotation, Transform? bind)
    {
        if (isTransformUpdate) Place(position, OrZero(rotation), bind?.Owner.OrNull());
    }

    void Place(Vector3 position, Vector3 rotation, SceneObject? bind)
    {
        if (effectType == EffectType.Field)
        {
            if (Owner.Parent is null) Owner.SetParent(ObjectHolder.Instance?.Owner);
            // Here the direction is reversed: the shared effect stays where it is, and the newest
            // record receives its position.
            if (progMngStList is [.., var shared]) shared.SetToParLocPtr(Transform.Position);
            return;
        }
        if (progMngStList is [.., { BindMode: >= Velin.BindMode.MAP_1 and <= Velin.BindMode.NONE } bound])
        {
            // A record in one of these bind modes is placed only relative to its target; without
            // one the effect stays untouched, and the given position isn't used.
            if (bind is not null) Bind(bind, rotation, ScaleOf(bound));
            return;
        }
        if (bind is not null) Owner.SetParent(bind);
        if (progMngStList is [.., var free]) Transform.LocalScale = ScaleOf(free);
        if (effectType == EffectType.UI) return;

        Transform.Position = position;
        if (bind?.Name.Contains("f008_sk") == true) TurnAwayFrom(bind);
        else Transform.Rotation = Rotations.FromEuler(rotation);
    }

    /// <summary>
    /// The null check must come before ItemScl is read. The limit of 1e-8 is a length of 0.0001, so
    /// a scale of zero or nearly zero becomes one instead of making the effect vanish.
    /// </summary>
    static Vector3 ScaleOf(EffectProxy.progMngSt record) =>
        !record.IsNullPointer && record.ItemScl is var scale && scale.LengthSquared() >= SmallestScaleSquared ? scale : Vector3.One;

    void TurnAwayFrom(SceneObject other)
    {
        // LookAt faces the object, the half turn about Y then faces away from it, and the new
        // parent releases the effect from the object it was just attached to.
        Transform.LookAt(other.Transform.Position);
        Transform.Rotation *= Rotations.FromEuler(new Vector3(0, 180, 0));
        Owner.SetParent(ObjectHolder.Instance?.Owner);
    }

    void Bind(SceneObject to, Vector3 rotation, Vector3 scale)
    {
        Owner.SetParent(to);
        Transform.SetLocal(Vector3.Zero, Rotations.FromEuler(rotation), scale);
        // When the stage's effect 35 isn't found, the effect keeps the placement set above but
        // gets no bindTargetActor.
        if (IsMirroredBySide() && !MirrorBySide()) return;
        bindTargetActor = to.GetInParents<Actor>();
    }

    bool IsMirroredBySide()
    {
        foreach (var mirrored in MirroredBySide)
            if (name.Contains(mirrored)) return true;
        return false;
    }

    bool MirrorBySide()
    {
        // "eff_stg017_fp000_045" leads to "eff_stg017_fp000_035". If the effect stands at Z 3 and
        // that one at 5, side is -1 and the scale becomes (1, 1, -1), replacing the record's; at
        // equal Z the scale stays.
        var words = name.Split('_');
        if (World.Find($"{words[0]}_{words[1]}_fp000_035") is not { } middle) return false;
        TransformType = eTransformType.IgnoreRotate;
        var side = Math.Sign(Transform.Position.Z.CompareTo(middle.Transform.LocalPosition.Z));
        if (side != 0) Transform.LocalScale = new Vector3(1, 1, side);
        return true;
    }
}
