/*
 * Finds how to create, fill and clear a container known only by its runtime type. The choice is
 * made by reflection and cached, a null result included; after that, items go through a typed or
 * untyped accessor without further lookup. Accessors hold just the type, so threads can share
 * them, and the collection is passed in with each call.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;

namespace Velmor.Net.Serialization;

/// <summary>Gives the accessor of a container type.</summary>
public static class CollectionAccessorProvider
{
    static readonly ConcurrentDictionary<Type, ICollectionAccessor?> Accessors = new();

    /// <summary>The accessor of a container type, or null when it is of no kind that can be filled.</summary>
    public static ICollectionAccessor? GetAccessorFor(Type type) => Accessors.GetOrAdd(type, Choose);

    static ICollectionAccessor? Choose(Type type)
    {
        // An interface can't be instantiated, so a class stands in: IEnumerable<int> gets
        // List<int>, ISet<int> gets HashSet<int>. IDictionary<,> has two arguments, so
        // List<object> is tried, doesn't fit, and the answer is null. The recursion ends after one
        // step, because the replacement is a class.
        if (type.IsInterface)
        {
            var kind = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ISet<>) ? typeof(HashSet<>) : typeof(List<>);
            var replacement = kind.MakeGenericType(type.GetGenericArguments() is [var element] ? element : typeof(object));
            return type.IsAssignableFrom(replacement) ? GetAccessorFor(replacement) : null;
        }
        // Base types are searched as well as interfaces because Queue<T> and Stack<T> don't
        // implement ICollection<T>; a class derived from Queue<int> is found only through its
        // bases.
        if (BasesOf(type).Concat(type.GetInterfaces()).FirstOrDefault(IsContainer) is { } container)
        {
            var accessor = typeof(CollectionAccessor<>).MakeGenericType(container.GetGenericArguments());
            return (ICollectionAccessor)Activator.CreateInstance(accessor, type)!;
        }
        // Reached only without a generic container, so List<int>, which is also an IList, keeps
        // its typed accessor.
        Type[] untyped = [typeof(IList), typeof(Queue), typeof(Stack)];
        return untyped.Any(kind => kind.IsAssignableFrom(type)) ? new UntypedCollectionAccessor(type) : null;
    }

    static bool IsContainer(Type type) => type.IsGenericType
        && type.GetGenericTypeDefinition() is var definition
        && (definition == typeof(ICollection<>) || definition == typeof(Queue<>) || definition == typeof(Stack<>));

    static IEnumerable<Type> BasesOf(Type? type)
    {
        for (; type != null; type = type.BaseType) yield return type;
    }

    sealed class CollectionAccessor<T>(Type type) : ICollectionAccessor
    {
        public object Create() => Activator.CreateInstance(type)!;

        public void Add(object collection, object? item)
        {
            // Converted before the collection is touched, so a failed conversion leaves it
            // unchanged.
            var element = ConvertItem(item);
            switch (collection)
            {
                case Queue<T> queue:
                    queue.Enqueue(element);
                    break;
                case Stack<T> stack:
                    stack.Push(element);
                    break;
                // The cast reaches Add even where a class implements it explicitly, as
                // LinkedList<T> does; a set silently drops a duplicate.
                default:
                    ((ICollection<T>)collection).Add(element);
                    break;
            }
        }

        public void Clear(object collection)
        {
            if (collection is Queue<T> queue) queue.Clear();
            else if (collection is Stack<T> stack) stack.Clear();
            else ((ICollection<T>)collection).Clear();
        }

        /// <summary>
        /// A long 5 becomes an int 5, but 300 for a byte throws OverflowException, and null for an
        /// int throws InvalidCastException.
        /// </summary>
        static T ConvertItem(object? item) => item switch
        {
            T value => value,
            null when default(T) is null => default!,
            _ => (T)Convert.ChangeType(item, typeof(T), CultureInfo.InvariantCulture)!,
        };
    }

    sealed class UntypedCollectionAccessor(Type type) : ICollectionAccessor
    {
        public object Create() => Activator.CreateInstance(type)!;

        public void Add(object collection, object? item)
        {
            if (collection is Queue queue) queue.Enqueue(item);
            else if (collection is Stack stack) stack.Push(item);
            else ((IList)collection).Add(item);
        }

        public void Clear(object collection)
        {
            if (collection is Queue queue) queue.Clear();
            else if (collection is Stack stack) stack.Clear();
            else ((IList)collection).Clear();
        }
    }
}
