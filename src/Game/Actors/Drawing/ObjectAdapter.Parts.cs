using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Actors;

// The model's renderers, sorted into the parts that the core shows and hides.
partial class ObjectAdapter
{
    /// <summary>Which renderers form a part. Without it each is a part of its own; one that it doesn't name is never touched.</summary>
    [Setting] public PartsListAsset? originalMeshOrder { get; set; }

    public RendererGroup[] rendererGroups { get; private set; } = [];

    /// <summary>How often a camera has been about to draw one of the parts since the actor last looked.</summary>
    internal int m_OnWillRenderCnt { get; set; }

    /// <summary>The renderers of all parts, in their order.</summary>
    internal Renderer[] Renderers { get; private set; } = [];

    public void ReplaceShader(string shader)
    {
        foreach (var group in rendererGroups)
            foreach (var material in group.Materials) material.Shader = shader;
    }

    public void SetRendererState(bool enabled)
    {
        foreach (var renderer in Renderers) renderer.Enabled = enabled;
    }

    /// <summary>Shows the parts whose bits are set, the first part by the lowest.</summary>
    public void SetDispPartsFlag(int flags)
    {
        var order = 0;
        for (var part = 0; part < rendererGroups.Length; part++)
        {
            var isShown = (flags >> part & 1) != 0;
            foreach (var renderer in rendererGroups[part].rendererGroup)
            {
                renderer.Owner.Active = isShown;
                actor?.SetRendererFlag(order++, isShown);
            }
        }
    }

    /// <summary>Shows or hides the renderer that is named like a bone.</summary>
    public void SetNodeActive(in SetNodeActiveParam param)
    {
        if (actor?.GetBone(param.nodeIdx) is not { } node) return;
        for (var order = 0; order < Renderers.Length; order++)
        {
            if (Renderers[order].Owner.Name != node.Owner.Name) continue;
            actor.SetRendererFlag(order, param.active > 0);
            Renderers[order].Enabled = param.active > 0;
            return;
        }
    }

    void BuildRendererGroups()
    {
        var all = new List<Renderer>();
        Owner.Collect(all, includeInactive: true);
        var parts = originalMeshOrder is { meshGroups.Length: > 0 } list
            ? list.meshGroups.Select(group => group.Pick(all))
            : all.Select(renderer => new[] { renderer });
        rendererGroups = [.. parts.Select(renderers => new RendererGroup(renderers))];
        Renderers = [.. rendererGroups.SelectMany(group => group.rendererGroup)];
        foreach (var renderer in Renderers) renderer.Owner.GetOrAdd<CheckCameraRender>().m_ObjAdapter = this;
    }

    /// <summary>Tells the adapter whenever a camera is about to draw the renderer beside it.</summary>
    public sealed class CheckCameraRender : Component
    {
        internal ObjectAdapter? m_ObjAdapter { get; set; }

        protected override void OnCreated() => Get<Renderer>()?.AboutToBeDrawn += _ => m_ObjAdapter?.m_OnWillRenderCnt += 1;
    }
}
