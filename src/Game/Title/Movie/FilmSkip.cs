using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>
/// Shows a button to skip the opening and the ending, which have no HUD. It goes for good as soon as the player is asked
/// something, since an answer can't be skipped.
/// </summary>
public sealed class FilmSkip : Component
{
    [Setting] SceneObject button = null!;

    string askedIn = "";

    protected override void OnFrame()
    {
        var shows = false;
        if (OrvelEngine.Instance is { IsScriptLoading: false } engine && engine.IsOpeningEndingScene())
        {
            if (FocusStacker.Instance is { } focus && !focus.IsStackEmpty()) askedIn = engine.GetCurrentScriptName();
            shows = askedIn != engine.GetCurrentScriptName();
        }
        else
        {
            askedIn = "";
        }
        if (button.Active != shows) button.Active = shows;
    }
}
