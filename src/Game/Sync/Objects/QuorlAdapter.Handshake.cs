/*
 * Brings a link and its mirror together through the steps in initStatus, which OnFrame advances by
 * CheckParameters, CheckTargetCreation and CheckAttachment until all three hold in one frame. The
 * owner announces its object's id to the other members. A copy asks for the owner's steps, then
 * for the id if these show it was announced, and FindMirror searches for that object or requests
 * its creation. When the owner's mirror goes, CheckTargetRemoval reopens the attachment. Handlers
 * compare the caller with the present owner, because ownership can change while a question is
 * open.
 */
using System.Collections.Frozen;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Net.Client.Core;
using static Velmor.Game.Foundation.InitStatus;
using static Velmor.Game.Sync.QuorlBehaviourExtensions;
using Kind = Velmor.Game.Sync.QuorlAdapter.QuorlAdapterRpc;

namespace Velmor.Game.Sync;

// How a copy finds its mirror. The owner announces the id when it has one; a copy that comes later asks whether it has, and for it.
partial class QuorlAdapter
{
    const long NoId = -1;

    static readonly FrozenDictionary<Kind, string> RpcMethods = RegisterRpcMethods<Kind>();

    readonly InitStatus initStatus = new();
    bool initFinished;

    /// <summary>Whom this copy has asked last.</summary>
    UID? askedOwner;

    OpenQuestion question;

    public enum QuorlAdapterRpc
    {
        [HandledBy(nameof(OnRequestInitParams))] RequestInitParams,
        [HandledBy(nameof(OnReceiveInitParams))] SendInitParams,
        [HandledBy(nameof(OnRequestAttachObject))] RequestAttachObject,
        [HandledBy(nameof(OnAttachObject))] SendAttachObject,
        [HandledBy(nameof(OnDestroyTarget))] SendDestroyTarget,
        [HandledBy(nameof(OnSimpleMessage))] SendSimpleMessage,
    }

    /// <summary>A member's answer counts only from its seat, and a newcomer may get the link before it hears who sits where.</summary>
    bool IsOwnerKnown => adapterType != AdapterType.Player || Seats.Of(this.OwnerUID()) >= 0;

    public static string GetRpcMethod(Kind kind) => RpcMethods[kind];

    public void SendSimpleMessage(int a, int b, int c, bool isEcho)
    {
        if (isEcho) RpcToAll(GetRpcMethod(Kind.SendSimpleMessage), a, b, c);
        else RpcToOtherMembers(GetRpcMethod(Kind.SendSimpleMessage), a, b, c);
    }

    public void SendTargetDestroy(ObjUID target) => RpcToOtherMembers(GetRpcMethod(Kind.SendDestroyTarget), target);

    bool CheckParameters()
    {
        if (IsAskedInVain()) StartOver();
        if (initStatus.Get(Step.Parameters) == Progress.None)
        {
            // The owner has nobody to ask. A copy that is not ready, or does not know the owner's
            // seat yet, leaves the step at None and tries again in the next frame.
            if (IsLocal()) initStatus.Success(Step.Parameters);
            else if (IsReady && IsOwnerKnown) Ask(Kind.RequestInitParams, Step.Parameters);
        }
        return initStatus.Get(Step.Parameters) == Progress.Success;
    }

    /// <summary>
    /// There is no answer, or the object has passed to another member before the former one has answered. A member's copy also asks
    /// again while it has no body: the core forgets a seat that is silent for long, as that of a guest who loads slowly.
    /// </summary>
    bool IsAskedInVain()
    {
        if (IsLocal() || askedOwner is null) return false;
        var isOpen = initStatus.Get(Step.Parameters) == Progress.Request || initStatus.Get(Step.AttachRequest) == Progress.Request;
        // A question to a former owner is given up without waiting, since the handlers would drop
        // its answer as not coming from the present one.
        if (isOpen && !Equals(askedOwner, this.OwnerUID())) return true;
        return (isOpen || adapterType == AdapterType.Player && !IsAttached) && question.IsDue(World.Clock.RealTime);
    }

    /// <summary>
    /// Both questions go together, because the answer to the first decides whether the second is
    /// put. TargetCreation is left to OnAttachObject, which resets it when an id arrives.
    /// </summary>
    void StartOver()
    {
        foreach (var step in (ReadOnlySpan<int>)[Step.Parameters, Step.AttachRequest])
        {
            initStatus.Failed(step);
            initStatus.Reset(step);
        }
    }

    bool CheckTargetCreation()
    {
        // The state is read before the attempt, so the frame in which OnTargetCreate succeeds
        // still returns false and the next returns true. While it fails, Request stands and the
        // next frame tries again.
        var state = initStatus.Get(Step.TargetCreation);
        if (state == Progress.Request && quorlAdapter.OnTargetCreate(this)) initStatus.Success(Step.TargetCreation);
        return state == Progress.Success;
    }

    bool CheckAttachment()
    {
        if (IsUseless())
        {
            Owner.Destroy();
            return false;
        }
        // At None no mirror or id has come, so there is nothing to retry. At Request a copy
        // searches again and an owner announces again; their success shows in the result on the
        // next call.
        var state = initStatus.Get(Step.Attach);
        if (state != Progress.Request) return state == Progress.Success && IsAttached;
        if (!IsLocal()) FindMirror();
        else if (Adapter is { UniqueObjId: not NoId } mirror && IsReady) Announce(mirror);
        return false;
    }

