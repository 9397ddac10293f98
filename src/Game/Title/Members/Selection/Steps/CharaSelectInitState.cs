/*
 * Builds the screen each time it comes up, then hands over to the step that NowCloseType asks for.
 * Restart has set the selected slot and the close type beforehand.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Text;
using static Velmor.Game.Title.CharaSelectController;
using Step = Velmor.Game.Title.CharaSelectStateRunner.Step;

namespace Velmor.Game.Title;

/// <summary>Reads the caravan, makes its slots, one in each frame, and lets them fade in.</summary>
public sealed class CharaSelectInitState : CharaSelectState
{
    [Setting] SceneObject spacePref = null!;
    [Setting] SceneObject[] posList = [];

    public override void OnStateEnter()
    {
        // Puts everything at its outer place at once, so that the later slide has a way to go.
        ctr.PutOut();
        ctr.CharaData = CharaData.ReadAll();
        ctr.BottomText.SetGameText(ctr.CharaData.Exists(slot => slot.IsInUse) ? MenuText.SelectPartyMembers : MenuText.SelectNewCharacter);
        StartRoutine(Open());
    }

    IEnumerator Open()
    {
        ctr.LoadRing();
        foreach (var data in ctr.CharaData)
        {
            AddSpace(data);
            yield return null;
        }
        while (ctr.IsRingLoading) yield return null;
        // The wait above also ends when the ring fails to load; Select then gets null.
        ctr.SelectedSpace.Select(ctr.ringEffect);
        yield return ctr.PlayRingEffect(0);
        yield return ctr.Slide(isIn: true);
        GoTo(ctr.NowCloseType switch
        {
            CloseType.WORLD_MENU_CLOSE => Step.CLOSE,
            CloseType.GO_ADVENTURE => Step.GO_ADVENTURE,
            _ => Step.SELECT,
        });
    }

    void AddSpace(CharaData data)
    {
        // The place is found by IDX, but SelectedSpace looks in CharaSpaces by position, so
        // ReadAll must give the slots in order of IDX.
        var copy = World.Copy(spacePref, posList[data.IDX]);
        copy.Active = true;
        var space = copy.Get<CharaSelectSpaceController>()!;
        ctr.CharaSpaces.Add(space);
        space.Init(data, Owner.Parent!.Transform, data.IDX);
    }
}
