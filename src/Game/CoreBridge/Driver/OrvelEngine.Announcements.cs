using Velmor.Boundary;

namespace Velmor.Game.CoreBridge;

// Moments that end what belongs to the play so far.
partial class OrvelEngine
{
    /// <summary>Another script takes over.</summary>
    public static event Action onChangeScript
    {
        add => Run.Current.Get<Announcements>().ChangeScript += value;
        remove => Run.Current.Get<Announcements>().ChangeScript -= value;
    }

    /// <summary>The world map is about to be loaded.</summary>
    public static event Action onLoadWorldmap
    {
        add => Run.Current.Get<Announcements>().LoadWorldmap += value;
        remove => Run.Current.Get<Announcements>().LoadWorldmap -= value;
    }

    internal static void AnnounceChangeScript() => Run.Current.Get<Announcements>().ChangeScript?.Invoke();

    internal static void AnnounceLoadWorldmap() => Run.Current.Get<Announcements>().LoadWorldmap?.Invoke();

    sealed class Announcements
    {
        internal Action? ChangeScript;
        internal Action? LoadWorldmap;
    }
}
