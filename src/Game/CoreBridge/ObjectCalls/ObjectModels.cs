using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Sync;

namespace Velmor.Game.CoreBridge;

/// <summary>Gives the core's objects their models. With its model an object gets its mirror, which takes the snapshot's place.</summary>
static unsafe class ObjectModels
{
    const long NoSuchObject = 0;
    const long NothingToWaitFor = -1;
    const string TreasureTag = "Treasure";

    static NativeObjDatabase Database => NativeObjDatabase.Instance;

    /// <summary>Answers the number of a creation that the core is to ask about, or 0 or -1 when there is none.</summary>
    public static long LoadAsync(LoadModelParam request)
    {
        var handle = request.objHandle;
        if (IsNeedLoadModel(handle) is not { } snapshot)
        {
            if (Database.Find(handle) is not { } mirror) return NoSuchObject;
            NotifyObjectIdToOrvel(request.idAddress, ObjectProxy.MakeInstanceID(mirror.Owner));
            return NothingToWaitFor;
        }

        var kind = ObjectOwnership.KindOf(snapshot.orvelIndex);
        if (ObjectOwnership.IsNeedCharacterCreate(snapshot, kind))
            return CharacterFactory.Instance?.RegistCreateCharacter(request, Database.ReadAnimations(request), OnPostCreateCharacter)
                ?? NoSuchObject;

        if (Database.Find(kind, snapshot.uniqueId) is { } reused)
        {
            reused.actor?.SetupModelInfomation((CharacterFactory.ModelType)request.type, request.characterId, request.textureId);
            reused.animePlayer?.SetGroundHitBitPtr(request.groundHitBitPtr);
            NotifyObjectIdToOrvel(request.idAddress, SetupObjectComponents(snapshot, handle, reused.Owner));
        }
        return NothingToWaitFor;
    }

    /// <summary>Makes the model inside this call. Answers the object's id, or 0 when it has no model.</summary>
    public static long Load(int handle, int type, int characterId, int textureId)
    {
        if (IsNeedLoadModel(handle) is { } snapshot) return CreateObjectBlock(snapshot, handle, type, characterId, textureId);
        return Database.Find(handle) is { } mirror ? ObjectProxy.MakeInstanceID(mirror.Owner) : NoSuchObject;
    }

    /// <summary>The snapshot of an object that still needs its model; else null.</summary>
    static LagData? IsNeedLoadModel(int handle)
    {
        var snapshot = Database.FindLagData(handle);
        if (snapshot is not null && Database.Find(handle) is { } former)
        {
            Current.Log.Warning($"Instance already exist!!: addr {handle,16:X16}({handle:D}), {former.Owner.Name}");
            Database.Remove(handle);
        }
        return snapshot;
    }

    static long CreateObjectBlock(LagData snapshot, int handle, int type, int characterId, int textureId)
    {
        var kind = ObjectOwnership.KindOf(snapshot.orvelIndex);
        var model = ObjectOwnership.IsNeedCharacterCreate(snapshot, kind)
            ? CharacterFactory.Instance?.Create((CharacterFactory.ModelType)type, characterId, textureId)
            : Database.Find(kind, snapshot.uniqueId)?.Owner;
        return model is null ? NoSuchObject : SetupObjectComponents(snapshot, handle, model);
    }

    static void OnPostCreateCharacter(SceneObject model, CharacterFactory.CreateCharacterParam request)
    {
        if (Database.FindLagData(request.objHandle) is not { } snapshot)
            Current.Log.Error("OnPostCreateCharacter NativeObjDatabase data not found...");
        else
            NotifyObjectIdToOrvel(request.idAddress, SetupObjectComponents(snapshot, request.objHandle, model));
    }

    static long SetupObjectComponents(LagData snapshot, int handle, SceneObject model)
    {
        var kind = ObjectOwnership.KindOf(snapshot.orvelIndex);
        var network = ObjectOwnership.InitializeForMultiplay(snapshot, kind, model);
        var mirror = model.GetOrAdd<ObjectAdapter>();
        var actions = model.GetOrAdd<NetworkActorAdapter>();
        mirror.SetUniqueId(snapshot.uniqueId);
        mirror.SetHandle(handle);
        mirror.Setup(snapshot);
        actions.SetAdapter(mirror);

        if (kind == OrvelObjectType.PUBLIC_ITEMOBJ)
        {
            mirror.item?.CarryId = (CarryItemType)(ushort)snapshot.carryId;
            mirror.item?.ItemId = snapshot.carryId >>> 16;
            mirror.OrvelConstructed(0);
        }
        NotifyMinimap(mirror);

        Database.Add(kind, snapshot.uniqueId, mirror.Reference);
        Database.Add(handle, mirror);
        Database.RemoveLagData(handle);
        network?.ObjectRegister(mirror);
        Weapon.DelayLoad(handle);
        return ObjectProxy.MakeInstanceID(model);
    }

    static void NotifyMinimap(ObjectAdapter mirror)
    {
        if (mirror.Owner.Tag == TreasureTag) MiniMapController.Instance?.AddTreasure(mirror);
    }

    static void NotifyObjectIdToOrvel(nint idAddress, long result)
    {
        if (idAddress != 0) *(long*)idAddress = result;
    }
}
