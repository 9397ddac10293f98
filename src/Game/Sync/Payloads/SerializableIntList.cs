namespace Velmor.Game.Sync;

/// <summary>A list of numbers.</summary>
public sealed class SerializableIntList
{
    public List<int>? collections = [];
}
