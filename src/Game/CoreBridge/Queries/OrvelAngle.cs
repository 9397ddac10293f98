using static Velmor.Game.Foundation.MathUtils;

namespace Velmor.Game.CoreBridge;

/// <summary>The direction of a light as a horizontal and a vertical angle. A new one is not set.</summary>
public sealed class OrvelAngle
{
    const float NotSet = -1f;

    public float h { get; set; } = NotSet;

    public float v { get; set; } = NotSet;

    public bool Equals(OrvelAngle? other) => other is not null && Approximately(h, other.h) && Approximately(v, other.v);

    public bool IsValid() => !(Approximately(h, NotSet) && Approximately(v, NotSet));
}
