using System.Collections;
using Velmor.Boundary;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Web;

namespace Velmor.Game.CoreBridge;

/// <summary>
/// When the player closes the window or returns to the title in a place without monsters, its resume point is saved again with what the
/// caravan has by then. What has only begun, as a talk or a painting, is left out: then the caravan is saved as it came to it. In a room
/// its auto-save gets what the player would take home.
/// </summary>
public static class ClosingSave
{
    /// <summary>Another save is waited for this long. The window of the slots keeps the file for as long as it is open.</summary>
    const int MostFramesBehindOthers = 15;

    enum State
    {
        /// <summary>Nothing has been done since the last save.</summary>
        Saved,
        Changed,
        Busy,
    }

    /// <summary>The last moments could not be saved, which the player can be told if the game goes on.</summary>
    public static bool HasFailed => Here.HasFailed;

    /// <summary>Whoever leaves now finds everything again.</summary>
    public static bool KeepsAll => CanTake && Here.State != State.Busy && !HasFailed;

    /// <summary>The caravan plays alone, and a resume point was saved for it on its way here.</summary>
    internal static bool HasPoint => Here.Point is not null;

    static Stay Here => Run.Current.Get<Stay>();

    static bool CanTake => Here.Point is not null && OrvelEngine.Instance is { IsCoreRunning: true, IsBattleStage: false }
        && SaveManager.CheckResumeTiming_CaravanAlive();

    /// <summary>The slot has this resume point and all that the caravan has.</summary>
    public static void Begin(string file, bool isNewGame, int stageId)
    {
        (Here.Point, Here.IsOfRoom) = ((file, isNewGame, stageId), false);
        NoteSave();
    }

    /// <summary>That save has failed, and the slot lacks what the caravan had then.</summary>
    public static void Miss(SaveSlot? record)
    {
        Here.Before ??= record;
        if (Here.State == State.Saved) Here.State = OrvelEngine.Instance is { UserControl: true } ? State.Changed : State.Busy;
    }

    /// <summary>There is no resume point that could be saved again.</summary>
    /// <param name="isOfRoom">The auto-save of a room takes its place.</param>
    public static void Forget(bool isOfRoom = false)
    {
        (Here.Point, Here.IsOfRoom) = (null, isOfRoom);
        NoteSave();
    }

    /// <summary>The player has just saved or loaded by himself.</summary>
    public static void NoteSave() => (Here.State, Here.Before, Here.HasFailed) = (State.Saved, null, false);

    /// <summary>Something begins that counts only when it is over.</summary>
    public static void Hold()
    {
        if (Here.State == State.Busy) return;
        if (Here.State == State.Changed) Here.Before = Take() ?? Here.Before;
        Here.State = State.Busy;
    }

    /// <summary>It is over, or from here on each step counts by itself.</summary>
    public static void Release()
    {
        if (Here.State == State.Busy) Here.State = State.Changed;
    }

    public static IEnumerator Save(bool tells = true)
    {
        Here.HasFailed = false;
        for (var frame = 0; SaveManager.IsFileInUse() || SaveManager.IsSaveManagerAlive() && frame < MostFramesBehindOthers; frame++)
            yield return null;

        // Who has lost the room, or was beaten there, still has its auto-save on his way home.
        var isOfRoom = Here.IsOfRoom || NetworkManager.GameConnection is { IsRoomConnected: true };
        yield return isOfRoom ? ResumePoint.SaveRoom(Hear) : ResumePoint.SaveFinds(Hear);

        // The auto-save of the room has it all.
        if (Here.Point is not var (file, isNewGame, stageId) || isOfRoom) yield break;
        if (Here.HasFailed || ((Here.State == State.Changed ? Take() : null) ?? Here.Before) is not { } record) yield break;
        var save = new SaveManager(SaveLoadMode.Normal);
        try
        {
            yield return save.InitSaveManager(suppressWarning: false);
            yield return save.SaveResumeData(file, isNewGame, stageId, AudioManager.Instance?.GetCurrentBgmNo() ?? 0, record);
            Hear((SaveLoadErrCode)save.GetLastErrorCode(), file);
        }
        finally
        {
            save.Finish();
        }

        void Hear(SaveLoadErrCode result, string place)
        {
            Here.HasFailed = result != SaveLoadErrCode.OK;
            if (tells) AutoSaveDialog.TellOfFailure(result, $"The last moments at {place}");
        }
    }

    static SaveSlot? Take() => CanTake ? SaveManager.TakeResumeRecord() : null;

    sealed class Stay
    {
        internal (string File, bool IsNewGame, int StageId)? Point;
        internal State State;
        internal bool HasFailed;

        /// <summary>The caravan has set out with a room, and was not saved at home since.</summary>
        internal bool IsOfRoom;

        /// <summary>The caravan before it was busy, or at a place that can't be saved again; null when the slot has it.</summary>
        internal SaveSlot? Before;
    }
}
