using Velmor.Engine;

namespace Velmor.Game.Effects;

public static class MorxCameraExtension
{
    /// <summary>Lets a camera draw the effects of one layer and no others.</summary>
    public static void DrawOnlyEffectsOf(this Camera camera, eDrawLayer layer)
    {
        camera.Get<MorxCamera>()?.DrawLayerTable = [layer];
        if (camera.Get<MorxCameraRT>() is not { } effects) return;
        effects.DrawLayersBefore = [];
        effects.DrawLayersSnapshot = [];
        effects.DrawLayersAfter = [layer];
    }
}