    /// <summary>
    /// A host's link without a mirror is of no use when it has no id, or when the object with that
    /// id already has a link. A member's link is spared, as it waits for the next body.
    /// </summary>
    bool IsUseless() => !IsAttached && adapterType != AdapterType.Player && IsLocal()
        && (OrvelUID.uniqueId == NoId || ObjectAdapter.FindAdapter(OrvelUID) is { Network: not null });

    void CheckTargetRemoval()
    {
        if (!IsLocal() || OrvelUID.orvelNo == 0) return;
        if (initStatus.Get(Step.TargetRemoval) != Progress.None || initStatus.Get(Step.Attach) != Progress.Success) return;
        if (quorlAdapter.OnTargetDestroy(this)) initStatus.Success(Step.TargetRemoval);
        initStatus.Reset(Step.Attach);
        initFinished = false;
    }

    /// <summary>
    /// While the room, the id or the object number is missing, Request makes CheckAttachment come
    /// back here. Otherwise OrvelUID is filled before it is sent, and later answers
    /// OnRequestAttachObject. TargetCreation is closed too: the owner's object exists, and an open
    /// step would hold up initFinished.
    /// </summary>
    void Announce(ObjectAdapter mirror)
    {
        if (!IsReady || mirror.UniqueObjId == NoId || mirror.orvelObjNo == 0)
        {
            initStatus.Request(Step.Attach);
            initFinished = false;
            return;
        }
        OrvelUID.Update(mirror);
        RpcToOtherMembers(GetRpcMethod(Kind.SendAttachObject), OrvelUID);
        FinishAttaching(mirror);
        initStatus.Success(Step.TargetCreation);
    }

    /// <summary>
    /// A failed search leaves Attach at Request, so CheckAttachment repeats it; IsTargetCreatable
    /// decides whether creation is requested again as well.
    /// </summary>
    void FindMirror()
    {
        if (ObjectAdapter.FindAdapter(OrvelUID) is { } mirror)
        {
            Attach(mirror);
            FinishAttaching(mirror);
            return;
        }
        if (!IsLocal() && quorlAdapter.IsTargetCreatable(initStatus.Get(Step.TargetCreation))) initStatus.Request(Step.TargetCreation);
        initStatus.Request(Step.Attach);
    }

    void FinishAttaching(ObjectAdapter mirror)
    {
        mirror.NetworkInstanceId = quorlReplicator!.networkInstanceId;
        initStatus.Success(Step.Attach);
    }

    void Ask(Kind kind, int step)
    {
        initStatus.Request(step);
        askedOwner = this.OwnerUID();
        question = new(World.Clock.RealTime);
        Rpc(GetRpcMethod(kind), this.SetMessageBuffer(this.MyUID()));
    }

    [QuorlRpc]
    void OnRequestInitParams(UID? requester, QuorlRpcContext caller)
    {
        if (caller.Is(requester)) Rpc(requester, GetRpcMethod(Kind.SendInitParams), initStatus.Property);
    }

    [QuorlRpc]
    void OnReceiveInitParams(long ownersSteps, QuorlRpcContext caller)
    {
        if (!caller.Is(this.OwnerUID())) return;
        // Success at Attach means the announcement has gone out, perhaps before this copy was
        // there, so the id must be asked for. Otherwise the copy waits for the announcement.
        var hasAnnounced = new InitStatus(ownersSteps).Get(Step.Attach) == Progress.Success;
        if (hasAnnounced && initStatus.Get(Step.AttachRequest) == Progress.None) Ask(Kind.RequestAttachObject, Step.AttachRequest);
        initStatus.Success(Step.Parameters);
    }

    [QuorlRpc]
    void OnRequestAttachObject(UID? requester, QuorlRpcContext caller)
    {
        if (caller.Is(requester)) Rpc(requester, GetRpcMethod(Kind.SendAttachObject), OrvelUID);
    }

    [QuorlRpc]
    void OnAttachObject(ObjUID? id, QuorlRpcContext caller)
    {
        if (id is null || !caller.Is(this.OwnerUID()) || !caller.Drives(id)) return;
        // The id comes as an answer or as an unasked announcement, and may name a new body. So
        // creation is reopened and initFinished withdrawn, or OnFrame would no longer run the
        // checks.
        OrvelUID.Update(id);
        initStatus.Success(Step.AttachRequest);
        initStatus.Reset(Step.TargetCreation);
        initFinished = false;
        FindMirror();
    }

    [QuorlRpc]
    void OnDestroyTarget(ObjUID? id, QuorlRpcContext caller) => caller.DrivenMirror(id)?.Owner.Destroy();

    [QuorlRpc]
    void OnSimpleMessage(int a, int b, int c, QuorlRpcContext caller) => quorlAdapter.OnSimpleMessage(this, a, b, c, caller.IsHost());

    /// <summary>The places in <see cref="initStatus"/>, which travels.</summary>
    static class Step
    {
        /// <summary>
        /// A copy reads the owner's steps by these places, so all clients must agree on them; a
        /// moved place would make it read the wrong step.
        /// </summary>
        public const int Parameters = 0;
        public const int AttachRequest = 1;
        public const int TargetCreation = 2;
        public const int Attach = 3;
        public const int TargetRemoval = 4;
    }
}
