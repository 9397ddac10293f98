using System.Collections;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>The panel on which a member reads its bonus condition and says that it is ready.</summary>
public sealed class StandByUI : Component
{
    [Setting] SceneObject m_WaitMsg = null!;
    [Setting] SceneObject m_BonusInfo = null!;
    [Setting] BonusMissionImageText m_bonusMissionImageText = null!;

    /// <summary>The button in a room.</summary>
    [Setting] Button m_StandByBtn = null!;

    [Setting] Image m_StandByBtnBg = null!;

    /// <summary>Before the member has pressed, and after.</summary>
    [Setting] Sprite[] m_StandBySprites = [];

    /// <summary>The button in single play.</summary>
    [Setting] Button m_GoBtn = null!;

    [Setting] SceneObject m_GoBtn_Txt_GO = null!;
    [Setting] Image m_GoBtn_Base = null!;
    [Setting] Image m_GoBtn_Deco_L = null!;
    [Setting] Image m_GoBtn_Deco_R = null!;

    public enum EnmStandBy_State
    {
        Init,
        Wait,
        /// <summary>The member is ready.</summary>
        StandBy,
        GO,
        MAX,
    }

    public EnmStandBy_State m_State { get; private set; }

    public void SetDsp(bool bDsp)
    {
        Owner.Active = bDsp;
        if (UIController.toggleHUD is not { } hud) return;
        hud.actionTouchArea?.Active = !bDsp;
        if (bDsp) hud.DisplayMovieSkipButton(false);
        else hud.ChangeChatButton(true);
    }

    public void ChgState(EnmStandBy_State State)
    {
        if (State == m_State) return;
        m_State = State;
        if (State != EnmStandBy_State.StandBy) ShowParts(State == EnmStandBy_State.Wait);
        if (State is EnmStandBy_State.Wait or EnmStandBy_State.StandBy) SetGoButtonState(State == EnmStandBy_State.Wait);
    }

    public void SetBonusText(int bonusIndex) => m_bonusMissionImageText.SetImage(bonusIndex);

    public void ClickGoButton()
    {
        // Open phrases would keep the press from the core.
        UIController.toggleHUD?.CloseChat();
        World.Get<VirtualControls>().Tap(InputAlias.Button.Action);
    }

    protected override void OnCreated()
    {
        m_StandByBtn.Clicked.Add(ClickGoButton);
        m_GoBtn.Clicked.Add(ClickGoButton);
    }

    void ShowParts(bool show)
    {
        m_WaitMsg.Active = show;
        m_BonusInfo.Active = show;
        m_StandByBtn.Owner.Active = show && RoomManager.IsConnection;
        m_GoBtn.Owner.Active = show && !RoomManager.IsConnection;
    }

    void SetGoButtonState(bool bActive)
    {
        if (RoomManager.IsConnection)
        {
            UIController.toggleHUD?.ChangeChatButton(bActive);
            m_StandByBtnBg.Sprite = m_StandBySprites[bActive ? 0 : 1];
            return;
        }
        m_GoBtn_Base.Color = m_GoBtn_Deco_L.Color = m_GoBtn_Deco_R.Color =
            bActive ? UIConstValues.ENABLED_COLOR : UIConstValues.DISABLED_COLOR;
        m_GoBtn_Txt_GO.Active = bActive;
    }
}
