/*
 * Finds a room by number and hands it, or null, to OnFinished. SearchRoomId starts Search, which
 * asks the master server through AskMaster; Report then disables the component and takes the
 * callback, so that one set callback is called at most once. Setting OnFinished right after the
 * call to SearchRoomId is early enough, since Search first lets a frame pass.
 */
using System.Collections;
using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Web;
using Velmor.Net.Client.Search;
using static Velmor.Game.Session.RoomInfoAdapter;

namespace Velmor.Game.Session;

/// <summary>Looks one room up by its number, and reports once.</summary>
public sealed class RoomIdMatchingSequencer : Component
{
    const int Digits = 6;

    long roomId;
    Action<RoomInfoAdapter?>? onFinished;

    /// <summary>Hears the room, or null.</summary>
    public Action<RoomInfoAdapter?>? OnFinished
    {
        get => onFinished;
        set => onFinished = value;
    }

    public RoomInfoAdapter? Room { get; private set; }

    public bool IsSuccess => Room is not null;

    public bool IsFailed { get; private set; }

    public ErrorCode LastError { get; private set; } = ErrorCode.Unknown;

    /// <summary>False unless the text is six digits.</summary>
    public bool SearchRoomId(string roomCode)
    {
        roomId = 0;
        // No sign or space passes. "012345" searches for 12345, and "000000" is accepted, though
        // Search then reports without asking the server.
        return roomCode.Length == Digits && long.TryParse(roomCode, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            && SearchRoomId(number);
    }

    public bool SearchRoomId(long number)
    {
        roomId = number;
        // A search still running is dropped without a report; the callback waits for the new one.
        StopRoutines();
        StartRoutine(Search());
        return true;
    }

    /// <summary>Reports what there is.</summary>
    public void Cancel()
    {
        if (!Enabled) return;
        StopRoutines();
        Report();
    }

    /// <summary>
    /// A friend's room counts as an invitation only if his cached record names this very room.
    /// </summary>
    static Atribute Relation(RoomInfoAdapter room) => NetworkManager.Database?.Friend.FindFriend(room.UserId) switch
    {
        null => Atribute.Other,
        var friend when friend.room_id == room.RoomId => Atribute.Invite,
        _ => Atribute.Friend,
    };

    IEnumerator Search()
    {
        yield return null;
        // Rooms that have no number yet have 0.
        if (roomId != 0)
        {
            yield return MasterConnectSequencer.Await();
            if (MasterConnectSequencer.IsConnected) yield return AskMaster();
            else LastError = ErrorCode.RoomIdSearchTimeoutError;
        }
        IsFailed = Room is null;
        Report();
    }

    IEnumerator AskMaster()
    {
        var condition = ConditionBuilder.Builder().Field(RoomManager.RoomFields.SearchId.Key).EqualTo((double)roomId);
        var search = new RoomSearch(this, condition, limit: 1);
        yield return search;
        if (search.Views(Atribute.Other).FirstOrDefault() is not { } found) yield break;
        // The relation depends on the room's user, so the room is wrapped a second time once he is
        // known.
        Room = new(found.QuorlRoom!, Relation(found));
        LastError = ErrorCode.None;
    }

    void Report()
    {
        Enabled = false;
        OneShot.Take(ref onFinished)?.Invoke(Room);
    }
}
