using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

/// <summary>Puts a model on another layer in certain scenes. The first entry that fits counts.</summary>
public sealed class ActorSceneLayerChange : Component
{
    [Setting] public SetData[] data { get; set; } = [];

    protected override void OnStarted()
    {
        if (Array.Find(data, entry => World.ActiveScene.Name.Contains(entry.sceneName)) is { } found)
            Owner.SetLayer(found.layer, needSetChildrens: true);
    }

    public sealed class SetData
    {
        /// <summary>A part of the scene's name.</summary>
        [Setting] public string sceneName { get; set; } = "";

        [Setting] public int layer { get; set; }
    }
}
