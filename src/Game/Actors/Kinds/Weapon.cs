using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Actors;

/// <summary>A weapon or a shield. It is no object of the core: it hangs on a bone of its holder and looks as he does.</summary>
public sealed class Weapon : Actor
{
    string attachBoneName = "";

    public ObjectAdapter? attachTarget { get => field.OrNull(); private set; }

    public int attachBoneIndex { get; private set; }

    /// <summary>The weapons that were asked for before their holders had models, by the holder's handle.</summary>
    static Dictionary<int, Weapon> s_delayLoadParams => Run.Current.Get<Waiting>().ByHandle;

    public static Weapon? CreateWeapon(in LoadWeaponParam param)
    {
        var model = CharacterFactory.Instance?.Create(CharacterFactory.ModelType.MODEL_WEAPON, param.modelId, param.texId);
        if (model is null) return null;
        NativeObjDatabase.Instance.Add(model.Id, model);
        return model.GetOrAdd<Weapon>();
    }

    /// <summary>Takes away the weapon whose id the record carries.</summary>
    public static void ReleaseWeapon(int objHandle, in LoadWeaponParam param)
    {
        if (param.instanceId == 0) return;
        NativeObjDatabase.Instance.Find(objHandle)?.SetArms(IsRightHand(FixedText.Read(param.boneName)), null);
        NativeObjDatabase.Instance.GetNodrel(param.instanceId)?.Destroy();
    }

    public static void DelayLoadRegister(int objHandle, Weapon weapon) => s_delayLoadParams[objHandle] = weapon;

    /// <summary>An object has got its model: a weapon that waited for it goes into its hand.</summary>
    public static void DelayLoad(int objHandle)
    {
        if (s_delayLoadParams.Remove(objHandle, out var weapon))
            weapon.OrNull()?.Attach(objHandle, weapon.attachBoneName, enableDelayLoad: false);
    }

    public static void RemoveDelayLoad(int objHandle) => s_delayLoadParams.Remove(objHandle);

    /// <summary>The id by which the core releases the weapon.</summary>
    public int GetQuendInstanceId() => Owner.Id;

    /// <param name="enableDelayLoad">Whether to wait for a holder that has no model yet.</param>
    public void Attach(int objHandle, string boneName, bool enableDelayLoad)
    {
        attachTarget = NativeObjDatabase.Instance.Find(objHandle);
        attachBoneIndex = attachTarget?.GetBoneIndex(boneName) ?? 0;
        attachBoneName = boneName;
        if (attachTarget is { } holder)
        {
            var bone = holder.actor?.GetBone(attachBoneIndex) ?? holder.Transform;
            Owner.SetParent(bone.Owner, keepWorldPlacement: false);
            holder.SetArms(IsRightHand(boneName), this);
            return;
        }
        // Until its holder shows it, it would lie in the middle of the map.
        UpdateDrawStatus(false);
        if (enableDelayLoad) DelayLoadRegister(objHandle, this);
    }

    public override void UpdateWhiteFlash(float flash)
    {
        if (attachTarget is not { } holder) return;
        ObjAdapter.ShowStone(holder.player?.IsRock() ?? false, holder.isTranslucent);
        base.UpdateWhiteFlash(flash);
    }

    /// <summary>A weapon doesn't walk.</summary>
    public override void InitSimulator() { }

    protected override void OnLateFrame()
    {
        if (attachTarget?.actor is not { } holder) return;
        UpdateTransparency(holder.AlphaRatio);
        UpdateWhiteFlash(holder.FlashRatio);
    }

    protected override void OnDestroyed()
    {
        NativeObjDatabase.Instance.RemoveByInstanceId(GetQuendInstanceId());
        base.OnDestroyed();
    }

    static bool IsRightHand(string boneName) => boneName.StartsWith('r');

    sealed class Waiting
    {
        internal Dictionary<int, Weapon> ByHandle { get; } = [];
    }
}
