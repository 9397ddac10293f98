using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>The blend tables of all models that have one.</summary>
public sealed class AnimInterpDictAsset : DataAsset
{
    /// <summary>One for each type of model.</summary>
    [Setting] public ElementHolder[] holder { get; set; } = [];

    public sealed class ElementHolder
    {
        [Setting] public Element[] elements { get; set; } = [];
    }

    public sealed class Element
    {
        public Element() { }

        public Element(int modelId, AciAsset table) => (this.modelId, dict) = (modelId, table.dict);

        [Setting] public int modelId { get; set; }

        [Setting] public AciAsset.AnimationInterpData[] dict { get; set; } = [];
    }
}
