using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>A component that wants to know when it goes back to its pool.</summary>
public interface IPoolItem
{
    void FreePoolItem();
}

/// <summary>Copies of a template that are lent out and come back. Its holder's name shows how many there are.</summary>
public sealed class SkribPooler<T> where T : Component
{
    readonly List<PoolerItem> pool = [];
    readonly T pooledObject;
    readonly SceneObject pooler;
    readonly string name;
    readonly int max;

    /// <param name="count">How many copies are made at once.</param>
    /// <param name="maxCount">How many there can be at most.</param>
    public SkribPooler(T template, int count, int maxCount, SceneObject parent, string customName = "")
    {
        pooledObject = template;
        max = maxCount;
        name = customName.Length > 0 ? customName : template.Owner.Name;
        pooler = parent.AddChild(name);
        ShowCount();
        for (var i = 0; i < count; i++) AddNew();
    }

    /// <summary>Makes one more copy, which is free; null when there are as many as there can be.</summary>
    public T? AddNew()
    {
        if (pool.Count >= max) return null;
        var copy = pooler.World.Copy(pooledObject.Owner, pooler);
        copy.Name = $"{pooledObject.Owner.Name} #{pool.Count + 1}";
        copy.Transform.LocalScale = Vector3.One;
        var item = new PoolerItem(copy.Get<T>()!);
        pool.Add(item);
        item.Free();
        ShowCount();
        return item.Item;
    }

    /// <summary>Lends a copy out; null when all are lent and there can be no more.</summary>
    public T? GetUnusedObject()
    {
        if (pool.TrueForAll(i => i.InUse)) AddNew();
        return pool.Find(i => !i.InUse)?.Use();
    }

    public T?[] GetUnusedObjects(int count)
    {
        var lent = new T?[count];
        for (var i = 0; i < count; i++) lent[i] = GetUnusedObject();
        return lent;
    }

    public T[] GetAllUsedObjects() => [.. pool.Where(i => i.InUse).Select(i => i.Item)];

    public T[] GetAllObjects() => [.. pool.Select(i => i.Item)];

    public void FreeItem(T item) => pool.Find(i => i.Item == item)?.Free();

    /// <summary>Takes all copies back to their place below the holder.</summary>
    public void ResetAll()
    {
        foreach (var item in pool)
        {
            item.Free();
            item.Item.Owner.SetParent(pooler);
            item.Item.Transform.LocalPosition = Vector3.Zero;
        }
    }

    void ShowCount() => pooler.Name = $"{name} Pool ({pool.Count}/{max})";

    sealed class PoolerItem(T item)
    {
        internal T Item => item;

        internal bool InUse { get; private set; }

        internal T Use()
        {
            item.Owner.Active = true;
            InUse = true;
            return item;
        }

        internal void Free()
        {
            item.Owner.Active = false;
            InUse = false;
            (item as IPoolItem)?.FreePoolItem();
        }
    }
}
