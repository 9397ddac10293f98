using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>A thing that lies in the field or is carried.</summary>
public class Item : Component
{
    public CarryItemType CarryId { get; set; }

    /// <summary>Its number among the things of its kind, the same for all members of a room.</summary>
    public int UniqueId { get; set; }
}
