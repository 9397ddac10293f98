using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>An item that lies in the field.</summary>
sealed class FieldItem(Core core, int index) : WorldObject(core, OrvelObjectType.PUBLIC_ITEMOBJ, index, 189 + index)
{
    public int Item { get; set; }

    public int Money { get; set; }

    public int UniqueId { get; set; }

    /// <summary>The way it flies in each frame until it touches the ground.</summary>
    public Vector3 Flight { get; set; }

    /// <summary>What kind of burden it is; 0 for what goes into the bag.</summary>
    public int CarryKind { get; set; }
}
