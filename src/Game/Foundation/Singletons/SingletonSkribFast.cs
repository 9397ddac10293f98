namespace Velmor.Game.Foundation;

/// <summary>A component that exists once, on the controller object that outlives the scenes.</summary>
public abstract class SingletonSkribFast<T> : SingletonComponent<T> where T : SingletonSkribFast<T>
{
    /// <summary>The tag of the controller object.</summary>
    public const string ControllerTag = "GameController";

    static readonly string NotFound = $"{typeof(T).Name} is not found";

    public static T? Instance => Read(Find, NotFound);

    static T? Find()
    {
        var controllers = Current.World.FindTagged(ControllerTag);
        for (var i = 0; i < controllers.Count; i++)
            if (controllers[i].Get<T>() is { } found) return found;
        return null;
    }
}
