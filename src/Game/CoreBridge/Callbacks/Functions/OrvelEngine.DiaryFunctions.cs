using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetDiaryFunctions()
    {
        Await(FuncIV.CheckReplayingEvent, "DiaryProxy.CheckReplayingEvent");
        Await(FuncIV.IsOpenLatestDiaryDialogOpen, "DiaryProxy.IsOpenLatestDiaryDialogOpen");
        Await(FuncIV.IsRecallDiary, "DiaryProxy.IsRecallDiary");
        Await(FuncIV.GetdiarySelectMonsterIndex, "DiaryProxy.GetdiarySelectMonsterIndex");
        Await(FuncIV.GetdiarySelectOrderIndex, "DiaryProxy.GetdiarySelectOrderIndex");
        Await(FuncV.OpenLatestDiaryDialog, "DiaryProxy.OpenLatestDiaryDialog");
        Await(FuncVI.SetRecallDiary, "DiaryProxy.SetRecallDiary");
        Await(FuncVIIII.AddDiary, "DiaryProxy.AddDiary");

        Await(FuncV.OpenLetterMenu, "LetterProxy.OpenLetterMenu");
        Await(FuncVI.OpenLetterMenu, "LetterProxy.OpenLetterMenu");
    }
}
