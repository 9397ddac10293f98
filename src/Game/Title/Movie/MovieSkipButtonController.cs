using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>Lets the button of its object press Start, by which the core's films are skipped.</summary>
public sealed class MovieSkipButtonController : Component
{
    public void SkipMovie() => PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_START);

    protected override void OnCreated() => Get<Button>()?.Clicked.Add(SkipMovie);
}
