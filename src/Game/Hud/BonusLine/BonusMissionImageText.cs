using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>A bonus condition as two pictures: the heading, and the condition itself.</summary>
public sealed class BonusMissionImageText : Component
{
    const int None = -1;

    [Setting] internal Image firstImage = null!;
    [Setting] internal Image bonusTextImage = null!;
    [Setting] BonusMissionLayout? layout;

    int currentId = None;

    /// <summary>Where the pictures have not been loaded yet, it waits for them unseen.</summary>
    public void SetImage(int bonusId)
    {
        if (bonusId == currentId || BonusMissionImageLoader.Instance is not { } loader) return;
        currentId = bonusId;
        SetShown(false);
        if (loader.GetBonusMissionImage(bonusId) is { } sprite)
        {
            TryShow(sprite, loader.GetFirstSprite());
            return;
        }
        World.Log.Warning("BonusMissionImageText bonusTextImage sprite is null");
        // The loader waits in its place, since this object may be switched off meanwhile.
        loader.StartRoutine(loader.GetBonusMissionImage(bonusId, late =>
        {
            if (this.Exists() && currentId == bonusId && !TryShow(late, loader.GetFirstSprite())) currentId = None;
        }));
    }

    protected override void OnCreated() => SetShown(false);

    bool TryShow(Sprite? condition, Sprite? heading)
    {
        if (condition is null || heading is null)
        {
            World.Log.Warning($"BonusMissionImageText {(condition is null ? nameof(bonusTextImage) : nameof(firstImage))} sprite is null");
            return false;
        }
        bonusTextImage.Sprite = condition;
        bonusTextImage.SetNativeSize();
        firstImage.Sprite = heading;
        firstImage.SetNativeSize();
        layout?.SetLayout();
        SetShown(true);
        return true;
    }

    void SetShown(bool isShown)
    {
        firstImage.Enabled = isShown;
        bonusTextImage.Enabled = isShown;
        Get<Image>()?.Enabled = isShown;
    }
}
