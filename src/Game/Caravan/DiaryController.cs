using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// WAITS: DiaryController
/// <summary>The diary.</summary>
public sealed class DiaryController : FocusObject
{
    // WAITS: DiaryController.SetEventEpisodeIDData
    public void SetEventEpisodeIDData(Dictionary<int, DiaryEntryMasterData> rows) { }

    // WAITS: DiaryController.SetDiaryAnimator
    public void SetDiaryAnimator(Animator? animator) { }

    // WAITS: DiaryController.ActivateDiaryController
    public void ActivateDiaryController(Action? callback, bool openToLatest) => callback?.Invoke();

    // WAITS: DiaryController.DiaryInfo
    public struct DiaryInfo;

    // WAITS: DiaryController.DiaryEntryMasterData
    public sealed class DiaryEntryMasterData;
}
