using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>The numbers that have no sound on purpose.</summary>
public sealed class SoundlessDataAsset : DataAsset
{
    [Setting] public Soundless[] soundlesseList = [];

    public sealed class Soundless
    {
        [Setting] public AudioManager.SoundType type;
        [Setting] public int id;
    }
}
