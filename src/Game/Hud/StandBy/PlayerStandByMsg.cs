using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>Tells beside a member's name whether it is ready.</summary>
public sealed class PlayerStandByMsg : UiComponent
{
    const float Gap = 20;

    [Setting] SceneObject m_WaitTxt = null!;
    [Setting] SceneObject m_OK_Txt = null!;
    [Setting] CanvasGroup m_CvsGrp = null!;
    [Setting] Label memberName = null!;

    /// <summary>For this many frames it gives way to a phrase.</summary>
    [Setting] int m_HideFrame = 90;

    /// <summary>Then it fades in over this many.</summary>
    [Setting] int m_ReDspFrame = 10;

    int m_iHideCnt;
    string? placedBeside;

    public enum EnmStandBy_State
    {
        StandBy_Wait,
        StandBy_OK,
        /// <summary>Nothing is told.</summary>
        StandBy_MAX,
    }

    public void SetDsp(bool bDsp) => Owner.Active = bDsp;

    public void SetState(EnmStandBy_State State)
    {
        m_WaitTxt.Active = State == EnmStandBy_State.StandBy_Wait;
        m_OK_Txt.Active = State == EnmStandBy_State.StandBy_OK;
        SetDsp(m_WaitTxt.Active || m_OK_Txt.Active);
        if (Owner.Active && memberName.Text != placedBeside) PlaceBesideName();
    }

    public void HideWnd()
    {
        m_iHideCnt = m_HideFrame + m_ReDspFrame;
        m_CvsGrp.Alpha = 0;
    }

    // A phrase that was said before one stage must not hide it before the next.
    protected override void OnDisabled() => m_CvsGrp.Alpha = 1;

    protected override void OnFrame()
    {
        if (m_CvsGrp.Alpha >= 1) return;
        if (m_iHideCnt < m_ReDspFrame) m_CvsGrp.Alpha = MathF.Min((m_ReDspFrame - m_iHideCnt + 1f) / m_ReDspFrame, 1);
        m_iHideCnt--;
    }

    void PlaceBesideName()
    {
        placedBeside = memberName.Text;
        var width = MathF.Min(memberName.PreferredSize(placedBeside).X, memberName.Rect.Size.X);
        Rect.AnchoredPosition = Rect.AnchoredPosition with { X = memberName.Rect.AnchoredPosition.X + width + Gap };
    }
}
