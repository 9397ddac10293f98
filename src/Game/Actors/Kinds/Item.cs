using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

/// <summary>A thing that lies in the field or is carried. The core moves it; this keeps who has it, and who may have it.</summary>
public sealed partial class Item : Actor
{
    /// <summary>Real seconds for which the host keeps the item for the member that has asked for it.</summary>
    const double ReservationTime = 3;

    /// <summary>Real seconds after which the host's word on the end of a carrying must have come.</summary>
    const double AnnouncementTime = 1;

    ObjectAdapter? attachParent;
    double reservedTime;
    double letGoAt;

    public CarryItemType CarryId { get; set; }

    /// <summary>Its row in the core's item table.</summary>
    public int ItemId { get; set; }

    /// <summary>Its number among the things of its kind, the same for all members of a room.</summary>
    public int UniqueId { get; set; }

    public bool IsAttached { get; set; }

    public ObjectAdapter? AttachParent => IsAttached ? attachParent.OrNull() : null;

    /// <summary>It is to follow the room again as soon as it is free.</summary>
    public bool MovementSyncEnable { get; set; } = true;

    /// <summary>The host has yet to announce the end of this carrying.</summary>
    public bool once { get; set; }

    /// <summary>Only kept: the core's matrix places what is carried.</summary>
    public Vector3 charaOffset { get; private set; }

    public bool IsReserved
    {
        get;
        set
        {
            field = value;
            reservedTime = value ? World.Clock.RealTime : 0;
        }
    }

    /// <summary>The heading in radians: 0 along z, a quarter turn along x.</summary>
    public static float GetRotationY(Transform transform) => MathF.Atan2(transform.Forward.X, transform.Forward.Z);

    public void SetAttachOffset(in Vector3 offset) => charaOffset = offset;

    public void Attach(ObjectAdapter parent, string boneName, ref AttachParam param)
    {
        attachParent = parent;
        parent.Owner.AddOnDestroyCallback(OnDestroyParent);
        parent.CarryObjId = new ObjUID(ObjAdapter);
        IsReserved = false;
        IsAttached = true;
        once = true;
        CarryId = (CarryItemType)param.carryId;
        ItemId = param.itemId;
        if (ObjAdapter.Network is not { } link) return;
        if (link.MovementSync.IsNetworkSynchronized) link.MovementSync.IsNetworkSynchronized = false;
        MovementSyncEnable = false;
    }

    public Transform Detach()
    {
        if (attachParent.OrNull() is { } carrier)
        {
            Simulator?.NotifyAttachStatus(MoveSimulator.AttachStatus.Detach, carrier.Transform, Transform);
            carrier.CarryObjId = null;
        }
        IsAttached = false;
        IsReserved = false;
        letGoAt = World.Clock.RealTime;
        attachParent = null;
        SetCharacterControlState(true);
        return Transform;
    }

    /// <summary>Also tells the core where the item was let go.</summary>
    public void Detach(ObjectAdapter? parent, ref DetachParam param)
    {
        var place = Detach();
        param.position = place.Position;
        param.rotation = new Vector3(0, GetRotationY(place), 0);
    }

    public override void ResetSyncTranslation(Vector3 position, Vector3 velocity, Quaternion rotation) =>
        ObjAdapter.Network?.MovementSync.ResetPosition(position, velocity, rotation);

    public override void SetCharacterControlState(bool controllerEnable)
    {
        if (!IsAttached || !controllerEnable) base.SetCharacterControlState(controllerEnable);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsAttached && ObjAdapter is { orvelObjNo: >= 1, orvelStat: not (int)ItemStat.Flying, Network: { } link }) RejoinRoom(link);
        if (IsReserved && World.Clock.RealTime - reservedTime > ReservationTime) IsReserved = false;
    }

    protected override void OnDestroyed()
    {
        if (attachParent.OrNull() is { } carrier)
        {
            LetGo(carrier);
            carrier.CarryObjId = null;
        }
        attachParent = null;
        base.OnDestroyed();
    }

    static bool IsMember(short orvelNo) => orvelNo >> 8 == (int)OrvelObjectType.PUBLIC_PARTYOBJ;

    static void LetGo(ObjectAdapter carrier) => SendCarry(carrier.orvelObjNo, target: 0, near: 0, CarryMode.PutDown, atOnce: true);

    void RejoinRoom(INetworkAdapterInterface link)
    {
        if (once && RoomManager.IsHost)
        {
            link.Message.SendItemThrowActionMessage(ObjAdapter.objUid);
            once = false;
        }
        // After a silence a whole carrying is played at once, behind the host's word that it has ended.
        if (!MovementSyncEnable && !link.MovementSync.IsNetworkSynchronized && World.Clock.RealTime - letGoAt > AnnouncementTime)
            MovementSyncEnable = CharacterMessages.RequestInitializeTransform(ObjAdapter);
        if (!MovementSyncEnable) return;
        if (!link.MovementSync.IsNetworkSynchronized) link.MovementSync.IsNetworkSynchronized = true;
        link.MovementSync.InterpolateGaps = true;
        MovementSyncEnable = false;
    }

    void OnDestroyParent(SceneObject node)
    {
        if (attachParent is { } carrier && carrier.Owner == node && IsMember(carrier.orvelObjNo)) LetGo(carrier);
    }
}
