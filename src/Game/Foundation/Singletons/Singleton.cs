using Velmor.Boundary;

namespace Velmor.Game.Foundation;

/// <summary>A plain class that exists once in a run, made when it is first asked for.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    public static T Instance => Run.Current.Get<T>();
}
