using Velmor.Engine;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>One member in the HUD: face, name and hearts.</summary>
public sealed class PartyPortrait : Component
{
    const float DisconnectedAlpha = 0.5f;

    [Setting] internal CanvasGroup group = null!;
    [Setting] internal Image decoration = null!;
    [Setting] internal Image face = null!;
    [Setting] internal Label playerName = null!;
    [Setting] internal HeartRow hearts = null!;
    [Setting] internal SceneObject connectivityIcon = null!;
    [Setting] internal SceneObject zibLetterWait = null!;
    [Setting] internal PlatformIdPartsController? platformParts;

    /// <summary>As it is shown: the word filter has seen it.</summary>
    public string ViewName => playerName.Text;

    /// <summary>Without a face the former one stays.</summary>
    public void SetMember(Sprite? seatDecoration, Sprite? memberFace, string memberName)
    {
        decoration.Sprite = seatDecoration;
        face.Sprite = memberFace ?? face.Sprite;
        playerName.SetAndCheckNgWord(memberName);
    }

    public void SetConnected(bool isConnected)
    {
        connectivityIcon.Active = !isConnected;
        group.Alpha = isConnected ? 1 : DisconnectedAlpha;
    }

    public void ShowLetterWait(bool isShown) => zibLetterWait.Active = isShown;

    /// <summary>Turns grey once the last heart has run out.</summary>
    public void ShowCondition(bool isPoisoned)
    {
        Color color = hearts.IsEmpty ? UIConstValues.DISABLED_COLOR : UIConstValues.ENABLED_COLOR;
        decoration.Color = color;
        face.Color = color;
        playerName.Color = color;
        hearts.SetColor(color);
        if (!hearts.IsEmpty) hearts.SetPoisoned(isPoisoned);
    }
}
