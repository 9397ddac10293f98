using System.Collections;

namespace Velmor.Game.Hud;

/// <summary>Holds the pictures of the bonus missions.</summary>
public sealed class BonusMissionImageLoader
{
    // WAITS: BonusMissionImageLoader.Instance
    public static BonusMissionImageLoader? Instance => null;

    // WAITS: BonusMissionImageLoader.LoadAssetBundle
    public IEnumerator LoadAssetBundle()
    {
        yield break;
    }
}
