using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Title;

namespace Velmor.Scenarios.Members;

/// <summary>A caravan on the world map that has members in slots 0 to 2, and the way to their screens.</summary>
public abstract class MembersRun : WorldMapRun
{
    protected CharaSelectController Selection => Run.Find<CharaSelectController>();

    protected CharaMakeController Creation => Run.Find<CharaMakeController>();

    /// <summary>What the selection has told its opener, beside the menu.</summary>
    protected List<bool> Answers { get; } = [];

    protected int Chosen => Ask(() => CharaData.Chosen);

    protected static unsafe ref CaravanWork Work(int slot) => ref *QuendPluginIF.Orvel_GetCaravanWorkPtr(slot);

    protected CharaData Slot(int slot) => Ask(() => new CharaData(slot));

    protected void Press(string buttons) => Run.Play(string.Join('\n', buttons.Split(' ').Select(button => $"press {button}")));

    /// <summary>Waits until a page of the creation takes input.</summary>
    protected void Reach(string page) => Run.Play($"until screens~{page} 120\nwait {(page == "NamePage" ? 33 : 18)}");

    protected void OpenSelection(Action? prepare = null)
    {
        Travel();
        if (prepare is not null) Do(prepare);
        OpenMenu();
        Run.Play("press A\nuntil screens~CharaSelect 120\nwait 25");
    }

    /// <summary>Leaves the selection and opens it again for a listener of the test's own.</summary>
    protected void OpenSelectionForTest()
    {
        OpenSelection();
        Run.Play("press B\nuntil world.step=SELECT 90");
        var selection = Selection;
        Do(() =>
        {
            Game.Ui.UIController.worldMapMenuController!.Fsm.Enabled = false;
            selection.InitStart(Answers.Add);
        });
        Run.Play("wait 25");
    }

    /// <summary>
    /// From the selection to the last page of a member in slot 3: an Oska man of look 4 with the second voice, an alchemist.
    /// </summary>
    protected void FillPages()
    {
        Run.Play("tap Slot3");
        Reach("RacePage");
        Run.Play("tap Gender0\ntap Tribe2\ntap Look4\ntap Next");
        Reach("VoicePage");
        Run.Play("tap Voice1\ntap Next");
        Reach("JobPage");
        Run.Play("tap Trade7\ntap Next");
        Reach("NamePage");
        Run.Play("tap Key1\ntap Key14\ntap Decide");
        Reach("ConfirmPage");
    }
}
