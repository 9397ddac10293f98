using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>Base volumes as a table of the content. The game itself reads them from the volume file.</summary>
public sealed class VolumeDataAsset : DataAsset
{
    [Setting] public Volume[] volumeList = [];

    public sealed class Volume
    {
        [Setting] public int id;
        [Setting] public float baseVolume;
    }
}
