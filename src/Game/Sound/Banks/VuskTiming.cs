/*
 * Keeps a bar, beat and unit that can be overwritten in place, and orders them through CompareTo,
 * on which all four operators rest.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

/// <summary>A place in music. Of two, the later one is the greater.</summary>
public sealed record VuskTiming : IComparable<VuskTiming>
{
    public VuskTiming(int bar, int beat, int unit) => Set(bar, beat, unit);

    public VuskTiming(Timing timing) => Set(timing);

    public int Bar { get; set; }

    public int Beat { get; set; }

    public int Unit { get; set; }

    /// <summary>
    /// The left side must not be null, since CompareTo is called on it; a null on the right counts
    /// as earlier.
    /// </summary>
    public static bool operator >(VuskTiming a, VuskTiming b) => a.CompareTo(b) > 0;
    public static bool operator <(VuskTiming a, VuskTiming b) => a.CompareTo(b) < 0;
    public static bool operator >=(VuskTiming a, VuskTiming b) => a.CompareTo(b) >= 0;
    public static bool operator <=(VuskTiming a, VuskTiming b) => a.CompareTo(b) <= 0;

    public void Set(int bar, int beat, int unit) => (Bar, Beat, Unit) = (bar, beat, unit);

    public void Set(Timing timing) => Set(timing.bar, timing.beat, timing.unit);

    public void Copy(VuskTiming other) => Set(other.Bar, other.Beat, other.Unit);

    /// <summary>
    /// Bar decides first, then beat, then unit, so (2, 0, 0) is later than (1, 3, 9). Math.Sign
    /// narrows the result to -1, 0 or 1.
    /// </summary>
    public int CompareTo(VuskTiming? other) =>
        other is null ? 1 : Math.Sign((Bar, Beat, Unit).CompareTo((other.Bar, other.Beat, other.Unit)));

    public override string ToString() => $"{Bar}, {Beat}, {Unit}";
}
