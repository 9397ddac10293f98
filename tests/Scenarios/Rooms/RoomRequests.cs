using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Web;

namespace Velmor.Scenarios.Rooms;

/// <summary>Asks a game of a party for one operation on its connection, and notes all that it answers.</summary>
static class RoomRequests
{
    public delegate bool Operation(
        IGameConnectionManager connection,
        NetworkManager.ConnectionSuccessEventHandler success,
        NetworkManager.ConnectionFailureEventHandler failure);

    public static List<ErrorCode> Begin(this GameRun game, Operation operation)
    {
        List<ErrorCode> heard = [];
        game.Do(_ => operation(NetworkManager.GameConnection!, () => heard.Add(ErrorCode.None), code => heard.Add((ErrorCode)code)));
        return heard;
    }

    public static ErrorCode Await(this Party party, List<ErrorCode> heard)
    {
        party.Until(() => heard.Count > 0);
        party.Step(3);
        return Assert.Single(heard);
    }

    public static RoomInfoAdapter? Find(this Party party, int player, long number)
    {
        var search = party[player].Ask(() => NetworkManager.Sequencer!.SearchRoomId(number));
        party.Until(() => !search.Enabled);
        return search.Room;
    }

    public static Operation Create(int stage = Party.River) =>
        (connection, success, failure) => connection.CreateRoom(new() { StageId = stage }, success, failure, null);

    public static Operation Join(RoomInfoAdapter room) => (connection, success, failure) =>
        connection.JoinRoom(room.QuorlRoom, MatchingManager.MatchMode.ListupMatch, success, failure, null);

    public static string UserId(this GameRun game) => game.Ask(() => NetworkManager.UserId!);

    public static T Read<T>(this GameRun game, Func<IRoomParse, T> read) => game.Ask(() => read(RoomManager.GetParser()));
}
