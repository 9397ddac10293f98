/*
 * Turns the core's calls into work for the loader, the application and the member's look.
 * Questions are answered with 1 or 0, and with 0 where the loader or application is absent. Once
 * the selector is closed, OpenMonomane(0) also ends the menu state and shows the action indicator
 * again.
 */
using Velmor.Game.Effects;
using Velmor.Game.Hud;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>The core's calls about looks, in the mascot's nest.</summary>
public static class MonomaneProxy
{
    /// <param name="show">0 only asks whether the selector is still open.</param>
    public static int OpenMonomane(int show) => MonomaneLoader.Instance?.OpenMonomaneUI(show != 0) == true ? 1 : 0;

    public static int IsMonomanePossible() =>
        ApplicationController.Instance is { } application
        && Enumerable.Range(0, (int)ImitationID.IMITATION_NUM).Any(application.GetImitationOpenFlg) ? 1 : 0;

    public static void MonomaneUpdate() => ApplicationController.Instance?.UpdateImitationOpenFlg();

    public static void MonomaneCancellation()
    {
        MemberLook.Wear(MonomaneLoader.GetNowCaravanNo(), MemberLook.Own);
        UIController.toggleHUD?.Hide();
        ActionIndicator.Instance?.Display(false, twoDispFlag: false);
        ActionIndicator.Instance?.Owner.Active = false;
        FadeManager.Instance?.FadeOut_ZibNestReLoad();
    }
}
