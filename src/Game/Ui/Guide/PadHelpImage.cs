using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>Which picture shows a guide.</summary>
public sealed class PadHelpImage
{
    [Setting] public PadHelpText Id;
    [Setting] public int ImageNo;
}
