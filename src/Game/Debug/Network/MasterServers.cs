using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>The master servers between which developers choose.</summary>
static class MasterServers
{
    const string ChoicePreference = "Host";

    /// <summary>Beside the game's own, each as "host:port", from a preference that has commas between them.</summary>
    internal static string[] Others => Preferences.Get("debug.masterServers").Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>With which one the network panel begins: 0 for the game's own, 1 for the first of the others.</summary>
    internal static int Choice
    {
        get => Preferences.Get(ChoicePreference, 0);
        set
        {
            Preferences.Set(ChoicePreference, value);
            Preferences.Save();
        }
    }

    static Preferences Preferences => Current.World.Get<Preferences>();
}
