namespace Velmor.Game.Save;

/// <summary>The save that comes before co-op play.</summary>
public interface IAutoSaveSequenver
{
    /// <summary>Raised once when the save has succeeded, was given up or was cancelled.</summary>
    event Action<SaveLoadErrCode, IAutoSaveSequenver>? OnSaved;

    /// <summary>The code of the last attempt; UnKnownError while one runs and after a cancel.</summary>
    SaveLoadErrCode LastError { get; }

    bool IsFinished { get; }

    /// <summary>Drops all who listen to <see cref="OnSaved"/>.</summary>
    void ClearAllActions();

    /// <summary>Starts the save. One that has succeeded already is only reported again.</summary>
    void Save();

    void Cancel();
}
