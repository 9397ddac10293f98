using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>Which picture shows a guide.</summary>
public sealed class PadHelpImage
{
    [Setting] public PadHelpText Id;
    [Setting] public int ImageNo;

    /// <summary>To mouse and finger it says no more than how to close, so a click on it does that.</summary>
    [Setting] public bool Closes;
}
