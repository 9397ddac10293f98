using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

/// <summary>
/// Answers what the core asks for its objects, each named by its handle. An object without a mirror is no error: its model may
/// still be on the way. Here: how objects come and go, and their two passes in each frame.
/// </summary>
public static unsafe partial class ObjectProxy
{
    /// <summary>Keeps the id of every object from being 0.</summary>
    const long InstanceIdMark = 0x100000000;

    static NativeObjDatabase Database => NativeObjDatabase.Instance;

    /// <summary>The id by which the core knows a scene object.</summary>
    public static long MakeInstanceID(SceneObject obj) => (uint)obj.Id + InstanceIdMark;

    public static void CreateObject(int objHandle, int objIndex)
    {
        Database.AddLagData(objHandle, objIndex);
        ObjectOwnership.ClaimOwnMember(objIndex);
    }

    public static long OnConstruct(int handle, int objNo, int uniqueId, int category) =>
        ObjectOwnership.Construct(handle, objNo, uniqueId, category) ? 1 : 0;

    public static long SetUniqueId(int handle, int category, int orvelIndex, int uniqueId)
    {
        ObjectOwnership.ChangeUniqueId(handle, category, orvelIndex, uniqueId);
        return 1;
    }

    public static long LoadModelAsync(nint record) => ObjectModels.LoadAsync(*(LoadModelParam*)record);

    public static long LoadModel(int handle, int type, int characterId, int textureId) =>
        ObjectModels.Load(handle, type, characterId, textureId);

    public static void ConstructedObject(int objHandle, int rendererFlags) => Database.Find(objHandle)?.OrvelConstructed(rendererFlags);

    public static void ReleaseObject(int objHandle)
    {
        if (Database.FindLagData(objHandle) is not null) CharacterFactory.Instance?.CancelCreationByHandle(objHandle);
        Database.RemoveLagData(objHandle);
        if (Database.Find(objHandle) is { } mirror)
        {
            Database.Remove(objHandle);
            Database.Remove(mirror.Owner);
            if (mirror.actor is { } actor) MorxInstance.EndAllOn(actor);
            mirror.Owner.Destroy();
        }
        Weapon.RemoveDelayLoad(objHandle);
    }

    public static void ReleaseAllObjects()
    {
        Text3DPoolManager.CollectOmoide();
        // The simulators belong to a pool, or go with their actors.
        foreach (var child in ObjectHolder.Transform?.Owner.Children ?? [])
            if (child.Get<MoveSimulator>() is null) child.Destroy();
        UIController.ClearPlayers();
    }

    public static void SyncUpdate(int handle, nint shared) => Database.Find(handle)?.SyncUpdate((SharedParam*)shared);

    public static void SyncLateUpdate(int handle, nint shared) => Database.Find(handle)?.SyncLateUpdate((SharedParam*)shared);

    static string ReadText(nint text) => Marshal.PtrToStringUTF8(text) ?? "";
}
