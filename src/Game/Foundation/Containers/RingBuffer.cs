using System.Collections;
using System.Numerics;

namespace Velmor.Game.Foundation;

/// <summary>A queue whose records are made once and filled anew. One slot always stays free behind the last element.</summary>
public abstract class RingBuffer<T> : IEnumerable<T>
{
    T[] data;
    int top;
    int bottom;

    protected RingBuffer(int capacity = 256) => data = Make(RoomFor(capacity));

    public int Count => (bottom - top) & Mask;

    int Mask => data.Length - 1;

    /// <summary>An element; the number <see cref="Count"/> gives the free record behind the last one.</summary>
    public T this[int i]
    {
        get => data[(top + i) & Mask];
        set => data[(top + i) & Mask] = value;
    }

    /// <summary>Takes in the free record behind the last element, which the caller has filled.</summary>
    public void Next() => bottom = (bottom + 1) & Mask;

    public void InsertLast(T elem) => Insert(Count, elem);

    public void InsertFirst(T elem) => Insert(0, elem);

    /// <summary>Puts an element in before the one at this place.</summary>
    public void Insert(int i, T elem)
    {
        if (Count >= data.Length - 1) Grow();
        if (i < Count / 2 || i == 0)
        {
            top = (top - 1) & Mask;
            for (var at = 0; at < i; at++) this[at] = this[at + 1];
        }
        else
        {
            for (var at = Count; at > i; at--) this[at] = this[at - 1];
            bottom = (bottom + 1) & Mask;
        }
        this[i] = elem;
    }

    public void Erase(int i)
    {
        // The record goes behind the last one, where it can be filled again.
        var erased = this[i];
        for (var at = i; at < Count - 1; at++) this[at] = this[at + 1];
        bottom = (bottom - 1) & Mask;
        data[bottom] = erased;
    }

    public void EraseFirst() => top = (top + 1) & Mask;

    public void EraseLast() => bottom = (bottom - 1) & Mask;

    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < Count; i++) yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Makes one record.</summary>
    protected abstract T CreateInstance();

    static int RoomFor(int capacity) => (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(capacity, 1));

    T[] Make(int length)
    {
        var made = new T[length];
        for (var i = 0; i < length; i++) made[i] = CreateInstance();
        return made;
    }

    void Grow()
    {
        var (count, larger) = (Count, Make(data.Length * 2));
        for (var i = 0; i < count; i++) larger[i] = this[i];
        data = larger;
        top = 0;
        bottom = count;
    }
}
