using Velmor.Engine;

namespace Velmor.Game.Actors;

partial class ObjectAdapter
{
    /// <summary>One part of a model: its renderers with materials of their own, and how they were drawn at first.</summary>
    public sealed class RendererGroup : IDisposable
    {
        const int TransparentQueue = 3000;

        readonly ShadowCasting[] shadowCastingModes;
        readonly Dictionary<Material, int> renderQueueBackup = [];

        internal RendererGroup(Renderer[] renderers)
        {
            rendererGroup = renderers;
            shadowCastingModes = [.. renderers.Select(renderer => renderer.ShadowCasting)];
            renderersMaterials = [.. renderers.Select(renderer => renderer.OwnMaterials())];
            rendererBackupShaders = [.. renderersMaterials.Select(own => own.Select(material => material?.Shader).ToArray())];
            Materials = AllMaterials();
            furMaterials = Array.FindAll(Materials, material => material.Shader.Contains("Fur"));
        }

        public Renderer[] rendererGroup { get; }

        /// <summary>By renderer, then by part of its mesh.</summary>
        public Material?[][] renderersMaterials { get; }

        /// <summary>The first shader of each of <see cref="renderersMaterials"/>.</summary>
        public string?[][] rendererBackupShaders { get; }

        public Material[] furMaterials { get; }

        /// <summary>The materials of all renderers in one row.</summary>
        internal Material[] Materials { get; private set; }

        public void Dispose()
        {
            foreach (var material in Materials) material.Destroy();
        }

        /// <summary>Answers the former material, which belongs to the caller from now on; null when there is no such place.</summary>
        internal Material? Replace(int renderer, int subMesh, Material material)
        {
            if ((uint)renderer >= rendererGroup.Length || (uint)subMesh >= renderersMaterials[renderer].Length) return null;
            var former = renderersMaterials[renderer][subMesh];
            renderersMaterials[renderer][subMesh] = material;
            rendererGroup[renderer].Materials = renderersMaterials[renderer];
            Materials = AllMaterials();
            return former;
        }

        internal void RememberQueue(Material material) => renderQueueBackup[material] = material.RenderQueue;

        /// <summary>Has a material drawn among the transparent things until the shaders are restored.</summary>
        internal void DrawLate(Material material)
        {
            if (material.RenderQueue >= TransparentQueue) return;
            RememberQueue(material);
            material.RenderQueue = TransparentQueue;
        }

        internal void RestoreShaders()
        {
            for (var i = 0; i < renderersMaterials.Length; i++)
                for (var k = 0; k < renderersMaterials[i].Length; k++)
                    if (renderersMaterials[i][k] is { } material && rendererBackupShaders[i][k] is { } shader) material.Shader = shader;
            foreach (var (material, queue) in renderQueueBackup) material.RenderQueue = queue;
            renderQueueBackup.Clear();
        }

        internal void CastShadows(bool cast)
        {
            for (var i = 0; i < rendererGroup.Length; i++)
                rendererGroup[i].ShadowCasting = cast ? shadowCastingModes[i] : ShadowCasting.Off;
        }

        Material[] AllMaterials() => [.. renderersMaterials.SelectMany(own => own).OfType<Material>()];
    }
}
