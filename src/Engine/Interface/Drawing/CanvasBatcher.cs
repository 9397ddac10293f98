using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Engine;

/// <summary>
/// Puts what is drawn alike into one batch. Something may move forward in the order as long as it passes nothing that it
/// overlaps, so the texts of a hundred buttons are drawn at once.
/// </summary>
sealed class CanvasBatcher
{
    /// <summary>How many batches a piece may pass: more cost more than they save.</summary>
    const int LookBack = 8;

    /// <summary>A full batch takes no more, so that the search for overlaps stays short on crowded canvases.</summary>
    const int MaxPieces = 128;

    readonly List<Piece> pieces = [];
    readonly List<Batch> batches = [];

    internal void Reserve(int count)
    {
        pieces.EnsureCapacity(count);
        batches.EnsureCapacity(count);
    }

    internal void Clear()
    {
        pieces.Clear();
        batches.Clear();
    }

    /// <summary>Adds triangles that are drawn after, or beside, all that was added before.</summary>
    /// <param name="look">How they are drawn; its range is that of their vertices.</param>
    internal void Add(in CanvasBatch look, Vector2 min, Vector2 max)
    {
        var key = look with { Start = 0, Count = 0 };
        var piece = new Piece(look.Start, look.Count, min, max, -1);
        var home = FindHome(key, piece);
        if (home < 0)
        {
            home = batches.Count;
            batches.Add(new Batch(key, pieces.Count, pieces.Count, 0, 0, min, max));
        }
        var batch = batches[home];
        if (batch.Pieces > 0) pieces[batch.Last] = pieces[batch.Last] with { Next = pieces.Count };
        batches[home] = batch with
        {
            Last = pieces.Count,
            Pieces = batch.Pieces + 1,
            Count = batch.Count + look.Count,
            Min = Vector2.Min(batch.Min, min),
            Max = Vector2.Max(batch.Max, max),
        };
        pieces.Add(piece);
    }

    internal void Write(CanvasGeometry to)
    {
        to.Batches.Clear();
        to.Indices.Clear();
        foreach (var batch in batches)
        {
            to.Batches.Add(batch.Key with { Start = to.Indices.Count, Count = batch.Count });
            for (var i = batch.First; i >= 0; i = pieces[i].Next)
                AddIndices(to.Indices, pieces[i].Start, pieces[i].Count);
        }
    }

    static void AddIndices(List<int> indices, int start, int count)
    {
        var at = indices.Count;
        CollectionsMarshal.SetCount(indices, at + count);
        foreach (ref var index in CollectionsMarshal.AsSpan(indices)[at..]) index = start++;
    }

    int FindHome(in CanvasBatch key, in Piece piece)
    {
        if (key.Mask != CanvasMask.None) return -1;
        for (var i = batches.Count - 1; i >= Math.Max(0, batches.Count - LookBack); i--)
        {
            if (batches[i].Key.Mask != CanvasMask.None) return -1;
            var overlaps = Overlaps(batches[i], piece);
            // Letters are drawn in two steps: among overlapping texts each must be finished before the next.
            if (batches[i].Key == key && batches[i].Pieces < MaxPieces && !(overlaps && key.Material is not null)) return i;
            if (overlaps) return -1;
        }
        return -1;
    }

    bool Overlaps(in Batch batch, in Piece piece)
    {
        if (!Overlaps(batch.Min, batch.Max, piece)) return false;
        for (var i = batch.First; i >= 0; i = pieces[i].Next)
            if (Overlaps(pieces[i].Min, pieces[i].Max, piece)) return true;
        return false;
    }

    static bool Overlaps(Vector2 min, Vector2 max, in Piece piece) =>
        piece.Min.X < max.X && min.X < piece.Max.X && piece.Min.Y < max.Y && min.Y < piece.Max.Y;

    readonly record struct Piece(int Start, int Count, Vector2 Min, Vector2 Max, int Next);

    readonly record struct Batch(CanvasBatch Key, int First, int Last, int Pieces, int Count, Vector2 Min, Vector2 Max);
}
