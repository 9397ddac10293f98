using System.Net;
using Velmor.Net.Client.Sessions;
using Velmor.Net.Transport;

namespace Velmor.Net.Tests.Client;

public class MasterSessionTests
{
    [Fact]
    public void A_server_that_hangs_up_is_tried_twice()
    {
        var accepted = 0;
        var server = new DefaultServerSocketChannel(new IPEndPoint(IPAddress.Loopback, 0), socket =>
        {
            accepted++;
            socket.Dispose();
        });
        var session = new MasterSession();
        var failures = 0;
        session.Connect("127.0.0.1", server.LocalAddress.Port, "TCP", () => Assert.Fail("connected"), _ => failures++, 5000);
        SpinWait.SpinUntil(
            () =>
            {
                session.Process();
                return failures > 0;
            },
            TimeSpan.FromSeconds(10));
        Assert.Equal((1, 2), (failures, accepted));
        server.Close();
    }
}
