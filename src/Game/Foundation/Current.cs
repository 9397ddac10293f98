using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Short ways to the engine of the run that this thread works for.</summary>
public static class Current
{
    public static World World => Run.Current.Get<World>();

    public static Clock Clock => World.Clock;

    public static Log Log => World.Log;

    /// <summary>The camera through which the player sees the game: the first working one tagged "MainCamera".</summary>
    public static Camera? MainCamera
    {
        get
        {
            var tagged = World.FindTagged("MainCamera");
            for (var i = 0; i < tagged.Count; i++)
                if (tagged[i].Get<Camera>() is { IsRunning: true } camera) return camera;
            return null;
        }
    }
}
