using System.Collections;
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Effects;

// The fades that the client's own screens begin. All use the fill slot.
partial class FadeManager
{
    const int NestStage = 350;

    /// <summary>A circle aims at the chest of whoever stands at its target.</summary>
    const float SpotHeight = 7;

    /// <summary>Uncovers the screen from the colour that it was covered with.</summary>
    public static void FadeInScreen(int fadeFrame) => Require()?.BeginFill(covers: false, fadeFrame);

    /// <summary>Covers the screen in the colour of the last fade.</summary>
    public static void FadeOutScreen(int fadeFrame) => Require()?.BeginFill(covers: true, fadeFrame);

    public static void BlackOutScreen(int fadeFrame) => Instance?.BeginFade(Fill(covers: true, fadeFrame, new Color32(0, 0, 0)));

    /// <summary>A circle closes on a point of the scene.</summary>
    public static void FadeInQuendSpotScreen(Vector3 targetPos, int fadeFrame) => Require()?.BeginSpot(covers: true, targetPos, fadeFrame);

    /// <summary>A circle opens from a point of the scene.</summary>
    public static void FadeOutQuendSpotScreen(Vector3 targetPos, int fadeFrame) =>
        Require()?.BeginSpot(covers: false, targetPos, fadeFrame);

    /// <summary>Whoever began a circle clears this at its end, or the core's circles would aim at the same point.</summary>
    public static void QuendSpotFadeFlgSet(bool flg) => Require()?.fill.quendSpotFadeEnable = flg;

    /// <summary>Covers the screen and enters the mascot's nest anew.</summary>
    public void FadeOut_ZibNestReLoad() => StartYieldo(ReLoad_ZibNest(), YieldoManager.DisposeMask.OnBreakPlaying);

    static IEnumerator ReLoad_ZibNest()
    {
        PadController.Instance?.DeactivateInput();
        try
        {
            FadeOutScreen(DEFAULT_FADEOUT_FRAME);
            for (var i = 0; i < DEFAULT_FADEOUT_FRAME; i++) yield return null;
        }
        finally
        {
            PadController.Instance?.ActivateInput();
        }
        OrvelEngine.Instance?.ChangeScript(OrvelScriptFile.zib_0, isNewGame: 0, NestStage);
    }

    static ScreenFadeParam Fill(bool covers, int frames, Color32 color) => new()
    {
        fadeType = (int)Type.SCREEN_FADE_FILL_SPOT,
        fadeOut = covers ? 1 : 0,
        frame = frames,
        red = color.R,
        green = color.G,
        blue = color.B,
        alpha = color.A,
    };

    void BeginFill(bool covers, int frames) => BeginFade(Fill(covers, frames, FillSlot.m_color with { A = 0 }));

    void BeginSpot(bool covers, Vector3 target, int frames)
    {
        fill.quendSpotFadeEnable = true;
        fill.quendSpotTargetPosition = target;
        var param = Fill(covers, frames, FillSlot.m_color with { A = byte.MaxValue });
        BeginFade(param with { type = (int)FillView.Hole.OnTarget, height = SpotHeight, rscale = 1 });
    }
}
