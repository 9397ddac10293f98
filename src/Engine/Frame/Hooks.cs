using System.Collections.Concurrent;
using System.Reflection;

namespace Velmor.Engine;

/// <summary>Knows which running components want which frame hook, so that the others cost nothing.</summary>
sealed class Hooks(FrameOrder order)
{
    static readonly ConcurrentDictionary<Type, Wanted> WantedByType = new();

    readonly HookList fixedStep = new(FramePhase.FixedStep, order, static c => c.OnFixedStep());
    readonly HookList frame = new(FramePhase.Frame, order, static c => c.OnFrame());
    readonly HookList late = new(FramePhase.Late, order, static c => c.OnLateFrame());
    readonly List<Component?> starting = [];

    [Flags]
    enum Wanted
    {
        None = 0,
        FixedStep = 1,
        Frame = 2,
        Late = 4,
    }

    /// <summary>Looks at a type when a component of it is made, which may be long before one begins to run.</summary>
    internal static void Learn(Type type) => WantedByType.GetOrAdd(type, Inspect);

    internal void Add(Component component)
    {
        if (!component.IsStarted) starting.Add(component);
        var wanted = WantedByType[component.GetType()];
        if ((wanted & Wanted.FixedStep) != 0) fixedStep.Add(component);
        if ((wanted & Wanted.Frame) != 0) frame.Add(component);
        if ((wanted & Wanted.Late) != 0) late.Add(component);
    }

    internal void Remove(Component component)
    {
        if (!component.IsStarted && starting.IndexOf(component) is >= 0 and var at) starting[at] = null;
        var wanted = WantedByType[component.GetType()];
        if ((wanted & Wanted.FixedStep) != 0) fixedStep.Remove(component);
        if ((wanted & Wanted.Frame) != 0) frame.Remove(component);
        if ((wanted & Wanted.Late) != 0) late.Remove(component);
    }

    /// <summary>Starts a running component now, and not only before the next hooks.</summary>
    internal void StartNow(Component component)
    {
        if (component.IsStarted || starting.IndexOf(component) is not (>= 0 and var at)) return;
        starting[at] = null;
        Start(component);
    }

    internal void RunFixedStep() => Run(fixedStep);

    internal void RunFrame() => Run(frame);

    internal void RunLate() => Run(late);

    void Run(HookList hooks)
    {
        // A started hook may bring more components, which start in the same pass.
        for (var i = 0; i < starting.Count; i++)
        {
            if (starting[i] is { } component) Start(component);
        }
        starting.Clear();
        hooks.Run();
    }

    static void Start(Component component)
    {
        component.IsStarted = true;
        Lifecycle.Guard(component, static c => c.OnStarted());
    }

    static Wanted Inspect(Type type) =>
        (Overrides(type, nameof(Component.OnFixedStep)) ? Wanted.FixedStep : 0)
        | (Overrides(type, nameof(Component.OnFrame)) ? Wanted.Frame : 0)
        | (Overrides(type, nameof(Component.OnLateFrame)) ? Wanted.Late : 0);

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
