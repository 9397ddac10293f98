using Velmor.Game.Net;
using Velmor.Game.Sync;
using Velmor.Net.Client.Core;

namespace Velmor.Game.Hud;

// The calls of the pick. Each member sends them through its own object.
partial class BonusSynchronizer
{
    const int NoSlot = -1;

    static MultiScoreController? Turns => MultiScoreController.Instance;

    /// <summary>Asks the host, who answers itself at once.</summary>
    public void RequestGetterItem(int slot, int orderId) =>
        RpcToRoomOwner(RpcMethods[BonusSynchronizerRpc.RequestGetterItem], this.MyUID(), slot, orderId);

    public void ForcedItemGet(int slot, int orderId) => SendOutcome(slot, this.MyUID(), orderId);

    public void NotificationNextOrderId(int orderId)
    {
        // The host hears its own call at once, and may go on from there: the others must have theirs by then.
        var own = this.MyUID();
        foreach (var seat in Seats.All)
            if (seat?.quorlId is { } member && !member.Equals(own)) Rpc(member, RpcMethods[BonusSynchronizerRpc.SendNextOrder], orderId);
        if (own is not null) Rpc(own, RpcMethods[BonusSynchronizerRpc.SendNextOrder], orderId);
    }

    public void NotificationOpenArtifactWindow() => RpcToAll(RpcMethods[BonusSynchronizerRpc.SendOpenArtifactWindow], this.MyUID());

    static bool IsSlot(int slot) => slot is >= NoSlot and < RewardList.Slots;

    // The others first: on the host the outcome leads to the next turn, which must not overtake it.
    void SendOutcome(int slot, UID? picker, int orderId)
    {
        if (this.MyUID() is not { } own) return;
        RpcToOtherMembers(RpcMethods[BonusSynchronizerRpc.ResponseGetterItem], slot, picker, orderId);
        Rpc(own, RpcMethods[BonusSynchronizerRpc.ResponseGetterItem], slot, picker, orderId);
    }

    [QuorlRpc]
    void OnRequestGetterItem(UID picker, int slot, int orderId, QuorlRpcContext caller)
    {
        if (!IsOwner || !caller.Is(picker) || Turns is not { } turns) return;
        var isGranted = IsSlot(slot) && turns.HasHadTurn(Seats.Of(picker), orderId) && turns.RequestGetterItem(slot, orderId);
        SendOutcome(isGranted ? slot : NoSlot, picker, orderId);
    }

    [QuorlRpc]
    void OnResponseGetterItem(int slot, UID picker, int orderId, QuorlRpcContext caller)
    {
        if (!IsSlot(slot) || Turns is not { } turns) return;
        var isForced = caller.Is(picker) && slot != NoSlot && turns.HasHadTurn(Seats.Of(picker), orderId);
        if (isForced || caller.IsHost()) turns.OnGetterItem(slot, slot != NoSlot, Equals(picker, this.MyUID()), orderId);
    }

    [QuorlRpc]
    void OnNextOrderId(int orderId, QuorlRpcContext caller)
    {
        if (caller.IsHost()) Turns?.SetNextOrderId(orderId);
    }

    [QuorlRpc]
    void OnOpenArtifactWindow(UID sender, QuorlRpcContext caller)
    {
        if (caller.IsHost()) Turns?.SetOpenArtifactWindows();
    }
}
