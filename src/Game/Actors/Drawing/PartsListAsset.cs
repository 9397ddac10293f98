using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>The parts of a model, in the order of the core's display bits.</summary>
public sealed class PartsListAsset : DataAsset
{
    [Setting] public MeshGroup[] meshGroups { get; set; } = [];
}

/// <summary>The meshes that are shown and hidden together.</summary>
public sealed class MeshGroup
{
    [Setting] public string[] meshNames { get; set; } = [];

    /// <summary>The first renderer of each name; a name that none has is passed over.</summary>
    internal Renderer[] Pick(List<Renderer> renderers) =>
        [.. meshNames.Select(mesh => renderers.Find(renderer => renderer.Owner.Name == mesh)).OfType<Renderer>()];
}
