using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>An object of an older map: its ids, and the parts of the scene that stand for it.</summary>
public sealed class ObjectAttrib
{
    [Setting] public ObjectLinkData? linkData;
    [Setting] public SceneObject? linkObj;
    [Setting] public PlayableAnimation? animPlayer;
    [Setting] public MapObjController? mapObjController;

    /// <summary>Those of the object and all below it, collected when they are first shown or hidden together.</summary>
    public List<MapObjController>? mapObjControllerChildren;
}
