using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Tells the step of the transfer screen, and the code while the screen shows one.</summary>
sealed class TransferStateSource : IStateSource
{
    public void Tell(JsonObject state) => state["transfer"] = Current.World.FindFirst<TransferController>() is { } screen
        ? new JsonObject { ["step"] = $"{screen.Fsm.GetCurrentState()}", ["code"] = VyxData.Instance.UploadResponse?.Code }
        : null;
}
