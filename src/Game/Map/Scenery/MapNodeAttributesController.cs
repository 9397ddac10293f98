using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>Some maps carry objects for several memories. This hides the one that doesn't belong to the memory being replayed.</summary>
public sealed class MapNodeAttributesController : SingletonSkrib<MapNodeAttributesController>
{
    /// <summary>To be called right after the script change: it waits for the map.</summary>
    public void CheckAttributes(string stage, string eventScene) =>
        StartYieldo(CheckAttributesCo(stage, eventScene), YieldoManager.DisposeMask.OnLoadWorldmap | YieldoManager.DisposeMask.OnResetGame);

    static string? UnwantedNode(string stage, string eventScene) => (stage, eventScene) switch
    {
        ("stg034map000", "kai_bla_4") => "hiru",
        ("stg034map000", _) => "asa",
        ("stg034map002", "kai_thi_0") => "kieru",
        _ => null,
    };

    IEnumerator CheckAttributesCo(string stage, string eventScene)
    {
        if (UnwantedNode(stage, eventScene) is not { } name) yield break;
        SceneObject? target = null;
        while (!target.Exists())
        {
            target = World.Find(name);
            yield return Wait.FrameEnd;
        }
        target.Active = false;
    }
}
