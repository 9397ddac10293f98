using Velmor.Boundary;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>The dialog by which the caravan enters a place.</summary>
// WAITS: WorldMapDialog
public sealed class WorldMapDialog : FocusObject
{
    /// <summary>While it is not 0, the next return to the world map takes no resume save.</summary>
    public static int ResumeSave_OptVAL
    {
        get => Run.Current.Get<Shared>().SkipsResumeSave;
        set => Run.Current.Get<Shared>().SkipsResumeSave = value;
    }

    sealed class Shared
    {
        internal int SkipsResumeSave;
    }
}
