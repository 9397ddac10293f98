/*
 * Steps through the images by alpha alone, so all of them stay enabled, and begins again at the
 * first whenever it is enabled.
 */
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>A flip-book: shows one of its images after the other, round and round.</summary>
public sealed class CrystalAnimation : Component
{
    const float SecondsPerImage = 0.066f;

    [Setting] Image?[] crystalImages = [];

    int crystalImageIndex;
    float waited;

    protected override void OnEnabled()
    {
        crystalImageIndex = 0;
        waited = 0;
        ShowOnly(0);
    }

    protected override void OnFrame()
    {
        waited += World.Clock.Delta;
        if (waited < SecondsPerImage || crystalImages.Length == 0) return;
        // Time beyond the interval is dropped, so a slow frame moves on by one image at most.
        waited = 0;
        // At an empty slot the image before it stays for another turn.
        if (crystalImages[crystalImageIndex].Exists()) ShowOnly(crystalImageIndex);
        crystalImageIndex = (crystalImageIndex + 1) % crystalImages.Length;
    }

    void ShowOnly(int shown)
    {
        for (var i = 0; i < crystalImages.Length; i++)
            if (crystalImages[i].OrNull() is { } image) image.Color = image.Color.WithAlpha(i == shown ? 1 : 0);
    }
}
