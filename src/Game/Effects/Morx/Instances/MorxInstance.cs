using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>An effect of the game: asked for by its name, and kept switched off for the next time when it has ended.</summary>
public sealed partial class MorxInstance : MorxInstanceBase
{
    /// <summary>The triggers that all effects understand alike.</summary>
    public const int EndTrigger = 1, StartTrigger = 2;

    const int DrawParts = 16, NoParticle = -1;

    /// <summary>Switched-off copies of one name; as many may play at once without new memory.</summary>
    const int MostSpares = 16;

    /// <summary>With more instances than this one copy of each name is enough, so that the runtime doesn't fill up.</summary>
    const int Crowd = MorxConfig.MaxInstanceCount * 3 / 4;

    [Setting] public EffectType effectType;
    [Setting] public bool doNotCache;

    /// <summary>Above 0, the effect is switched off while the camera is farther away.</summary>
    [Setting] public float AutoShowHideDistance;
    [Setting] public float AutoShowHideUpdateInterval = 0.3f;

    Light? targetLight;
    float ownOpacity;

    public enum EffectType
    {
        /// <summary>Follows a record of the core, and stays hidden until it has one.</summary>
        Battle,

        /// <summary>One instance serves all who ask for it.</summary>
        Field,
        Gimmick,
        UI,
    }

    public enum VFXB_LoadType
    {
        Resources,
        AssetDataBase,
        AssetBundle,
    }

    /// <summary>All instances, also those that are switched off.</summary>
    public static FindCacheSkribListData<MorxInstance> ListData => Run.Current.Get<FindCacheSkribListData<MorxInstance>>();

    /// <summary>Where instances look for a file that is not stored with their template.</summary>
    public static ref VFXB_LoadType LoadType => ref Run.Current.Get<Shared>().LoadType;

    /// <summary>Removes every instance from its object.</summary>
    public static void DeleteAll()
    {
        foreach (var instance in ListData.ThisList) instance.Destroy();
    }

    public static IEnumerator SetActiveYieldo(MorxInstance instance, bool isActive, int waitFrame)
    {
        for (var frame = 0; frame < waitFrame; frame++) yield return null;
        if (instance.Exists()) instance.Owner.Active = isActive;
    }

    /// <summary>Makes a fresh instance the copy that waits for its first use.</summary>
    public static void PutAside(MorxInstance? instance)
    {
        if (instance.Exists()) MorxSystem.Instance.StartRoutine(SetActiveYieldo(instance, false, 1));
    }

    /// <summary>Ends the effects on an actor that is about to go, so that their copies don't go with it.</summary>
    public static void EndAllOn(Actor actor)
    {
        foreach (var instance in ListData.ThisList)
            if (instance.bindTargetActor == actor) instance.CacheOrDelete();
    }

    public void SetEffectType(EffectType type) => effectType = type;

    public void LightSetting(bool active) => targetLight.OrNull()?.Owner.Active = active;

    public void SetShow(bool show)
    {
        for (var part = 0; part < DrawParts; part++) SetShow(part, show);
    }

    /// <summary>Ends the effect. A few switched-off copies of each name are kept.</summary>
    public void CacheOrDelete()
    {
        LightSetting(false);
        if (doNotCache)
        {
            Owner.Destroy();
            return;
        }
        tinaParticleNo = NoParticle;
        if (effectType is EffectType.Field or EffectType.Gimmick) return;
        if (CountSpares() >= (ListData.ThisList.Count > Crowd ? 1 : MostSpares))
        {
            Owner.Destroy();
            return;
        }
        Owner.Active = false;
        progMngStList.Clear();
        LeaveActor();
    }

    public IEnumerator LoadVfxbAsync()
    {
        if (!BeginLoad(missed: null)) yield break;
        if (LacksFile && LoadType == VFXB_LoadType.AssetBundle)
        {
            var file = Path.GetFileName(FilePath);
            var load = EffectPackages.Of(Path.GetFileNameWithoutExtension(file), preload: false).Load<DataFile>(file);
            while (!load.IsDone) yield return null;
            if (IsDestroyed) yield break;
            if (load.GetAsset<DataFile>() is { } asset) Create(asset.Bytes);
        }
        else if (LacksFile && LoadType == VFXB_LoadType.Resources && World.Get<Bundles>().Resource<DataFile>(FilePath) is { } asset)
        {
            Create(asset.Bytes);
        }
        EndLoad();
        // The runtime is full or the file is missing: this copy will never play, so it is not waited for and not kept.
        isInVain = !HasHandle && !MorxSystem.IsNullDevice;
        doNotCache |= isInVain;
    }

    protected override void OnCreated()
    {
        if (AutoShowHideDistance > 0) Owner.GetOrAdd<MorxDistanceClip>().Initialize(this, AutoShowHideDistance, AutoShowHideUpdateInterval);
        InitRef();
        ownOpacity = Opacity;
        if (IsLoadOnAwake) MorxSystem.Instance.StartRoutine(LoadVfxbAsync());
        ListData.ThisList.Add(this);
        targetLight = Owner.GetInChildren<Light>(includeInactive: true);
        LightSetting(false);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        BeginStart();
    }

    protected override void OnDisabled()
    {
        DestroyPimsySpecialTarget();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ListData.ThisList.Remove(this);
    }

    int CountSpares()
    {
        var count = 0;
        foreach (var other in ListData.ThisList)
            if (other != this && !other.Owner.Active && other.name == name) count++;
        return count;
    }

    // A copy that stayed on its bone would go with the monster.
    void LeaveActor()
    {
        if (bindTargetActor is null || ObjectHolder.Instance is not { } holder) return;
        bindTargetActor = null;
        Opacity = ownOpacity;
        Owner.SetParent(holder.Owner, keepWorldPlacement: false);
    }

    sealed class Shared
    {
        internal VFXB_LoadType LoadType = VFXB_LoadType.AssetBundle;
        internal Routine? Preloading;
    }
}
