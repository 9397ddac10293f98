using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Hud;

/// <summary>
/// Hands maps and markers to the minimap. What comes before the minimap has loaded waits for it in its order, until the script
/// changes.
/// </summary>
public sealed class MiniMapFactory : SingletonSkribFast<MiniMapFactory>
{
    readonly Queue<Action<MiniMapController>> waiting = [];

    Routine? delivery;

    public void InitializeMiniMap(int stage, int zone, string nextSceneName, MinimapAsset asset) =>
        Send(minimap => minimap.InitializeMiniMap(nextSceneName, asset));

    public void AddGimmick(int id, float x1, float z1, float x2, float z2, int type) =>
        Send(minimap => minimap.SetMapGimmickPosition(id, x1, z1, x2, z2, type));

    /// <param name="bDisp">Only 1 shows it.</param>
    public void ToggleGimmick(int id, int bDisp) => Send(minimap => minimap.ToggleMapGimmick(id, bDisp == 1));

    public void AddShop(float x, float y) => Send(minimap => minimap.AddShop(x, y));

    public void AddCloakRoom(float x, float y) => Send(minimap => minimap.AddCloakRoom(x, y));

    /// <summary>False also for a gimmick that is still waiting.</summary>
    public bool IsMiniMapMarkExist(int no) => MiniMapController.Instance?.IsMiniMapMarkExist(no) == true;

    void Send(Action<MiniMapController> request)
    {
        var isDelivering = delivery is { IsDone: false };
        // What a stopped delivery has left was meant for another script.
        if (!isDelivering) waiting.Clear();
        waiting.Enqueue(request);
        if (!isDelivering) delivery = StartYieldo(Deliver(), YieldoManager.DisposeMask.OnBreakPlaying);
    }

    IEnumerator Deliver()
    {
        while (MiniMapController.Instance is null) yield return null;
        while (waiting.TryDequeue(out var request)) request.Tell(World.Log, static deliver => deliver(MiniMapController.Instance!));
    }
}
