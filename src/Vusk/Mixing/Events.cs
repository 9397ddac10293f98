/*
 * Looks up an event by name and carries out the actions that bear its number, in the order of the
 * configuration. The first match ends the search, and Call gives true even if the event has no
 * actions.
 */
using static Velmor.Boundary.Vusk.ActionKind;

namespace Velmor.Vusk;

/// <summary>Does what the configuration lists under the name of an event.</summary>
static class Events
{
    public static bool Call(SoundEngine engine, string? name)
    {
        var configuration = engine.Configuration.Image;
        foreach (ref readonly var called in configuration.Events)
        {
            if (!called.Name.Is(name)) continue;
            foreach (ref readonly var action in configuration.Actions)
                if (action.Event == called.Number) Do(engine, action);
            return true;
        }
        return false;
    }

    static void Do(SoundEngine engine, in ActionRecord action)
    {
        // Here Target is the number of a preset, so this comes before Target is looked up as a
        // category. An action whose category isn't found is skipped.
        if (action.Kind == SetPreset)
        {
            engine.Mixer.SetPreset(action.Target, action.Seconds);
            return;
        }
        if (engine.Mixer.FindCategory(action.Target) is not { } category) return;
        switch (action.Kind)
        {
            case SetVolume: category.Volume.To(action.Value, action.Seconds); break;
            case Stop: engine.Sounds.StopAllOf(category, action.Seconds); break;
            case Suspend: category.Suspend(action.Seconds); break;
            case Resume: category.Resume(action.Seconds); break;
        }
    }
}
