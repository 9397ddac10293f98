namespace Velmor.Game.Foundation;

/// <summary>A component that exists once, on the controller object that outlives the scenes.</summary>
public abstract class SingletonSkribFast<T> : SingletonComponent<T> where T : SingletonSkribFast<T>
{
    /// <summary>The tag of the controller object.</summary>
    public const string ControllerTag = "GameController";

    public static T? Instance => Knows(out var one) ? one : Note(Find(), static () => $"{typeof(T).Name} is not found");

    static T? Find()
    {
        var controllers = Current.World.FindTagged(ControllerTag);
        for (var i = 0; i < controllers.Count; i++)
            if (controllers[i].Get<T>() is { } found) return found;
        return null;
    }
}
