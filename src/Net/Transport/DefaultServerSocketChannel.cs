using System.Net.Sockets;

namespace Velmor.Net.Transport;

/// <summary>Accepts TCP connections.</summary>
sealed class DefaultServerSocketChannel : AbstractServerSocketChannel
{
    public DefaultServerSocketChannel(ServerSocketChannelConfig config, IServerSocketChannelListener listener)
        : base(config, listener, SocketType.Stream, ProtocolType.Tcp)
    {
        listener.OnServerListen(this);
        _ = AcceptAsync();
    }

    async Task AcceptAsync()
    {
        while (IsOpen)
        {
            try
            {
                Start(await Socket.AcceptAsync().ConfigureAwait(false));
                await ListenerTurn().ConfigureAwait(false);
            }
            catch (Exception) when (!IsOpen)
            {
                return;
            }
            catch (Exception e)
            {
                // A client that gave up meanwhile, or no free file handle: the next one may do better.
                Report(e);
                await Task.Delay(10).ConfigureAwait(false);
            }
        }
    }

    // The listener may drop the connection. Until then it is one more open file, and the system allows only so many.
    Task ListenerTurn()
    {
        if (Config.Dispatch is null) return Task.CompletedTask;
        var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Config.Dispatch(turn.SetResult);
        return turn.Task;
    }

    void Start(Socket accepted)
    {
        // What a server passes on is small and urgent; the system would keep it until the last was acknowledged.
        accepted.NoDelay = true;
        var channel = new DefaultSocketChannel(accepted, Config.Limits, Config.Dispatch) { DeferSending = Config.Dispatch };
        channel.Introduce(Listener);
        channel.Start();
    }
}
