namespace Velmor.Engine;

/// <summary>How long something wants to be along one axis.</summary>
/// <param name="Min">Never shorter than this.</param>
/// <param name="Preferred">What it takes when there is room.</param>
/// <param name="Flexible">Its share of the room that is left; 0 for none.</param>
public readonly record struct LayoutNeeds(float Min, float Preferred, float Flexible = 0f)
{
    /// <summary>The larger of both in each respect.</summary>
    public static LayoutNeeds Larger(LayoutNeeds a, LayoutNeeds b) =>
        new(MathF.Max(a.Min, b.Min), MathF.Max(a.Preferred, b.Preferred), MathF.Max(a.Flexible, b.Flexible));
}

/// <summary>A component that knows how large its object should be.</summary>
public interface IMeasured
{
    /// <summary>Answers for one axis: 0 across, 1 down. When asked for the height, the width is already settled.</summary>
    LayoutNeeds Measure(int axis);
}

/// <summary>Adds up what the components of an object want.</summary>
static class Measuring
{
    internal static LayoutNeeds Needs(SceneObject o, int axis)
    {
        var needs = default(LayoutNeeds);
        LayoutElement? element = null;
        var components = o.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].IsRunning) continue;
            if (components[i] is LayoutElement own) element = own;
            else if (components[i] is IMeasured measured) needs = LayoutNeeds.Larger(needs, measured.Measure(axis));
        }
        return element?.Override(needs, axis) ?? needs with { Preferred = MathF.Max(needs.Min, needs.Preferred) };
    }
}
