/*
 * Keeps, for one fake client in a room, the shared objects that its core has made, and carries
 * their places between the devices. An object goes through Construct, then Load until its model is
 * there, then Sync, which supplies its body, and at last Release. Handles and numbers belong to
 * one device, so whatever crosses the room is matched by Id. SendPlaces tells the others where the
 * local objects are, and Sync puts the replicas there.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using static Velmor.Boundary.Core.OrvelObjectType;

namespace Velmor.Orvel.Tests;

/// <summary>What a client has of a core's object once its model is there.</summary>
sealed unsafe class Mirror(int handle, short number, long id, int category)
{
    public int Handle => handle;

    public short Number => number;

    /// <summary>
    /// The high byte of the number is the kind: 0x302 is of kind 3, and its low byte is 2.
    /// </summary>
    public OrvelObjectType Kind => (OrvelObjectType)(number >> 8);

    /// <summary>By this the other members find it, whichever number it has there.</summary>
    public (OrvelObjectType, long) Id => (Kind, id);

    /// <summary>
    /// The category packs two values: the item in the upper 16 bits, and in the lower 16 the sort
    /// that IsCarriedAbout tests.
    /// </summary>
    public int Item => category >>> 16;

    public bool IsCarriedAbout => Kind == PUBLIC_ITEMOBJ && (ushort)category is 10 or 12 or 13 or 14 or 18;

    public SharedParam* Body { get; set; }

    public bool IsAttached { get; set; }

    public bool IsReserved { get; set; }

    public int LoadFrames { get; set; } = 4;
}

/// <summary>The shared objects of a fake client. What arrives for an object that has no model yet is lost, as in the real one.</summary>
sealed unsafe class Mirrors(RoomLink link)
{
    /// <summary>
    /// The number of the member in seat 0. Seats count up from it, so seat 2 has 0x303.
    /// </summary>
    const int FirstMember = 0x301;

    readonly Dictionary<int, Mirror> coming = [], present = [];
    /// <summary>
    /// Kept by Id, since a place can arrive before the object has a mirror here.
    /// </summary>
    readonly Dictionary<(OrvelObjectType, long), (Vector3 Place, float Heading)> places = [];
    /// <summary>
    /// Numbers of members whose body has been requested, so that the steady stream of places asks
    /// only once.
    /// </summary>
    readonly HashSet<int> askedFor = [];

    public bool IsSynchronized { get; set; } = true;

    public IEnumerable<Mirror> All => present.Values;

    public Mirror? Own => Find((PUBLIC_PARTYOBJ, link.Seat));

    public Mirror? this[int handle] => present.GetValueOrDefault(handle);

    public Mirror? Find((OrvelObjectType, long)? id) => All.FirstOrDefault(mirror => mirror.Id == id);

    public IEnumerable<Mirror> Of(OrvelObjectType kind) => All.Where(mirror => mirror.Kind == kind && mirror.Body != null);

    /// <summary>
    /// Each member's body belongs to the client in that seat and everything else to the host, so
    /// one device speaks for an object.
    /// </summary>
    public bool IsLocal(Mirror mirror) => mirror.Kind == PUBLIC_PARTYOBJ ? mirror.Number == FirstMember + link.Seat : link.IsHost;

    /// <summary>
    /// The second half of the Id is the lower category half above the unique id: halves of 12 and 7
    /// give 12 &lt;&lt; 32 | 7. Own finds a member only if this equals the seat, so there the lower
    /// half must be 0.
    /// </summary>
    public void Construct(int handle, int number, int uniqueId, int category) =>
        coming[handle] = new Mirror(handle, (short)number, (long)(ushort)category << 32 | (uint)uniqueId, category);

    public bool Load(int handle)
    {
        // With LoadFrames at 4 the first three calls say no, and the fourth makes the object
        // visible to Find.
        if (--coming[handle].LoadFrames > 0) return false;
        present[handle] = coming[handle];
        return true;
    }

    public void Release(int handle)
    {
        if (!present.Remove(handle, out var mirror)) return;
        places.Remove(mirror.Id);
        askedFor.Remove(mirror.Number);
    }

    public void Sync(int handle, SharedParam* body)
    {
        if (this[handle] is not { } mirror) return;
        mirror.Body = body;
        // The place of a local object is never overwritten from outside, nor is that of an
        // attached one.
        if (IsLocal(mirror) || mirror.IsAttached || !IsSynchronized || !places.TryGetValue(mirror.Id, out var told)) return;
        (body->m_pos, body->m_dstrot.Y) = told;
    }

    public void SendPlaces()
    {
        foreach (var mirror in All.Where(
            m => m.Body != null && IsLocal(m) && (m.Kind is PUBLIC_PARTYOBJ or PUBLIC_MONOBJ || m.IsCarriedAbout)))
        {
            // Taken out now, because the others run the delegate later, when the body may have
            // moved or gone.
            var (id, number, told) = (mirror.Id, mirror.Number, (mirror.Body->m_pos, mirror.Body->m_rot.Y));
            link.ToOthers(other => other.Mirrors.TakePlace(id, number, told));
        }
    }

    public void MemberLeft(int seat)
    {
        // Done even if no body is here, so that the next member in this seat can be asked for
        // again.
        askedFor.Remove(FirstMember + seat);
        if (Find((PUBLIC_PARTYOBJ, seat)) is not { } member) return;
        link.Post(MessageType.NetConnect, 7, new NetConnectionRecord { m_objNo = member.Number });
        link.Post(MessageType.CarryAction, 1, new CarryActionRecord { m_no = member.Number, m_mode = 1, m_isFast = 1 });
    }

    // A member's replica that finds no body asks the core for one.
    void TakePlace((OrvelObjectType Kind, long) id, short number, (Vector3, float) told)
    {
        places[id] = told;
        // Add comes last, so a number is marked only when the request really follows. While the
        // own body is missing, nothing is asked and a later place tries again.
        if (id.Kind != PUBLIC_PARTYOBJ || Own == null || Find(id) != null || !askedFor.Add(number)) return;
        link.Introduce(number - FirstMember);
        link.Post(MessageType.InitializeAvatar, 0, new InitializeAvatarRecord { m_no = number, m_remote = 1 });
    }
}
