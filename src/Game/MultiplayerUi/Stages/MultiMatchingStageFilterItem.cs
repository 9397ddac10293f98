using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.MultiplayerUi;

/// <summary>A stage that is switched on or off, or locked because it can't be entered now.</summary>
public sealed class MultiMatchingStageFilterItem : Component
{
    [Setting] Label stageName = null!;
    [Setting] Image bg = null!;
    [Setting] Sprite spriteOn = null!;
    [Setting] Sprite spriteOff = null!;
    [Setting] SceneObject check = null!;
    [Setting] SceneObject rockSprite = null!;

    public bool IsEnable
    {
        get => check.Active;
        set
        {
            check.Active = value;
            bg.Sprite = value ? spriteOn : spriteOff;
        }
    }

    /// <summary>Locked.</summary>
    public bool IsRock => rockSprite.Active;

    public void Setup(string name, bool isCheck, bool isRock)
    {
        stageName.SetLiteralText(name);
        IsEnable = isCheck;
        rockSprite.Active = isRock;
    }
}
