namespace Velmor.Game.Foundation;

/// <summary>A component that exists once, anywhere in the loaded scenes.</summary>
public abstract class SingletonSkrib<T> : SingletonComponent<T> where T : SingletonSkrib<T>
{
    static readonly string NotFound = $"{typeof(T).FullName} is nothing";

    public static T? Instance => Read(static () => Current.World.FindFirst<T>(), NotFound);
}
