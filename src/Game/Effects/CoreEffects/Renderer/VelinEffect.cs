using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>One effect of the core as the client's own renderer draws it: a root, and a node for each of its items.</summary>
public sealed class VelinEffect
{
    /// <summary>Only filled for an effect that the runtime follows.</summary>
    public EffectProxy.progMngSt progMngSt;

    readonly HashSet<string> updateItemNames = [];
    readonly HashSet<Material> ignoreDrawEnvMaterials = [];

    /// <summary>The nodes that the items of its former life have left.</summary>
    readonly Queue<SceneObject> idleItems = [];

    public VelinEffect(string rootName)
    {
        rootNodrel = Current.World.AddObject(rootName);
        rootNodrel.SetParent(ObjectHolder.Instance?.Owner);
    }

    /// <summary>Null once anybody has destroyed it.</summary>
    public SceneObject? rootNodrel => field.OrNull();

    public Dictionary<string, SceneObject> itemDictionary { get; } = [];

    /// <summary>Grows when it ends and may serve another effect of the core.</summary>
    internal int Lives { get; private set; }

    /// <summary>It serves only effects of one kind, which draw the same items.</summary>
    internal bool KeepsItems { get; init; }

    /// <summary>Nothing is drawn of it: its nodes only tell the effects runtime where something stands.</summary>
    bool IsBare
    {
        get
        {
            if (rootNodrel is not { Components.Count: 0 } root) return false;
            if (root.Children.Count != itemDictionary.Count + idleItems.Count) return false;
            foreach (var item in itemDictionary.Values)
                if (item is not { IsDestroyed: false, Components.Count: 0, Children.Count: 0 } || item.Parent != root) return false;
            return true;
        }
    }

    public void Destroy()
    {
        if (rootNodrel is not { } root) return;
        Velin.DeleteChildren(root);
        root.Destroy();
    }

    /// <summary>Ends the effect, but keeps its nodes for another. False when they can't serve again.</summary>
    internal bool Rest()
    {
        if (!KeepsItems && !IsBare) return false;
        foreach (var item in itemDictionary.Values)
        {
            if (!item.IsDestroyed) item.Active = false;
            if (!KeepsItems) idleItems.Enqueue(item);
        }
        if (!KeepsItems) itemDictionary.Clear();
        updateItemNames.Clear();
        ignoreDrawEnvMaterials.Clear();
        progMngSt = default;
        rootNodrel?.Active = false;
        Lives++;
        return true;
    }

    /// <summary>Begins a new life. False when somebody has destroyed its root meanwhile.</summary>
    internal bool Wake(string rootName)
    {
        rootNodrel?.Name = rootName;
        rootNodrel?.Active = true;
        return rootNodrel is not null;
    }

    /// <summary>Asking keeps an item from being hidden in this frame.</summary>
    public bool HasItem(string name)
    {
        updateItemNames.Add(name);
        return itemDictionary.GetValueOrDefault(name).Exists();
    }

    /// <summary>Shows the item, or makes an empty one.</summary>
    public SceneObject GetItem(string name)
    {
        if (!HasItem(name)) itemDictionary[name] = TakeIdle(name) ?? rootNodrel!.AddChild(name);
        var item = itemDictionary[name];
        item.Active = true;
        return item;
    }

    public void AddItem(SceneObject node)
    {
        itemDictionary[node.Name] = node;
        updateItemNames.Add(node.Name);
    }

    public void HideItem(string name)
    {
        if (itemDictionary.ContainsKey(name) && HasItem(name)) itemDictionary[name].Active = false;
    }

    public void ClearUpdateFlags() => updateItemNames.Clear();

    public bool IsUpdated(string name) => updateItemNames.Contains(name);

    public void SetIgnoreDrawEnv(Material material) => ignoreDrawEnvMaterials.Add(material);

    public bool IsIgnoreDrawEnv(Material material) => ignoreDrawEnvMaterials.Contains(material);

    SceneObject? TakeIdle(string name)
    {
        if (!idleItems.TryDequeue(out var item) || item.IsDestroyed) return null;
        item.Name = name;
        return item;
    }
}
