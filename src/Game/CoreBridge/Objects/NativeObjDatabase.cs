using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

/// <summary>
/// Finds the mirrors of the core's objects: by the handle that the core uses, and by kind and room-wide id for the messages of
/// other players. Until an object has a model, a snapshot stands for it.
/// </summary>
public sealed class NativeObjDatabase : Singleton<NativeObjDatabase>
{
    readonly ObjectAdapter?[] cache = new ObjectAdapter?[ObjectHandles.End];
    readonly LagData?[] lagCache = new LagData?[ObjectHandles.End];
    readonly SyncObjects syncObjects = new();
    readonly Dictionary<int, SceneObject> nodrelMap = [];
    readonly Stack<LagData> idleLagData = new(ObjectHandles.End);
    readonly List<LoadAnimParam> animations = new(DynamicAnimationController.ANIMATION_COUNT_MAX);

    /// <summary>The core's own name for the table that a handle belongs to.</summary>
    public static string GetCppObjectType(int handle) => ObjectHandles.TableOf(handle);

    public ObjectAdapter? Find(int handle)
    {
        if (handle >= ObjectHandles.End)
            Current.Log.Error($"<color=lime>NativeDatabase: Cache取得のインデックスが不正です {handle} / {ObjectHandles.End}</color>");
        return ObjectHandles.IsObject(handle) ? cache[handle].OrNull() : null;
    }

    public void Add(int handle, ObjectAdapter adapter)
    {
        if (!ObjectHandles.IsObject(handle))
            return;
        if (cache[handle].OrNull() is { } former)
            Current.Log.Warning($"<color=lime>NativeDatabaseのCache中で要素が重複しています. handle = {handle}, now obj {former.Name}</color>");
        cache[handle] = adapter;
    }

    public void Remove(int handle)
    {
        if (handle >= ObjectHandles.End)
            Current.Log.Error($"<color=lime>NativeDatabase: Cache削除のインデックスが不正です {handle} / {ObjectHandles.End}</color>");
        if (ObjectHandles.IsObject(handle))
            cache[handle] = null;
    }

    /// <summary>Takes a mirror out of the handle table. False when it was not there.</summary>
    public bool Remove(ObjectAdapter? adapter)
    {
        int handle = adapter is null ? -1 : Array.IndexOf(cache, adapter);
        if (handle < 0)
            return false;
        cache[handle] = null;
        return true;
    }

    public LagData? FindLagData(int handle)
    {
        if (handle >= ObjectHandles.End)
            Current.Log.Error($"<color=lime>LagDataの検索インデックス {handle} が配列の数を超えています！</color>");
        return ObjectHandles.IsObject(handle) ? lagCache[handle] : null;
    }

    /// <summary>Notes an object that has no model yet.</summary>
    public void AddLagData(int handle, int orvelIndex)
    {
        if (!idleLagData.TryPop(out var snapshot)) snapshot = new();
        snapshot.orvelIndex = orvelIndex;
        AddLagData(handle, snapshot);
    }

    public void AddLagData(int handle, LagData data)
    {
        if (handle >= ObjectHandles.End)
            Current.Log.Error($"<color=lime>LagDataの設定インデックス {handle} が配列の数を超えています！</color>");
        if (ObjectHandles.IsObject(handle))
            lagCache[handle] = data;
    }

    public void RemoveLagData(int handle)
    {
        if (!ObjectHandles.IsObject(handle) || lagCache[handle] is not { } snapshot)
            return;
        lagCache[handle] = null;
        if (snapshot.IsShared)
            return;
        snapshot.Reset();
        idleLagData.Push(snapshot);
    }

    /// <summary>The clips that the core wants for a model. The list is used again for the next request.</summary>
    internal unsafe List<LoadAnimParam> ReadAnimations(in LoadModelParam request)
    {
        animations.Clear();
        for (var i = 0; i < request.animCount; i++)
        {
            // The core lays its entries out as far apart as its requests for models.
            var entry = (LoadAnimParam*)(request.animPtr + i * sizeof(LoadModelParam));
            if (entry->name[0] != 0) animations.Add(*entry);
        }
        return animations;
    }

    /// <summary>The core object number behind a handle; 0 when nothing is known of it.</summary>
    public int GetOrvelObjNo(int handle) => Find(handle)?.orvelObjNo ?? FindLagData(handle)?.orvelIndex ?? 0;

    public ObjectAdapter? Find(OrvelObjectType type, long uid) => syncObjects.Find(type, uid);

    public void Add(OrvelObjectType type, long uid, SyncReference entry) => syncObjects.Add(type, uid, entry);

    public void Remove(OrvelObjectType type, long uid) => syncObjects.Remove(type, uid);

    /// <summary>The core object number of an object that is only known by a snapshot, else -1.</summary>
    public int FindObjIndex(OrvelObjectType type, long uid) => syncObjects.FindEntry(type, uid)?.LagCache?.orvelIndex ?? -1;

    /// <summary>Lets a snapshot stand for a mirror that is about to go, or forgets an object that has none.</summary>
    public void Unload(OrvelObjectType type, long uid)
    {
        if (Find(type, uid) is not { } mirror)
        {
            Remove(type, uid);
            return;
        }
        var snapshot = new LagData
        {
            orvelIndex = mirror.orvelObjNo,
            uniqueId = mirror.UniqueObjId,
            position = mirror.Transform.Position,
        };
        syncObjects.Replace(type, uid, new SyncReference(lagCache: snapshot));
        AddLagData(mirror.handle, snapshot);
    }

    /// <summary>The magic stones in the field, each with its room-wide number set.</summary>
    public List<SyncReference> GetNativeItemObjects()
    {
        var stones = new List<SyncReference>();
        foreach (var (uid, entry) in syncObjects.All(OrvelObjectType.PUBLIC_ITEMOBJ))
        {
            if (entry.Adapter?.Get<Item>() is not { CarryId: CarryItemType.CARRY_MSTONE } item)
                continue;
            item.UniqueId = (int)uid;
            stones.Add(entry);
        }
        return stones;
    }

    public void Add(int instanceId, SceneObject go) => nodrelMap[instanceId] = go;

    public SceneObject? GetNodrel(int instanceId) => nodrelMap.GetValueOrDefault(instanceId).OrNull();

    public void Remove(SceneObject go)
    {
        foreach (var (id, registered) in nodrelMap)
            if (ReferenceEquals(registered, go))
            {
                nodrelMap.Remove(id);
                return;
            }
    }

    public void RemoveByInstanceId(int instanceId) => nodrelMap.Remove(instanceId);
}
