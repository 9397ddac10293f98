using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.Debug;

/// <summary>In a room: the milliseconds to the server and back, and to the host and back.</summary>
public sealed class DebugPing : Component
{
    const string dispFormat = "PING({0,4}/{1,4})";

    Label dispText => field ??= Get<Label>()!;

    static ref bool isUpdate => ref Run.Current.Get<Shared>().IsDue;

    /// <summary>Listens to the room's clock, at whose pace the numbers change.</summary>
    public static bool UpdateDisplay(float currentTime) => isUpdate = true;

    protected override void OnStarted() => dispText.Text = "";

    protected override void OnFrame()
    {
        if (isUpdate)
            dispText.Text = string.Format(
                dispFormat, GameConnectionManager.Instance?.GetInGameConnection()?.RTT ?? 0, SyncTimeManager.Ping);
        // Outside a room the last numbers would stand there for ever.
        else if (RoomManager.IsSingleMode) dispText.Text = "";
        isUpdate = false;
    }

    sealed class Shared
    {
        internal bool IsDue;
    }
}
