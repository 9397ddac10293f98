using Velmor.Engine;

namespace Velmor.Game.Sync;

/// <summary>The timers of the running script.</summary>
// WAITS: ScriptTimerSequencer
public sealed class ScriptTimerSequencer : Component, IScriptTimerSequencer
{
    public void Register(int bufferSize) { }

    public int GetBufferSize() => 0;

    public void ClearTimer(int id) { }
}
