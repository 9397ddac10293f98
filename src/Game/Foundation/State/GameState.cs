/*
 * Builds a fresh JSON object on each Read: the frame and the active scene first, then what each
 * IStateSource adds to it.
 */
using System.Text.Json.Nodes;

namespace Velmor.Game.Foundation;

/// <summary>Where the game stands, for whoever plays it from outside.</summary>
public sealed class GameState : Singleton<GameState>
{
    /// <summary>
    /// Made once, with the singleton; sorting by class name keeps the order of the sources fixed.
    /// </summary>
    readonly IStateSource[] sources =
    [
        .. typeof(GameState).Assembly.GetTypes()
            .Where(type => type.IsClass && typeof(IStateSource).IsAssignableFrom(type))
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (IStateSource)Activator.CreateInstance(type)!),
    ];

    public JsonObject Read()
    {
        var state = new JsonObject { ["frame"] = Current.Clock.Frame, ["scene"] = Current.World.ActiveScene.Name };
        foreach (var source in sources) source.Tell(state);
        return state;
    }
}
