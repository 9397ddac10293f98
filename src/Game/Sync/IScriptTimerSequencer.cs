namespace Velmor.Game.Sync;

/// <summary>The timers of the running script.</summary>
// WAITS: IScriptTimerSequencer (the other operations)
public interface IScriptTimerSequencer
{
    int GetBufferSize();

    void ClearTimer(int id);
}
