using static Velmor.Game.CoreBridge.OrvelEngine;

namespace Velmor.Game.CoreBridge;

/// <summary>
/// Serves the requests for other scripts in the order of their arrival, while none is being loaded. The gate hears of a new
/// status only in the next frame: so two requests of one frame are both executed, and the second is the one that loads.
/// </summary>
sealed class ScriptRequestQueue(OrvelEngine engine)
{
    readonly Queue<ScriptRequest> waiting = [];
    bool isGateOpen = true;
    bool isServing;

    public void Add(ScriptRequest request)
    {
        waiting.Enqueue(request);
        Serve();
    }

    /// <summary>Lets the gate learn of the load status. Called once a frame.</summary>
    public void Dispatch()
    {
        isGateOpen = engine.loadStatus is ScriptLoadStatus.None or ScriptLoadStatus.Failed;
        Serve();
    }

    public void Serve()
    {
        // A request that another one's action makes has its turn after that action.
        if (isServing) return;
        isServing = true;
        try
        {
            while (waiting.TryPeek(out var next) && MayExecute(next))
            {
                waiting.Dequeue();
                engine.ExecuteChangeScript(next);
                next.OnExecute?.Invoke();
            }
        }
        finally
        {
            isServing = false;
        }
    }

    // A load may begin in the very frame in which the gate has opened, and must not be overtaken.
    bool MayExecute(ScriptRequest request) =>
        isGateOpen
        && engine.loadStatus != ScriptLoadStatus.Loading
        && (!request.WaitsForInitialized || engine.IsScriptInitialized.CurrentValue);
}
