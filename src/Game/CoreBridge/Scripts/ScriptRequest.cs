using Velmor.Game.Web;

namespace Velmor.Game.CoreBridge;

/// <summary>The wish for another script.</summary>
/// <param name="Name">Without extension.</param>
/// <param name="WaitsForInitialized">The running script is to finish its opening first.</param>
/// <param name="OnExecute">Runs once the request has had its turn; the script is not loaded yet.</param>
sealed record ScriptRequest(string Name, int IsNewGame, int StageId, bool FadeOut, bool WaitsForInitialized, Action? OnExecute)
{
    /// <summary>The player was in a room when he asked, whatever has become of its link since.</summary>
    public bool IsFromRoom { get; } = NetworkManager.GameConnection is { IsRoomConnected: true };
}
