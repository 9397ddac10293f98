using System.Collections;
using Velmor.Engine;

namespace Velmor.Game.WorldMap;

// The name plate of the area.
partial class WorldMapUIController
{
    /// <summary>Pixels of a plate's picture to a unit of its rectangle.</summary>
    const float PlatePixels = 2.4f;

    const string SlideIn = "SlideIn";
    const string SlideOut = "SlideOut";

    static readonly int OffScreen = Animator.Hash("Base Layer.OffScreen");

    [Setting] Image areaText = null!;
    [Setting] Animator areaAnimator = null!;

    int currentArea = -1;
    bool isSwappingPlate;

    bool areaSet => currentArea >= 0;

    public void SetWorldMapAreaText(int id)
    {
        if (!IsGameLoaded || id == currentArea) return;
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)id, (uint)pictures.areaTextSprites.Length);
        var isFirst = !areaSet;
        currentArea = id;
        worldMap2D.SetCurrentArea(id);
        if (isFirst) ShowPlate();
        else if (!isSwappingPlate) StartYieldo(SwapPlate());
    }

    IEnumerator SwapPlate()
    {
        isSwappingPlate = true;
        SlidePlate(isIn: false);
        while (areaAnimator.CurrentState().PathHash != OffScreen) yield return null;
        isSwappingPlate = false;
        ShowPlate();
    }

    void ShowPlate()
    {
        var plate = pictures.areaTextSprites[currentArea];
        areaText.Owner.Active = true;
        Show(areaText, plate, SizeOf(plate) / PlatePixels);
        if (!isBorderSentOut && !IsDiaryInFront) SlidePlate(isIn: true);
        DispMobileButton(true);
    }

    void SlidePlate(bool isIn) => Pull(areaAnimator, isIn ? SlideIn : SlideOut, instead: isIn ? SlideOut : SlideIn);
}
