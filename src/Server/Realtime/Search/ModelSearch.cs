using Velmor.Net.Client.Core;
using Velmor.Net.Client.Search;
using Velmor.Server.Realtime.Rooms;

namespace Velmor.Server.Realtime.Search;

/// <summary>Searches models for a client, who is charged for the work.</summary>
sealed class ModelSearch(ClientConnection client, RequestServer server)
{
    /// <summary>The bytes of traffic that one comparison counts as.</summary>
    const int ComparisonCost = 8;

    /// <summary>Sorting takes about this many comparisons for each model.</summary>
    const int SortingWork = 10;

    /// <summary>The game's searches take fewer comparisons for each model.</summary>
    const int UsualWork = 100;

    public List<M> FindAll<M>(ICondition? condition, IEnumerable<M> models)
        where M : notnull
    {
        var compiler = new ConditionCompiler(typeof(M), server.Limits);
        var holds = compiler.Compile(condition);
        List<M> all = [.. models];
        var cost = (long)all.Count * (compiler.Work + SortingWork) * ComparisonCost;
        if (compiler.Work > UsualWork && !server.HeavyWork.TryCharge(cost)) throw new RefusalException(RoomErrorCode.MessageLimitReached);
        client.Charge(cost);
        return all.FindAll(model => holds(model));
    }

    /// <summary>
    /// The page that a search asks for, cut short where it wouldn't fit into a message. Models that its order leaves equal come
    /// by their key, so that no model is missed or found twice from one page to the next.
    /// </summary>
    public List<M> FindPage<M>(
        SearchMessage<M> search, IEnumerable<M> models, Func<M, long> primaryKey, Func<M, long> sizeOfProperties)
        where M : notnull
    {
        var sorted = Sort(FindAll(search.condition, models), search.order).ThenBy(primaryKey);
        List<M> page = [];
        long spaceLeft = server.Limits.MaxFrameSize - server.Limits.MaxPropertiesSize;
        foreach (var model in sorted.Skip(search.offset).Take(search.limit))
        {
            spaceLeft -= Footprint.Record + sizeOfProperties(model);
            if (spaceLeft < 0) break;
            page.Add(model);
        }
        return page;
    }

    IOrderedEnumerable<M> Sort<M>(List<M> models, Order? order)
        where M : notnull
    {
        var read = new ConditionCompiler(typeof(M), server.Limits).ReaderOf(order?.fieldName ?? "");

        // Models without a value come first, so that the order is one among all of them.
        var byValue = Comparer<object?>.Create((left, right) =>
            ConditionCompiler.Compare(left, right) ?? (left != null).CompareTo(right != null));
        return order?.orderType == OrderType.Descending
            ? models.OrderByDescending(model => read(model), byValue)
            : models.OrderBy(model => read(model), byValue);
    }
}
