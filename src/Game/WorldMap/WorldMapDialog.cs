using Velmor.Boundary;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>The dialog by which the caravan enters a place.</summary>
// WAITS: WorldMapDialog
public sealed class WorldMapDialog : FocusObject
{
    public const int OPTIONVALUE_CLOSE = -1;

    /// <summary>While it is not 0, the next return to the world map takes no resume save.</summary>
    public static int ResumeSave_OptVAL
    {
        get => Run.Current.Get<Shared>().SkipsResumeSave;
        set => Run.Current.Get<Shared>().SkipsResumeSave = value;
    }

    /// <summary>What was chosen when it last closed.</summary>
    public static int OptionValue
    {
        get => Run.Current.Get<Shared>().OptionValue;
        internal set => Run.Current.Get<Shared>().OptionValue = value;
    }

    // WAITS: WorldMapDialog.InitStart
    public void InitStart(int level, int attribute1, int attribute2, bool fromPort, Action? callback) { }

    sealed class Shared
    {
        internal int OptionValue;
        internal int SkipsResumeSave;
    }
}
