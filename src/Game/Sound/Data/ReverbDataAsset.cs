using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>How each zone rings: the number of an effect preset of the engine.</summary>
public sealed class ReverbDataAsset : DataAsset
{
    [Setting] public Reverb[] reverbList = [];

    public sealed class Reverb
    {
        [Setting] public int stage;
        [Setting] public int zone;
        [Setting] public int presetNo;
    }
}
