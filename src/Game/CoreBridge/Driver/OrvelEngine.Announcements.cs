using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

// Moments that end what belongs to the play so far.
partial class OrvelEngine
{
    /// <summary>Another script takes over.</summary>
    public static event Action onChangeScript
    {
        add => Run.Current.Get<PlayBreaks>().ScriptChanges += value;
        remove => Run.Current.Get<PlayBreaks>().ScriptChanges -= value;
    }

    /// <summary>The script of this name has taken over.</summary>
    public static event Action<string> onPostChangedScript
    {
        add => Run.Current.Get<Announcements>().PostChangedScript += value;
        remove => Run.Current.Get<Announcements>().PostChangedScript -= value;
    }

    /// <summary>The world map is about to be loaded.</summary>
    public static event Action onLoadWorldmap
    {
        add => Run.Current.Get<PlayBreaks>().WorldMapLoads += value;
        remove => Run.Current.Get<PlayBreaks>().WorldMapLoads -= value;
    }

    internal static void AnnounceChangeScript() => Run.Current.Get<PlayBreaks>().ScriptChanges.Tell(Current.Log, static l => l());

    internal static void AnnouncePostChangedScript(string script) =>
        Run.Current.Get<Announcements>().PostChangedScript.Tell(Current.Log, l => l(script));

    internal static void AnnounceLoadWorldmap() => Run.Current.Get<PlayBreaks>().WorldMapLoads.Tell(Current.Log, static l => l());

    sealed class Announcements
    {
        internal Action<string>? PostChangedScript;
    }
}
