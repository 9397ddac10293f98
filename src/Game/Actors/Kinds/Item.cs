using Velmor.Boundary.Core;

namespace Velmor.Game.Actors;

/// <summary>A thing that lies in the field or is carried.</summary>
public sealed class Item : Actor
{
    public CarryItemType CarryId { get; set; }

    // WAITS: Item.ItemId (as an ItemCategory)
    public int ItemId { get; set; }

    /// <summary>Its number among the things of its kind, the same for all members of a room.</summary>
    public int UniqueId { get; set; }

    public bool IsAttached { get; set; }

    // WAITS: Item.Attach
    public void Attach(ObjectAdapter parent, string boneName, ref AttachParam param) { }

    // WAITS: Item.Detach
    public void Detach(ObjectAdapter? parent, ref DetachParam param) { }
}
