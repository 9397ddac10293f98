/*
 * Runs room sessions against small servers on this machine and checks what is heard of a
 * connection, and when it counts as lost. The tests call Process again and again, since that is
 * where a session hears what has arrived. One test connects anew from inside a connect callback;
 * the other moves a manual clock through a long silence.
 */
using Velmor.Net.Client.Login;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Client.Sessions;
using Velmor.Net.Messages;

namespace Velmor.Net.Tests.Client;

public class RoomSessionTests
{
    [Fact]
    public void The_last_words_of_a_server_do_not_reach_into_the_next_connection()
    {
        using var server = new TalkativeServer();
        var session = new RoomSession();
        var isConnected = false;
        // The callback runs on the login response, while the room notification behind it is
        // already waiting. Connecting again at that moment must discard it; otherwise session.room
        // would be set.
        session.Connect("127.0.0.1", server.Port, "TCP", () =>
        {
            isConnected = true;
            session.Connect("localhost", server.Port, "TCP", null, null, 5000);
        }, null, 5000);
        for (var i = 0; i < 500 && !isConnected; i++)
        {
            // Long enough for both messages to arrive before the first is heard.
            Thread.Sleep(20);
            session.Process();
        }
        Assert.True(isConnected);
        Assert.Null(session.room);
        session.Disconnect();
    }

    [Fact]
    public void A_connection_without_a_word_counts_as_broken_unless_this_machine_has_slept()
    {
        using var server = new SilentServer();
        var time = new ManualTime();
        var session = new RoomSession(time);
        var isConnected = false;
        var isClosed = false;
        session.Closed += _ => isClosed = true;
        session.Connect("127.0.0.1", server.Port, "TCP", () => isConnected = true, null, 5000);
        Process(until: () => isConnected);

        // A minute passes between two calls of Process, which looks like a sleeping machine and
        // must not count as silence.
        time.Advance(60_000);
        session.Process();
        // Steps of one second keep the calls close together, so this silence counts: 16 seconds
        // are borne, and 19 are too many.
        for (var second = 0; second < 16; second++) Pass(1000);
        Assert.True(session.IsConnected);
        for (var second = 0; second < 3; second++) Pass(1000);
        Process(until: () => isClosed);

        void Pass(int milliseconds)
        {
            time.Advance(milliseconds);
            session.Process();
        }

        void Process(Func<bool> until)
        {
            // Waits in real time, up to 30 seconds, while the manual clock stands still.
            Assert.True(SpinWait.SpinUntil(
                () =>
                {
                    session.Process();
                    return until();
                },
                TimeSpan.FromSeconds(30)));
        }
    }

    /// <summary>Lets everybody in, and says nothing more.</summary>
    sealed class SilentServer : FakeServer
    {
        public override void OnMessage(IMessageChannel channel, object message, int byteSize)
        {
            // Any other message gets no answer, so the silence after the login is complete.
            if (message is LoginMessage login) channel.Send(new LoginResponse { requestId = login.requestId });
        }
    }

    /// <summary>Lets everybody in, and speaks of a room right after.</summary>
    sealed class TalkativeServer : FakeServer
    {
        public override void OnMessage(IMessageChannel channel, object message, int byteSize)
        {
            // The order matters: the login response sets off the callback while the notification
            // is still unheard. The cast demands that a client's first message is a login.
            channel.Send(new LoginResponse { requestId = ((LoginMessage)message).requestId });
            channel.Send(new RoomSetNotification<CustomizableMatchRoom> { room = new CustomizableMatchRoom() });
        }
    }
}
