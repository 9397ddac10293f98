using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Web;

namespace Velmor.Game.Debug;

/// <summary>Short ways from a running game into a room for runs and tests, past the screens. A failure is logged as an error.</summary>
public static class QuickRoom
{
    /// <summary>Makes a room, and ends when its stage has loaded.</summary>
    public static IEnumerator Host(MatchingManager settings) =>
        Enter((success, failure) => NetworkManager.GameConnection!.CreateRoom(settings, success, failure, config: null));

    /// <summary>Joins the room with this number, and ends when its stage has loaded.</summary>
    public static IEnumerator Join(long number)
    {
        var search = NetworkManager.Sequencer!.SearchRoomId(number);
        yield return Wait.Until(() => !search.Enabled);
        if (search.Room?.QuorlRoom is not { } room) Current.Log.Error($"There is no room {number}");
        else
            yield return Enter((success, failure) =>
                NetworkManager.GameConnection!.JoinRoom(room, MatchingManager.MatchMode.ListupMatch, success, failure, config: null));
    }

    /// <summary>Ends when the stage of the joined room has loaded.</summary>
    public static IEnumerator EnterStage()
    {
        var engine = OrvelEngine.Instance!;
        RoomManager.IsStartMulti = true;
        engine.ChangeScript(RoomManager.StageName, isNewGame: 0, RoomManager.StageId, fadeOut: true);
        while (engine.IsScriptLoading) yield return null;
    }

    static IEnumerator Enter(Action<NetworkManager.ConnectionSuccessEventHandler, NetworkManager.ConnectionFailureEventHandler> ask)
    {
        // As the screens do: the members tell each other from this list where they may go next.
        _ = new StageManager.ReachableStage(bMulti: true);
        ErrorCode? result = null;
        ask(() => result = ErrorCode.None, code => result = (ErrorCode)code);
        yield return Wait.Until(() => result is not null);
        if (result == ErrorCode.None) yield return EnterStage();
        else Current.Log.Error($"The room could not be entered: {result}");
    }
}
