using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>A person, a chest or another thing that a script has placed.</summary>
sealed class Figure(Core core, int index) : WorldObject(core, OrvelObjectType.PUBLIC_OBJ, index, FirstHandle + index)
{
    public const int FirstHandle = 65, Count = 56;

    public Placement Placement { get; set; } = null!;
}
