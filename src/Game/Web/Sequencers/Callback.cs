namespace Velmor.Game.Web;

static class Callback
{
    /// <summary>Empties the place before the call, so that it is called once, and may put its successor there.</summary>
    public static T? Take<T>(ref T? callback) where T : Delegate => Interlocked.Exchange(ref callback, null);
}
