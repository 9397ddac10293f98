using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Two sprites for an image: one for on, one for off.</summary>
public sealed class ImageSpriteChanger : Component
{
    [Setting] Sprite? sprite;
    [Setting] Sprite? inactiveSprite;

    public void SetSprite(bool isActive) => SetSprite(isActive, Get<Image>());

    public void SetSprite(bool isActive, Image? image) => image.OrNull()?.Sprite = isActive ? sprite : inactiveSprite;
}
