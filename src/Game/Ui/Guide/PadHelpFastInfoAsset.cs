using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The guides that have a picture in a language.</summary>
public sealed class PadHelpFastInfoAsset : DataAsset
{
    [Setting] PadHelpImage[] padHelpImages = [];

    public PadHelpImage[] GetPadHelpImages() => padHelpImages;
}
