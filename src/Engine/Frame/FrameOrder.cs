namespace Velmor.Engine;

/// <summary>
/// Who comes before whom within the frame hooks. Types that are not listed run at 0, in the order of their enabling;
/// a listed type also speaks for the types derived from it.
/// </summary>
public sealed class FrameOrder
{
    readonly Dictionary<(FramePhase Phase, Type Type), int> places = [];

    /// <summary>Lets all components of a type run earlier (below 0) or later (above 0) than the rest in one phase.</summary>
    public void Place<T>(FramePhase phase, int place) where T : Component => places[(phase, typeof(T))] = place;

    internal int Of(FramePhase phase, Type type)
    {
        for (var t = type; t is not null; t = t.BaseType)
            if (places.TryGetValue((phase, t), out var place)) return place;
        return 0;
    }
}
