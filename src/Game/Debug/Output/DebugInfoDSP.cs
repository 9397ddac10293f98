using System.Globalization;
using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>The core's numbered log, the newest line at the bottom, and a place for the player's position.</summary>
public sealed class DebugInfoDSP : SingletonSkrib<DebugInfoDSP>
{
    [Setting] Label[] m_Dsp_PC_Pos = [];

    /// <summary>From top to bottom; at least two.</summary>
    [Setting] Label[] m_Dsp_InfoLog = [];

    int m_iLogCnt;
    Vector3 m_vHead;
    float m_fMove;

    static Shared PC => Run.Current.Get<Shared>();

    static DebugInfoDSP? Live => Run.Current.Get<SingletonState<DebugInfoDSP>>().Instance.OrNull();

    public static void SetLogInfo(string stLog) => Live?.AddLine(stLog);

    /// <summary>It is shown as the core counts it, with x the other way.</summary>
    public static void SetPC_Pos(Vector3 vPos) => (PC.m_PC_Pos, PC.m_PC_PosCHG) = (vPos with { X = -vPos.X }, true);

    protected override void OnStarted()
    {
        foreach (var row in m_Dsp_InfoLog) row.Text = "";
        m_iLogCnt = 0;
        m_vHead = m_Dsp_InfoLog[^1].Transform.LocalPosition;
        m_fMove = m_vHead.Y - m_Dsp_InfoLog[^2].Transform.LocalPosition.Y;
    }

    protected override void OnFrame()
    {
        if (!PC.m_PC_PosCHG) return;
        PC.m_PC_PosCHG = false;
        foreach (var (axis, label) in m_Dsp_PC_Pos.Index()) label.Text = PC.m_PC_Pos[axis].ToString(CultureInfo.InvariantCulture);
    }

    void AddLine(string text)
    {
        var rows = m_Dsp_InfoLog.Length;
        m_Dsp_InfoLog[m_iLogCnt % rows].Text = $"{m_iLogCnt:D4} : {text}";
        for (var age = 0; age < rows && m_iLogCnt >= rows; age++)
            m_Dsp_InfoLog[(m_iLogCnt - age) % rows].Transform.LocalPosition = m_vHead with { Y = m_vHead.Y - age * m_fMove };
        m_iLogCnt++;
    }

    sealed class Shared
    {
        internal Vector3 m_PC_Pos;

        /// <summary>It has not been shown yet.</summary>
        internal bool m_PC_PosCHG;
    }
}
