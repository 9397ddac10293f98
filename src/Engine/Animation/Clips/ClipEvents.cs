namespace Velmor.Engine;

/// <summary>The clip events of one frame. They run after all poses have been written.</summary>
sealed class ClipEvents(Log log)
{
    readonly List<(SceneObject Node, AnimationEvent Event)> due = new(256);

    /// <summary>Finds the functions ahead that a clip will call.</summary>
    internal static void Prepare(AnimationClip clip, SceneObject node)
    {
        foreach (var e in clip.Events) Prepare(e.Function, node);
    }

    internal static void Prepare(string function, SceneObject node)
    {
        foreach (var component in node.Components) EventFunction.Of(component.GetType(), function);
    }

    /// <summary>Notes what lies on a way through a clip, whose end counts and whose beginning only counts on request.</summary>
    internal void Collect(AnimationClip clip, SceneObject node, float from, float to, bool withFirst)
    {
        foreach (var e in clip.Events)
            for (var left = Passes(clip, e.Time, from, to, withFirst); left > 0; left--) due.Add((node, e));
    }

    /// <summary>Calls every component of the nodes that knows the function.</summary>
    internal void Run()
    {
        for (var i = 0; i < due.Count; i++)
        {
            var (node, e) = due[i];
            for (var k = 0; !node.IsDestroyed && k < node.Components.Count; k++)
            {
                var component = node.Components[k];
                if (EventFunction.Of(component.GetType(), e.Function) is not { } call) continue;
                try
                {
                    call(component, e);
                }
                catch (Exception error)
                {
                    log.Error($"{component.GetType().Name} on {node.Name} failed in {e.Function}: {error}");
                }
            }
        }
        due.Clear();
    }

    static int Passes(AnimationClip clip, float at, float from, float to, bool withFirst)
    {
        if (!clip.Loops || clip.Length <= 0f)
        {
            var passed = to > from ? at > from && at <= to : at < from && at >= to;
            return passed || withFirst && at == from ? 1 : 0;
        }
        var (first, last) = ((from - at) / clip.Length, (to - at) / clip.Length);
        var count = to > from ? MathF.Floor(last) - MathF.Floor(first) : MathF.Ceiling(first) - MathF.Ceiling(last);
        return (int)count + (withFirst && first == MathF.Floor(first) ? 1 : 0);
    }
}
