namespace Velmor.Engine;

/// <summary>Brings a component's hooks in line with its switches: created, enabled and disabled run here and nowhere else.</summary>
static class Lifecycle
{
    internal static void Refresh(Component component)
    {
        if (component.IsDestroyed || component.IsLeaving) return;
        var owner = component.Owner;
        if (owner.IsActive && !component.IsCreated)
        {
            component.IsCreated = true;
            Guard(component, static c => c.OnCreated());
        }
        var shouldRun = component.Enabled && owner.IsActive && !component.IsLeaving;
        if (shouldRun != component.IsRunning) Switch(component, shouldRun);
        // A disabled component keeps its routines; an inactive object ends them.
        if (!owner.IsActive) owner.World.Routines.StopAll(component);
    }

    internal static void Switch(Component component, bool run)
    {
        component.IsRunning = run;
        var hooks = component.World.Hooks;
        if (run)
        {
            hooks.Add(component);
            Guard(component, static c => c.OnEnabled());
        }
        else
        {
            hooks.Remove(component);
            Guard(component, static c => c.OnDisabled());
        }
    }

    /// <summary>A hook that throws is logged with its component; the others go on.</summary>
    internal static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception e)
        {
            component.World.Log.Error($"{component.GetType().Name} on {component.Owner.Name}: {e}");
        }
    }
}
