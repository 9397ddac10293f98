using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Switches an effect between its fine and its quick form.</summary>
public sealed class MorxQualityChange : Component
{
    /// <summary>The quality last asked for.</summary>
    public static bool IsHigh
    {
        get => Run.Current.Get<Shared>().IsHigh;
        set => Run.Current.Get<Shared>().IsHigh = value;
    }

    // WAITS: MorxQualityChange.QualityChange
    public static void QualityChangeAll(bool isHigh) => IsHigh = isHigh;

    sealed class Shared
    {
        internal bool IsHigh = true;
    }
}
