using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using static Velmor.Game.Title.CharaSelectController;

namespace Velmor.Game.Title;

/// <summary>The member under the cursor becomes the chosen one, and the menu closes.</summary>
public sealed class CharaSelectGoAdventureState : CharaSelectState
{
    /// <summary>How long a new member is seen among the others.</summary>
    const int WelcomeFrames = 60;

    public override void OnStateEnter()
    {
        var isNew = ctr.NowCloseType == CloseType.GO_ADVENTURE;
        // With its first member a caravan is as complete as one that was loaded.
        if (isNew && CharaData.ReadAll().Count(slot => slot.IsInUse) <= 1)
            QuendPluginIF.Orvel_CallWorldParam(
                (int)OrvelFunctionCode.OnWorldParam.ON_WMFUNC_LOAD_END, OrvelFunctionCode.WMARG_LOAD_FINISH, 0);
        CharaData.Chosen = ctr.SelectSlotIdx;
        ctr.SelectedSpace.StopWaitAnime();
        if (isNew) StartRoutine(Welcome());
        else ctr.SelectedSpace.Figure.PlayOnce(MenuFigure.Motion.Glad, SetOut);
    }

    IEnumerator Welcome()
    {
        for (var frame = 0; frame < WelcomeFrames; frame++) yield return null;
        SetOut();
    }

    void SetOut() => Close(CloseType.WORLD_MENU_CLOSE);
}
