using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Caravan;

/// <summary>The core's calls about the diary: new entries, and what it asks while it plays a memory again.</summary>
public static class DiaryProxy
{
    public static void AddDiary(int msg, int year, int val1, int val2) =>
        WorldMapAssetLoader.Instance?.AddDiaryEntry(msg, year, val1, val2);

    /// <summary>Asks whether the world map is to open the newest page.</summary>
    public static void OpenLatestDiaryDialog()
    {
        if (DialogBoxController.Instance is null) return;
        DialogBoxController.EasyShow(
            GameTextManager.GetText(DiaryText.Diary_NewDiaryRead), GameTextManager.GetText(MenuText.Yes),
            GameTextManager.GetText(MenuText.No),
            () => Answer(reads: true), () => Answer(reads: false), DialogBoxController.AndroidBackButtonAssign.Decline);
        UIController.instance?.IsOpenDiaryDialogOpen = true;

        // All is won by now, and some close the window at this question.
        Current.World.Routines.Start(ResumePoint.Save(OrvelScriptFile.world + ".cft", isNewGame: false, stageId: 0, isResumed: false));
    }

    // A dialog that was closed by force is never answered, and the core must not wait for that.
    public static int IsOpenLatestDiaryDialogOpen() =>
        UIController.instance is { IsOpenDiaryDialogOpen: true } && DialogBoxController.Instance is { IsShown: true } ? 1 : 0;

    public static int CheckReplayingEvent() => UIController.diaryController?.CutscenePlaying() == true ? 1 : 0;

    public static void SetRecallDiary(int value) => UIController.instance?.IsRecallDiary = value > 0;

    public static int IsRecallDiary() => UIController.instance is { IsRecallDiary: true } ? 1 : 0;

    public static int GetdiarySelectMonsterIndex() => UIController.instance?.diarySelectMonsterIndex ?? 0;

    public static int GetdiarySelectOrderIndex() => UIController.instance?.diarySelectOrderIndex ?? 0;

    static void Answer(bool reads)
    {
        ApplicationController.Instance?.SetDiaryAutoOpenFlg(reads);
        UIController.instance?.IsOpenDiaryDialogOpen = false;
    }
}
