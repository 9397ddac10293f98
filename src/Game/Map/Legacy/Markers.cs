/*
 * Gives scene objects plain data to carry, such as a node's info, a group mask or a collision id,
 * with no logic beyond reading and setting it.
 */
using Velmor.Engine;

namespace Velmor.Game.Map;

// Components by which a scene keeps notes on its objects. They do nothing.

public sealed class MapInfoReference : Component
{
    [Setting] public MapInfoAsset.MapObjNodeInfo? nodeInfo;
    [Setting] public uint mapIdGroup = IdGroupMasks.DEFAULT_BIT;
}

public sealed class MapInfoNodeHolder : Component;

public sealed class OriginObject : Component
{
    [Setting] public SceneObject? originObject;
    [Setting] public bool fromInfo;
}

public sealed class CollisionGroupAttribute : Component
{
    /// <summary>
    /// Comes from the scene and can only be read, while the attribute can also be changed through
    /// SetAttribute.
    /// </summary>
    [Setting] int id = 0;
    [Setting] int attribute;

    public int GetId() => id;

    public int GetAttribute() => attribute;

    public void SetAttribute(int attr) => attribute = attr;
}
