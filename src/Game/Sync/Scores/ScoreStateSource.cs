using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Sync;

/// <summary>Tells each seat's points and rank in a room, and whether it is the own turn to pick. Null alone.</summary>
sealed class ScoreStateSource : IStateSource
{
    const int SeatCount = 4;

    public void Tell(JsonObject state) => state["scores"] = MultiScoreController.Instance is not { } scores ? null : new JsonObject
    {
        ["points"] = BySeat(scores, score => score.totalBonus),
        ["ranks"] = BySeat(scores, score => score.property.padding2),
        ["picks"] = scores.IsRequestableArtifact(),
    };

    static JsonArray BySeat(MultiScoreController scores, Func<MultiScoreData, int> read) =>
        [.. Enumerable.Range(0, SeatCount).Select(scores.GetScoreData).OfType<MultiScoreData>().Select(score => read(score))];
}
