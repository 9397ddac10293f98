using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

// What the options lead to. The core enters the ordinary dungeon, and all that is chosen at the port.
partial class WorldMapDialog
{
    /// <summary>Frames that the core has for its fade before the special dungeon is loaded.</summary>
    const int DELAY_TIME = 60;

    const int STAGE_SCRIPT_ID_FACTOR = 10;

    MultiDungeonEntry? multiEntry;

    static void StartSpecialDungeon(int location) => SceneLoader.RegisterChangeSceneAsync("stg999map000", (_, _) =>
    {
        var stage = WorldMapDungeonStageIDGetter.GetSpecialDungeonStageID(location);
        OrvelEngine.Instance?.ChangeScript($"{QuendPluginIF.Orvel_GetStageName(stage)}_0", isNewGame: 0, stage * STAGE_SCRIPT_ID_FACTOR);
    }, LoadSceneMode.Single);

    void SelectOption(int index)
    {
        if (isTutorial) return;
        var option = options[index];
        if (!option.CanDecide)
        {
            Play(SE.BEEP);
            return;
        }
        selectedIndex = index;
        if (option.IsDungeon) EntryDungeon(option.OptionValue);
        else ConfirmElement(option.OptionValue);
    }

    void ConfirmElement(int element)
    {
        Enter(Phase.Asking);
        var name = WorldMapDialogAttributeOption.ColoredName(element);
        DialogBoxController.EasyShow(
            GameTextManager.GetMarkup(LevelEntryDialogText.ChangeCristalAttribute_Dialog, name),
            GameTextManager.GetText(MenuText.Yes), GameTextManager.GetText(MenuText.No),
            WhileIn(Phase.Asking, () => ChangeElement(element)), WhileIn(Phase.Asking, () => Enter(Phase.Choosing)),
            DialogBoxController.AndroidBackButtonAssign.Decline);
    }

    void ChangeElement(int element)
    {
        Close(element);
        PadHelpControllerFast.Instance?.SetText(PadHelpText.WorldMap_AreaMap, isAnim: false, isMobile: true);
        callback?.Invoke();
    }

    void EntryDungeon(int value)
    {
        ResumeSave_OptVAL = 0;
        HideGuide();
        if (modeIndex == MULTI_MODE) EntryMultiDungeon(value);
        else if (value == OPTIONVALUE_SINGLE_SPECIAL) EntrySingleSpecialDungeon();
        else Close(value);
    }

    void EntrySingleSpecialDungeon()
    {
        Close(OPTIONVALUE_SINGLE_SPECIAL);
        var place = location;
        if (!fromPort) AnimationUtils.Instance?.CallAfterFrames(DELAY_TIME, () => StartSpecialDungeon(place));
    }

    void EntryMultiDungeon(int value)
    {
        var isSpecial = value == OPTIONVALUE_SINGLE_SPECIAL;
        var result = isSpecial ? OPTIONVALUE_MULTI_SPECIAL : OPTIONVALUE_MULTI;
        if (fromPort)
        {
            Close(result);
            ResumeSave_OptVAL = 1;
            return;
        }
        Enter(Phase.MakingRoom);
        multiEntry ??= new MultiDungeonEntry();
        ReopenServices(WhileIn(Phase.MakingRoom, () => multiEntry.InitStart(
            location, isSpecial, WhileIn(Phase.MakingRoom, () => Close(result)), WhileIn(Phase.MakingRoom, ChooseAgain))));
    }

    /// <summary>After a failure they count as closed until somebody tries them again.</summary>
    static void ReopenServices(Action tried)
    {
        if (!NetworkManager.IsClosed || !NetworkManager.CheckNetwork())
        {
            tried();
            return;
        }
        ConnectingDisplay.Display(isDialog: true);
        NetworkManager.ServiceCheck(_ =>
        {
            ConnectingDisplay.Hide();
            tried();
        });
    }

    void ChooseAgain()
    {
        Enter(Phase.Choosing);
        ShowGuide();
    }

    /// <summary>For an answer that may come when the dialog has been taken away.</summary>
    Action WhileIn(Phase awaited, Action answer) => () =>
    {
        if (phase == awaited) answer();
    };
}
