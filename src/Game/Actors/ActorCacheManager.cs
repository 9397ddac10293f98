/*
 * Holds no models: Instance is always null, so callers must allow for that, and both clearing
 * methods do nothing.
 */
namespace Velmor.Game.Actors;

/// <summary>Keeps models at hand.</summary>
// WAITS: ActorCacheManager
public sealed class ActorCacheManager
{
    public enum Category
    {
        Main,
        Weapon,
        Temporary,
        Player,
    }

    public static ActorCacheManager? Instance => null;

    public void Clear(Category category, bool unloadAssets) { }

    public void ClearPlayer() { }
}
