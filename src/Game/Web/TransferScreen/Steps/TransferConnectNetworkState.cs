/*
 * Puts up the connecting display and asks for a connection, whose success leads to the version
 * check and whose failure closes the transfer screen.
 */
using Velmor.Game.Ui;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>Waits for the network.</summary>
public sealed class TransferConnectNetworkState : TransferState
{
    public override Step Step => Step.CONNECT_NETWORK;

    public override void OnStateEnter()
    {
        ConnectingDisplay.Display(isDialog: true);
        Connect(OnSuccessFirstConnection, OnFailureFirstConnection);
    }

    void OnSuccessFirstConnection() => GoTo(Step.VERSION_CHECK);

    void OnFailureFirstConnection() => ctr.CloseTransfer();
}
