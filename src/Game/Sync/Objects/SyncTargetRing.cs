/*
 * Keeps a member's aiming ring in step across the room. The own client names its member through
 * SetUniqueId, and the id reaches the copies by serialization. Attach then ties the ring to that
 * member's object, and OnFrame has each copy report its position to its core through Report. A
 * copy asks once for the starting position, and a cancel or the ring's end is reported as Gone.
 */
using System.Collections.Frozen;
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Net.Client.Core;
using static Velmor.Game.Sync.QuorlBehaviourExtensions;
using Kind = Velmor.Game.Sync.SyncTargetRing.SyncTargetRingRpc;

namespace Velmor.Game.Sync;

/// <summary>The ring with which a member aims, as all in the room see it. Its copies tell their cores where it stands.</summary>
public sealed class SyncTargetRing : QuorlBehaviour
{
    /// <summary>
    /// Writer and reader must use the same key, or the copies get no id.
    /// </summary>
    const int SYNC_FIELD_UNIQUE_ID = -174193282;
    const long Unknown = -1;
    const int Gone = 0;
    const int Shown = 1;
    const int FromRing = 1;

    /// <summary>The core finds the ground below a ring that is put somewhere.</summary>
    const float Lift = 5;

    static readonly FrozenDictionary<Kind, string> RpcMethods = RegisterRpcMethods<Kind>();

    long uniqueId = Unknown;
    bool initialized;
    /// <summary>
    /// Set by SetUniqueId alone, so it marks the ring of the own member; Report does nothing there,
    /// and the copies do not answer position requests.
    /// </summary>
    bool isLocalCache;

    public enum SyncTargetRingRpc
    {
        [HandledBy(nameof(OnRequestInitializePosition))] RequestPosition,
        [HandledBy(nameof(OnInitializePosition))] SendPosition,
        [HandledBy(nameof(OnCancel))] SendCancel,
    }

    ObjectAdapter? owner { get => field.OrNull(); set; }

    QuorlMovementSynchronizer? Movement => Get<QuorlMovementSynchronizer>();

    public static string GetRpcMethod(Kind kind) => RpcMethods[kind];

    /// <summary>Makes it the ring of the own member.</summary>
    public void SetUniqueId(long uniqueId)
    {
        isLocalCache = true;
        this.uniqueId = uniqueId;
        Attach();
    }

    public void NotificationCancel()
    {
        if (isLocalCache) RpcToOtherMembers(GetRpcMethod(Kind.SendCancel), Gone);
    }

    /// <summary>Puts the ring where its spell was loosed, and leaves it there.</summary>
    public void UnSyncPositions(float x, float z)
    {
        // With a ring at height 2, the new height is 7. The movement is reset to this place before
        // it is disabled, so it holds no older position.
        Transform.Position = new(x, Transform.Position.Y + Lift, z);
        Movement?.Reset(Transform.Position, Vector3.Zero, Transform.Rotation);
        Report(Shown);
        Movement?.Enabled = false;
        Enabled = false;
    }

    public override void OnQuorlSerialize(QuorlSerializationProperties properties) => properties.Set(SYNC_FIELD_UNIQUE_ID, uniqueId);

    public override void OnQuorlDeserialize(QuorlSerializationProperties properties)
    {
        // Nobody aims for another.
        if (!properties.Get(SYNC_FIELD_UNIQUE_ID, out long id) || id != Seats.Of(this.OwnerUID())) return;
        // The id is the owner's seat, as tested above; OnFrame stays idle until it is known.
        uniqueId = id;
        Attach();
    }

    protected override void OnCreated()
    {
        // A template can name only one behaviour of an object.
        quorlReplicator?.quorlBehaviours = [.. Owner.Components.OfType<QuorlBehaviour>()];
        quorlReplicator?.Enabled = !RoomManager.IsSingleMode;
    }

    protected override void OnFrame()
    {
        if (uniqueId == Unknown) return;
        // The ring can arrive before its member's object, so the search is repeated in each frame
        // until it succeeds.
        if (owner is null) Attach();
        else Report(Shown);
        // Waits for the link to the room, then asks a single time; later positions come with the
        // movement.
        if (isLocalCache || initialized || !this.IsReady()) return;
        RpcToOtherMembers(GetRpcMethod(Kind.RequestPosition), this.SetMessageBuffer(this.MyUID()));
        initialized = true;
    }

    protected override void OnDestroyed()
    {
        // The member's next ring may be here before this one has ended.
        if (owner?.player is not { } player || (player.TargetRing is { } ring && ring != this)) return;
        // Reached if the player has no ring or still has this one. Report comes last but reads the
        // ring's own owner, which clearing the player's field leaves in place.
        player.TargetRing = null;
        Report(Gone);
    }

    void Attach()
    {
        if (uniqueId == Unknown) return;
        owner = NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_PARTYOBJ, uniqueId);
        owner?.player?.TargetRing = this;
    }

    void Report(int status)
    {
        if (isLocalCache || owner is not { } member) return;
        var position = Transform.Position;
        // Corrects a copy of the vector, so the ring itself stays where it is.
        position.CorrectPositionForOrvel();
        UpdateTargetRingMessage.Send(member.orvelObjNo, status, FromRing, position);
    }

    [QuorlRpc]
    void OnRequestInitializePosition(UID? requester, QuorlRpcContext caller)
    {
        // Answers from the aiming client alone, and to the caller alone, since copies may lag
        // behind.
        if (isLocalCache && caller.Is(requester)) Rpc(requester, GetRpcMethod(Kind.SendPosition), Transform.Position, Transform.Rotation);
    }

    [QuorlRpc]
    void OnInitializePosition(Vector3 position, Quaternion rotation, QuorlRpcContext caller)
    {
        // A place from anyone but the owner, or one that fails the check, leaves the ring as it
        // stands.
        if (caller.Is(this.OwnerUID()) && Places.IsSound(position, rotation)) Movement?.Reset(position, Vector3.Zero, rotation);
    }

    [QuorlRpc]
    void OnCancel(int status, QuorlRpcContext caller)
    {
        // On a copy the status, Gone from NotificationCancel, is passed to the core together with
        // the ring's present position.
        if (caller.Is(this.OwnerUID())) Report(status);
    }
}
