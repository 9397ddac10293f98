namespace Velmor.Game.Session;

static class OneShot
{
    /// <summary>Clears a callback and hands it over for its one call. It may set a new one while it runs.</summary>
    public static T? Take<T>(ref T? callback) where T : Delegate
    {
        var taken = callback;
        callback = null;
        return taken;
    }
}
