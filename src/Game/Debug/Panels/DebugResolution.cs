/*
 * Turns the configured sizes into labels once at the start; OnGui then offers these, and the pick
 * is kept only as text.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>A list of picture sizes. Choosing one changes nothing yet.</summary>
public sealed class DebugResolution : GuiPanel
{
    const string Default = "Default";

    [Setting] List<Vector2> resolutions = [];

    string[] names = [];
    string chosen = Default;

    protected override void OnStarted()
    {
        // Invariant formatting gives the same label in any culture: 1920 by 1080 becomes
        // "1920/1080". Default comes last.
        names = [.. resolutions.Select(size => FormattableString.Invariant($"{size.X}/{size.Y}")), Default];
        var screen = DrawingSystem.Of(World).ScreenSize;
        resolutions.Add(new Vector2(screen.Width, screen.Height));
        World.Log.Info("Create Toggle.");
    }

    protected override void OnGui(Gui gui) => gui.Choice(names, chosen, name => chosen = name);
}
