using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

/// <summary>Finds any room that fits, and joins it.</summary>
// WAITS: QuickMatchingSequencer
public sealed class QuickMatchingSequencer : Component, IJoinRandomRoomSequencer
{
    public static int MoralrateRange
    {
        get => 0;
        set { }
    }

    public MatchingManager? MatchingData { get; set; }

    public int LastErrorCode => (int)ErrorCode.MatchingNotFoundError;

    public bool IsSuccess => false;

    public bool IsFailed => true;

    public Action? OnJoined { get; set; }

    public Action<int>? OnJoinFailed { get; set; }
}
