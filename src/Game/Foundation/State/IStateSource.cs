using System.Text.Json.Nodes;

namespace Velmor.Game.Foundation;

/// <summary>
/// A subsystem's share of what <see cref="GameState"/> tells. A class with a plain constructor that implements this is found
/// by itself.
/// </summary>
public interface IStateSource
{
    /// <summary>Adds the subsystem's values. The names are always there; what is not known yet is null.</summary>
    void Tell(JsonObject state);
}
