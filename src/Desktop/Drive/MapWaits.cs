using System.Diagnostics;
using System.Text.Json.Nodes;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;

namespace Velmor.Desktop.Drive;

/// <summary>How long each change of map was hidden: from the frame that has covered the screen to the first with the new map.</summary>
sealed class MapWaits
{
    readonly JsonArray waits = [];
    string? map;
    long hiddenSince;

    internal void Step(Client client, Action step)
    {
        step();
        var isHidden = client.Ask(static _ => OrvelEngine.Instance is { IsLoadingAScript: true } || FadeManager.HidesAll());
        if (isHidden)
        {
            if (hiddenSince == 0) hiddenSince = Stopwatch.GetTimestamp();
            return;
        }
        var now = client.Ask(static world => $"{OrvelEngine.Instance?.GetCurrentScriptName()} {world.ActiveScene.Name}");
        if (hiddenSince != 0 && now != map)
            waits.Add(new JsonObject { ["to"] = now, ["ms"] = (int)Stopwatch.GetElapsedTime(hiddenSince).TotalMilliseconds });
        (map, hiddenSince) = (now, 0);
    }

    /// <summary>Tells the waits since the last report.</summary>
    internal JsonArray Report()
    {
        var report = waits.DeepClone().AsArray();
        waits.Clear();
        return report;
    }
}
