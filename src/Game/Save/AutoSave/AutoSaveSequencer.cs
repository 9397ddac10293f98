using System.Collections;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Save;

/// <summary>Takes the auto-save before co-op play: tries until it succeeds, the player gives up or the caller cancels.</summary>
public sealed class AutoSaveSequencer : Component, IAutoSaveSequenver
{
    Step step;

    public event Action<SaveLoadErrCode, IAutoSaveSequenver>? OnSaved;

    enum Step
    {
        Idle,
        Saving,

        /// <summary>The next update reports a cancel.</summary>
        Cancelled,

        /// <summary>The next update reports <see cref="LastError"/>.</summary>
        Ended,
        Reported,
    }

    public SaveLoadErrCode LastError { get; private set; } = UnKnownError;

    public bool IsFinished => step == Step.Reported;

    /// <summary>Whether the slot is written whole.</summary>
    public bool IsFirstData { get; private set; }

    public bool IsDebugMode => false;

    public void SetSaveMode(bool isFirst) => IsFirstData = isFirst;

    public void ClearAllActions() => OnSaved = null;

    public void Save()
    {
        if (IsFinished && LastError == OK)
        {
            OnSaved?.Invoke(LastError, this);
        }
        else if (step is Step.Idle or Step.Reported)
        {
            step = Step.Saving;
            StartRoutine(SaveOrGiveUp());
        }
    }

    /// <summary>A write that has begun still goes to its end, but nobody hears of it.</summary>
    public void Cancel()
    {
        if (!IsFinished) step = Step.Cancelled;
    }

    protected override void OnFrame()
    {
        if (step is not (Step.Cancelled or Step.Ended)) return;
        if (step == Step.Cancelled)
        {
            StopRoutines();
            LastError = UnKnownError;
        }
        step = Step.Reported;
        OnSaved?.Invoke(LastError, this);
    }

    IEnumerator SaveOrGiveUp()
    {
        var question = new AutoSaveDialog();
        do
        {
            yield return Attempt();
            if (LastError == OK) break;
            if (LastError == SaveSpaceError) yield return question.Tell(SystemText.Save_AutoSaveSpaceError);
            else yield return question.Ask(SystemText.AutoSave_ERROR);
        }
        while (question.IsAnsweredYes);

        if (LastError != OK && question.IsAnswered) yield return question.Tell(SystemText.AutoSave_CANCEL);
        if (step == Step.Saving) step = Step.Ended;
    }

    IEnumerator Attempt()
    {
        LastError = UnKnownError;
        yield return SaveManager.SaveManagerAliveCheckAndWait();
        var saveManager = new SaveManager(SaveLoadMode.MultiPlay);
        // However this routine ends, every later save waits for the store to be finished.
        try
        {
            yield return saveManager.InitSaveManager(false);
            SavingDisplay.Instance?.Display(false);
            yield return saveManager.SaveMultiAutoData(IsFirstData);
            LastError = (SaveLoadErrCode)saveManager.GetLastErrorCode();
        }
        finally
        {
            SavingDisplay.Instance?.Hide();
            saveManager.Finish();
        }
    }
}
