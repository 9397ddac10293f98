namespace Velmor.Game.Foundation;

/// <summary>A component that exists once, anywhere in the loaded scenes.</summary>
public abstract class SingletonSkrib<T> : SingletonComponent<T> where T : SingletonSkrib<T>
{
    public static T? Instance =>
        Knows(out var one) ? one : Note(Current.World.FindFirst<T>(), static () => $"{typeof(T).FullName} is nothing");
}
