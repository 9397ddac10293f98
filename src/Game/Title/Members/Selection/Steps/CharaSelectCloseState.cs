/*
 * Slides the screen out, switches it off, and then either tells the opener or opens the screen for
 * creation or imitation. Those screens are loaded when first needed, and return through
 * CreateCaravanEnd or MonomaneEnd, which start this one again. Without a chosen member, a plain
 * close ends in a message and a return to the choice.
 */
using System.Collections;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;
using static Velmor.Game.Title.CharaSelectController;

namespace Velmor.Game.Title;

/// <summary>The screen closes, for good or for another one. Nobody leaves it while no member is chosen.</summary>
public sealed class CharaSelectCloseState : CharaSelectState
{
    static WorldMapAssetLoader Loader => WorldMapAssetLoader.Instance!;

    public override void OnStateEnter()
    {
        if (ctr.NowCloseType == CloseType.NONE && CharaData.Chosen < 0) Tell(GoAdventureText.SelectChara, ChooseAgain);
        else if (ctr.NowCloseType != CloseType.GO_ADVENTURE) StartRoutine(CloseAnime());
    }

    IEnumerator CloseAnime()
    {
        yield return ctr.Slide(isIn: false);
        // Read before CloseCharaSelect, whose callback could start the screen again and so reset
        // NowCloseType.
        var where = ctr.NowCloseType;
        // SwitchOff sets the step to NONE before it disables the object, so OnDisabled doesn't
        // report by itself.
        ctr.SwitchOff();
        ctr.CloseCharaSelect();
        // CloseCharaSelect reports nothing for these two, so SelectSlotIdx still holds the slot
        // that the next screen needs.
        if (where == CloseType.GO_CHARA_MAKE) GoCharaMake();
        else if (where == CloseType.GO_MONOMANE) GoMonomane();
    }

    void GoCharaMake()
    {
        if (UIController.charaMake is null) Loader.InitCharacterMake(ctr.SelectSlotIdx, isInputVillage: false, OpenCharaMake);
        else OpenCharaMake();
    }

    // When the content lacks one of the two screens, this one comes back.
    void OpenCharaMake()
    {
        if (UIController.charaMake is not { } screen)
        {
            ctr.CreateCaravanEnd(-1);
            return;
        }
        screen.Owner.Parent?.Active = true;
        screen.StartInit(ctr.CreateCaravanEnd, ctr.SelectSlotIdx);
    }

    void GoMonomane()
    {
        if (UIController.monomane is null) Loader.InitMonomaneSelect(Owner.Parent!.Parent, OpenMonomane);
        else OpenMonomane();
    }

    void OpenMonomane()
    {
        if (UIController.monomane is not { } screen)
        {
            ctr.MonomaneEnd();
            return;
        }
        screen.Owner.Parent?.Active = true;
        screen.StartInit(ctr.SelectSlotIdx, ctr.MonomaneEnd);
    }
}
