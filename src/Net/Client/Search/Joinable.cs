namespace Velmor.Net.Client.Search;

/// <summary>What is demanded of a room that one wants to join.</summary>
public static class Joinable
{
    /// <summary>Demands a free seat, and the other condition if there is one.</summary>
    public static ICondition MakeConditionForJoinableMatchRoom(ICondition? other = null)
    {
        var hasFreeSeat = ConditionBuilder.Builder().Field("capacity").NotEqualTo(new Field("memberCount")).Build();
        return other == null ? hasFreeSeat : new And { conditions = [hasFreeSeat, other] };
    }

    internal static Core.SearchMessage<M> MakeSearch<M>(ICondition? condition, Order? order, int limit, int offset) =>
        new() { condition = MakeConditionForJoinableMatchRoom(condition), order = order, limit = limit, offset = offset };
}
