/*
 * Finds living components across all objects by any class or interface they can be cast to. Each
 * concrete type has one list, and each type asked for caches references to the matching lists, so
 * later adds and removals show up without a rebuild. Attaching a component adds it here and
 * destroying it removes it; queries skip those whose object has no scene, as in templates.
 */
namespace Velmor.Engine;

/// <summary>All living components by type, oldest first, so that finding one doesn't walk the scenes.</summary>
sealed class ComponentIndex
{
    readonly Dictionary<Type, List<Component>> byType = [];
    readonly Dictionary<Type, List<List<Component>>> assignable = [];

    internal void Add(Component component)
    {
        if (!byType.TryGetValue(component.GetType(), out var list))
        {
            byType[component.GetType()] = list = [];
            // A new concrete type must join the answers already cached, or an earlier query for
            // its base type or interface would keep missing it.
            foreach (var (asked, lists) in assignable)
                if (asked.IsAssignableFrom(component.GetType())) lists.Add(list);
        }
        list.Add(component);
    }

    internal void Remove(Component component) => byType[component.GetType()].Remove(component);

    internal T? First<T>(bool includeInactive) where T : class
    {
        Component? first = null;
        foreach (var list in Lists(typeof(T)))
            foreach (var component in list)
            {
                if (component.Owner.Scene is null || !includeInactive && !component.Owner.IsActive) continue;
                // Within a list the first match is the oldest, hence the break; between lists the
                // lower Id wins, so matches 7 and 4 give 4.
                if (first is null || component.Id < first.Id) first = component;
                break;
            }
        return first as T;
    }

    /// <summary>
    /// Appends without clearing the list. Results are grouped by concrete type, so ages are in
    /// order only within each group.
    /// </summary>
    internal void Collect<T>(List<T> into, bool includeInactive) where T : class
    {
        foreach (var list in Lists(typeof(T)))
            foreach (var component in list)
                if (component.Owner.Scene is not null && (includeInactive || component.Owner.IsActive)) into.Add((T)(object)component);
    }

    List<List<Component>> Lists(Type asked)
    {
        if (assignable.TryGetValue(asked, out var lists)) return lists;
        // No lambda: one that captured the type would allocate in every call, and this is asked in every frame.
        lists = [];
        foreach (var (type, list) in byType)
            if (asked.IsAssignableFrom(type)) lists.Add(list);
        return assignable[asked] = lists;
    }
}
