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

    public VelinEffect(string rootName)
    {
        rootNodrel = Current.World.AddObject(rootName);
        rootNodrel.SetParent(ObjectHolder.Instance?.Owner);
    }

    /// <summary>Null once anybody has destroyed it.</summary>
    public SceneObject? rootNodrel => field.OrNull();

    public Dictionary<string, SceneObject> itemDictionary { get; } = [];

    public void Destroy()
    {
        if (rootNodrel is not { } root) return;
        Velin.DeleteChildren(root);
        root.Destroy();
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
        if (!HasItem(name)) itemDictionary[name] = rootNodrel!.AddChild(name);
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
}
