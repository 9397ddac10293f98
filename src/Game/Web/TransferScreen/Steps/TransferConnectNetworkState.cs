using System.Collections;
using Velmor.Game.Ui;
using static Velmor.Game.Web.TransferStateRunner;

namespace Velmor.Game.Web;

/// <summary>Waits for the network, and for the program to find the services.</summary>
public sealed class TransferConnectNetworkState : TransferState
{
    public override Step Step => Step.CONNECT_NETWORK;

    public override void OnStateEnter()
    {
        ConnectingDisplay.Display(isDialog: true);
        Connect(OnSuccessFirstConnection, OnFailureFirstConnection);
    }

    void OnSuccessFirstConnection() => StartRoutine(AwaitServices());

    void OnFailureFirstConnection() => ctr.CloseTransfer();

    IEnumerator AwaitServices()
    {
        var services = World.Get<ServiceSearch>();
        services.Repeat();
        while (!services.IsDone) yield return null;
        GoTo(Step.VERSION_CHECK);
    }
}
