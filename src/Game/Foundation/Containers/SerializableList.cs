namespace Velmor.Game.Foundation;

/// <summary>A list as a record of its own, for texts that must begin with a record.</summary>
public sealed class SerializableList<T>
{
    public List<T> target = [];

    public SerializableList() { }

    public SerializableList(List<T> target) => this.target = target;

    public List<T> ToList() => target;
}
