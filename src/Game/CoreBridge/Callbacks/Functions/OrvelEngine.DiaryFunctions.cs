/*
 * Connects the core's diary and letter calls to DiaryProxy and LetterProxy; the diary queries take
 * no arguments and return an int32.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Caravan;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetDiaryFunctions()
    {
        SetFunction(FuncIV.CheckReplayingEvent, DiaryProxy.CheckReplayingEvent);
        SetFunction(FuncIV.IsOpenLatestDiaryDialogOpen, DiaryProxy.IsOpenLatestDiaryDialogOpen);
        SetFunction(FuncIV.IsRecallDiary, DiaryProxy.IsRecallDiary);
        SetFunction(FuncIV.GetdiarySelectMonsterIndex, DiaryProxy.GetdiarySelectMonsterIndex);
        SetFunction(FuncIV.GetdiarySelectOrderIndex, DiaryProxy.GetdiarySelectOrderIndex);
        SetFunction(FuncV.OpenLatestDiaryDialog, DiaryProxy.OpenLatestDiaryDialog);
        SetFunction(FuncVI.SetRecallDiary, DiaryProxy.SetRecallDiary);
        SetFunction(FuncVIIII.AddDiary, DiaryProxy.AddDiary);

        SetFunction(FuncV.OpenLetterMenu, LetterProxy.OpenLetterMenu);
        // OpenLetterMenu is registered under both FuncV and FuncVI. The signature of the delegate
        // picks the LetterProxy overload, without or with an int.
        SetFunction(FuncVI.OpenLetterMenu, LetterProxy.OpenLetterMenu);
    }
}
