using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>A clock over the own target ring, which shows when a spell should be let go.</summary>
public sealed class CombinationHintChart : FocusObject
{
    public const float kTotalFrame = 90;

    const int Windows = PieChartControll.kElementCount - 1;
    const int NoTarget = -1;

    // How the core ends a hint.
    const int Cancelled = 0;
    const int Failed = 1;
    const int FailedUnlessCancelled = 2;

    readonly Vector4[] chartPeriods = [new(0, 1 / kTotalFrame, 0, 0), default, default, default];
    readonly Vector4[] chartColors = new Vector4[PieChartControll.kElementCount];

    [Setting] PieChartControll PieChart = null!;
    [Setting] BrokenHint pileFail = null!;
    [Setting] Vector3 offset = new(-5, 6, 0);

    /// <summary>By <see cref="MagicType"/>; the first is the ground.</summary>
    [Setting] Color[] colors = [];

    Vector3 targetRingPosition;

    /// <summary>The chart follows the ring: it has been neither cancelled nor broken.</summary>
    bool isEffectMove;

    public enum MagicType
    {
        None,
        Fire,
        Frost,
        Thunder,
        Gravity,
        Holy,
        Raise,
        Haste,
        Slow,
        Stop,
        Cure,
        Clear,
        Skyvor,
        Max,
    }

    /// <summary>-1 while no hint is shown.</summary>
    public int TargetPartyId { get; private set; } = NoTarget;

    public int CurrentFrame { get; private set; }

    public static void SetTargetRingPosition(Vector3 position) => UIController.HintChart?.targetRingPosition = position;

    public unsafe void SetCombinationHint(nint ptr, Transform target)
    {
        var hint = (CombinationHintParam*)ptr;
        SetupHint(target.LocalPosition, new((HintBlock*)hint->itemPtr, Math.Clamp(hint->count, 0, Windows)), hint->frame);
        TargetPartyId = hint->index;
        CurrentFrame = hint->frame;
    }

    public void HideCombinationHint(int iCancelFLG, int handle)
    {
        PieChart.Hide();
        TargetPartyId = NoTarget;
        var hasFailed = iCancelFLG is Failed or FailedUnlessCancelled;
        if (hasFailed && isEffectMove) Break();
        if (hasFailed || iCancelFLG == Cancelled) isEffectMove = false;
    }

    protected override void OnStarted() => UIController.HintChart = this;

    protected override void OnFrame()
    {
        if (isEffectMove) Place();
    }

    protected override void OnDestroyed()
    {
        UIController.Leave(this);
        base.OnDestroyed();
    }

    void SetupHint(Vector3 position, ReadOnlySpan<HintBlock> windows, int frame)
    {
        pileFail.Hide();
        targetRingPosition = position;
        var first = MagicType.None;
        Array.Clear(chartPeriods, 1, Windows);
        Array.Fill(chartColors, colors[(int)MagicType.None]);
        for (var i = 0; i < windows.Length; i++)
        {
            var type = windows[i].result < (int)MagicType.Max ? (MagicType)windows[i].result : MagicType.None;
            chartPeriods[i + 1] = new Vector4(windows[i].startFrame, windows[i].endFrame + 1, 0, 0) / kTotalFrame;
            chartColors[i + 1] = colors[(int)type];
            if (first == MagicType.None) first = type;
        }
        PieChart.SetupChart(chartPeriods, chartColors);
        PieChart.SetMagicSymbol((int)first - 1);
        PieChart.Show(frame / kTotalFrame);
        isEffectMove = true;
        Place();
    }

    void Place() => PieChart.SetPositionBy3D(targetRingPosition + offset);

    void Break()
    {
        AudioManager.Instance?.PlaySE(SE.PILE_FAIL);
        pileFail.Show(PieChart.Transform.LocalPosition);
    }
}
