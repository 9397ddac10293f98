using Velmor.Boundary.Core;
using Velmor.Game.Actors;

namespace Velmor.Game.Sync;

/// <summary>Tells the room what an object does.</summary>
public static class CharacterMessages
{
    // WAITS: CharacterMessages.SyncAnimation
    public static void SyncAnimation(ObjectAdapter mirror, in StartAnimationParam param) { }
}
