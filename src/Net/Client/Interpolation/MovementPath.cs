namespace Velmor.Net.Client.Interpolation;

/// <summary>The latest samples of a movement, oldest first. Offsets count from the one that the object is heading for.</summary>
public sealed class MovementPath(int maxStorePoints = 5, int numStoreOldPathPoints = 2)
{
    readonly List<MovementSnapshot> points = new(maxStorePoints + 1);
    int currentPathPointIndex;

    /// <summary>Makes a copy.</summary>
    public MovementPath(MovementPath other)
        : this(other.MaxStorePoints, other.NumStoreOldPathPoints)
    {
        points.AddRange(other.points);
        currentPathPointIndex = other.currentPathPointIndex;
    }

    /// <summary>The most samples that are kept.</summary>
    public int MaxStorePoints => maxStorePoints;

    /// <summary>How many samples are kept behind the current one.</summary>
    public int NumStoreOldPathPoints => numStoreOldPathPoints;

    /// <summary>All samples, oldest first.</summary>
    public IReadOnlyList<MovementSnapshot> List => points;

    /// <summary>Starts over at a sample.</summary>
    public void Reset(MovementSnapshot startPoint)
    {
        points.Clear();
        for (var i = 0; i < NumStoreOldPathPoints; i++) points.Add(startPoint);
        currentPathPointIndex = Math.Max(NumStoreOldPathPoints - 1, 0);
    }

    /// <summary>Appends a sample; a full path loses its oldest.</summary>
    public void Add(MovementSnapshot snapshot)
    {
        points.Add(snapshot);
        if (points.Count <= MaxStorePoints) return;
        points.RemoveAt(0);
        if (currentPathPointIndex > 0) currentPathPointIndex--;
    }

    /// <summary>The sample at an offset, or null.</summary>
    public MovementSnapshot? Get(int offset) => IsAvailable(offset) ? points[currentPathPointIndex + offset] : null;

    /// <summary>Whether there is a sample at an offset.</summary>
    public bool IsAvailable(int offset) => (uint)(currentPathPointIndex + offset) < points.Count;

    /// <summary>Heads for the following sample; false when there is none.</summary>
    public bool Next()
    {
        if (!IsAvailable(1)) return false;
        if (currentPathPointIndex >= NumStoreOldPathPoints) points.RemoveAt(0);
        else currentPathPointIndex++;
        return true;
    }
}
