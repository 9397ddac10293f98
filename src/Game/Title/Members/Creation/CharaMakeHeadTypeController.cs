using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>Shows one look by its face and name.</summary>
public sealed class CharaMakeHeadTypeController : Component
{
    const float UnselectedAlpha = 0.5f;

    [Setting] Image? selectIcon;
    [Setting] Sprite? onSprite;
    [Setting] Sprite? offSprite;
    [Setting] Image faceImage = null!;
    [Setting] Label text = null!;

    /// <summary>Shows that a member has this look.</summary>
    [Setting] SceneObject? UsedIcon;

    /// <param name="target">The tribe.</param>
    public void SetFeatName(int target, int gender, int no)
    {
        text.SetGameText(MemberLooks.NameOf(target, gender, no));
        faceImage.Sprite = UICommonResourceLoader.Instance.GetPlayerCharaFaceSpriteFromModel(MemberLooks.ModelOf(target, gender, no));
    }

    public void Selected() => Show(onSprite, 1);

    public void Unselected() => Show(offSprite, UnselectedAlpha);

    public void UsedIconChange(bool isUsed) => UsedIcon?.Active = isUsed;

    void Show(Sprite? ground, float faceAlpha)
    {
        selectIcon?.Sprite = ground;
        faceImage.Color = faceImage.Color.WithAlpha(faceAlpha);
    }
}
