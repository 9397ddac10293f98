namespace Velmor.Game.Effects;

public sealed partial class VelinSharedBuffer
{
    /// <summary>A scratch array that only grows, and forgets what it held when it does.</summary>
    public sealed class ResizableBuffer<T>(int size)
    {
        public T[] Array { get; private set; } = new T[size];

        public int Size
        {
            get => Array.Length;
            set => Array = value > Array.Length ? new T[value] : Array;
        }

        public T[] GetArray(int wanted)
        {
            Size = wanted;
            return Array;
        }
    }
}
