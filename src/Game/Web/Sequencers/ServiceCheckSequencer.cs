using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Tries a closed service again: one sign-in without retries, and after it a new connection to the master server.</summary>
public sealed class ServiceCheckSequencer : Component
{
    ApplicationLoginSequencer? loginSeq;
    Action<ErrorCode>? onFinished;

    /// <summary>It is called once.</summary>
    public void AddEvent(Action<ErrorCode> callback) => onFinished += callback;

    public void SetLoginSequence(ApplicationLoginSequencer sequence)
    {
        loginSeq = sequence;
        sequence.RetryLimit = 0;
        sequence.Relogin = false;
        Enabled = true;
    }

    protected override void OnFrame()
    {
        if (loginSeq is not { IsDown: true }) return;
        Enabled = false;
        var code = loginSeq.IsSuccess ? ErrorCode.None : loginSeq.ErrorCode;
        if (loginSeq.IsSuccess)
        {
            NetworkManager.GameConnection?.Logout();
            NetworkManager.Sequencer?.Connect();
        }
        Callback.Take(ref onFinished).Tell(World.Log, callback => callback(code));
    }
}
