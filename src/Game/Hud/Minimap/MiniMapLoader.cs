using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Brings the minimap into the HUD, as the second child of its object.</summary>
public sealed class MiniMapLoader : Component
{
    // Not a routine of its own: the HUD may be switched off meanwhile, and nobody would load it again.
    protected override void OnStarted() => World.Routines.Start(Load());

    IEnumerator Load()
    {
        yield return AssetBundleManager.LoadAssetAsync("ui/minimap_common_tex", null, null);
        yield return Screens.Load("ui/minimap:MiniMap", Owner, copy => copy?.SiblingIndex = Math.Min(1, Owner.Children.Count - 1));
        // The HUD may have been switched on meanwhile.
        UIController.toggleHUD?.DisplayMinMap();
    }
}
