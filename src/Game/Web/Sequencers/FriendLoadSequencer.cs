using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Brings the lists of friends, follows and blocks up to date.</summary>
// WAITS: FriendLoadSequencer
public sealed class FriendLoadSequencer : Component
{
    // WAITS: FriendLoadSequencer.Load
    public InitStatus.Progress Load => InitStatus.Progress.Failed;
}
