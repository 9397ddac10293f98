using Velmor.Net.Client.Core;
using Velmor.Net.Client.Search;

namespace Velmor.Server.Realtime.Search;

static class SearchMessageExtensions
{
    /// <summary>
    /// The page that a search asks for. Models that its order leaves equal come by their key, so that no model is
    /// missed or found twice from one page to the next.
    /// </summary>
    public static List<M> Find<M>(this SearchMessage<M> search, IEnumerable<M> models, Func<M, long> primaryKey)
        where M : notnull
    {
        var byField = Comparer<M>.Create((left, right) => search.order == null
            ? 0
            : ConditionEvaluator.Compare(
                ConditionEvaluator.ReadField(left, search.order.fieldName),
                ConditionEvaluator.ReadField(right, search.order.fieldName)) ?? 0);
        var found = models.Where(model => ConditionEvaluator.Holds(search.condition, model));
        var sorted = search.order?.orderType == OrderType.Descending
            ? found.OrderByDescending(model => model, byField)
            : found.OrderBy(model => model, byField);
        return [.. sorted.ThenBy(primaryKey).Skip(search.offset).Take(search.limit)];
    }
}
