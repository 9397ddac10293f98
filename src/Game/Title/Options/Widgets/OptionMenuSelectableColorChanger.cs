using Velmor.Engine;

namespace Velmor.Game.Title;

/// <summary>Shows whether a row is the current one, and whether it can be changed here.</summary>
public sealed class OptionMenuSelectableColorChanger : Component
{
    const float DisabledAlpha = 0.4f;

    [Setting] Image? image;
    [Setting] Sprite? iconSelectSprite;
    [Setting] Sprite? iconUnselectSprite;

    /// <summary>What pales in a row that can't be changed.</summary>
    [Setting] CanvasGroup contents = null!;

    public bool isActive { get; private set; } = true;

    public void Selected() => image?.Sprite = iconSelectSprite;

    public void Unselected() => image?.Sprite = iconUnselectSprite;

    public void DisableItem() => SetActive(false);

    public void EnableItem() => SetActive(true);

    void SetActive(bool active)
    {
        isActive = active;
        contents.Alpha = active ? 1 : DisabledAlpha;
    }
}
