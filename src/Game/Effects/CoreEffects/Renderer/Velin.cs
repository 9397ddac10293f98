using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>The client's own renderer of the core's effects: it turns the items of each frame into nodes, meshes and materials.</summary>
public sealed partial class Velin : SingletonSkribFast<Velin>
{
    /// <summary>What an effect of the core goes with. With 0 it stands free in the world.</summary>
    public enum BindMode
    {
        MAP_1 = 2,
        CHAR_1,
        MAP_2,
        CHAR_2,
        CHAR_3,
        CHAR_4,
        NONE,
    }

    public enum EffectEnableStatus
    {
        DISABLE,
        ENABLE,
    }

    /// <summary>By particle number.</summary>
    public Dictionary<int, VelinEffect> EffectDictionary { get; } = [];

    public ChangeTargetRingColor? ChangeTargetRingColor { get; private set; }

    public static void DeleteChildren(SceneObject node)
    {
        // An enumerator of the interface would be an object.
        for (var i = 0; i < node.Children.Count; i++)
            if (node.Children[i].Active) node.Children[i].Destroy();
    }

    /// <summary>An effect that still has the number ends.</summary>
    public VelinEffect AddEffect(string name, int particleNo, bool isWarning = false)
    {
        if (EffectDictionary.GetValueOrDefault(particleNo) is { } former) End(former);
        return EffectDictionary[particleNo] = TakeSpare(RootName(name, particleNo), isWarning);
    }

    public void DeleteEffect(int particleNo)
    {
        if (debugShowLog) World.Log.Info($"Velin.DeleteEffect({particleNo})");
        if (EffectDictionary.Remove(particleNo, out var effect)) End(effect);
    }

    protected override void OnStarted()
    {
        ChangeTargetRingColor = Owner.GetOrAdd<ChangeTargetRingColor>();
        ChangeTargetRingColor.InitDictionaries();
        foreach (var pass in SHADER_NAME_ARRAY.SelectMany(name => GetShaderByName(name)?.Passes ?? []))
            DrawingSystem.Of(World).Device.Prepare(pass);
    }

    protected override void OnDestroyed()
    {
        ClearResources();
        EffectDictionary.Clear();
        base.OnDestroyed();
    }

    /// <summary>The materials of its node end with it.</summary>
    public sealed class AutoDestroyMaterials : Component
    {
        protected override void OnDestroyed()
        {
            foreach (var material in Get<MeshRenderer>()?.Materials ?? []) material.OrNull()?.Destroy();
        }
    }

    /// <summary>The mesh of its node ends with it.</summary>
    public sealed class AutoDestroyMeshes : Component
    {
        protected override void OnDestroyed()
        {
            if (Get<MeshRenderer>() is not { } renderer) return;
            renderer.Mesh.OrNull()?.Destroy();
            renderer.Mesh = null;
        }
    }
}
