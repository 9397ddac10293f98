/*
 * Gives actor tests a single client that acts as if seated in a room. Sit provides the seat, Known
 * spawns an actor and enters it where the game looks up its objects, and Link ties such an object
 * to a network link. Messages that the fake core reads are turned into short strings in Handed, in
 * the order of the buffer.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Net;
using Velmor.Game.Sync;
using Velmor.Game.Tests.Actors;
using Velmor.Game.Tests.CoreBridge;

namespace Velmor.Game.Tests.Sync;

/// <summary>One client that takes itself for a member of a room. Its links reach nobody, and its core notes what it is handed.</summary>
public abstract unsafe class SharedActorTest : ActorTest
{
    int handles;

    protected SharedActorTest()
    {
        Driver.SetExecutable(true);
        Driver.isInitialized = true;
        Core.ReadMessages = (count, buffer) =>
        {
            for (var i = 0; i < count; i++)
            {
                // Records differ in length, so the step to the next one comes from the size in the
                // header. The result is written into the buffer itself, where the sender can read
                // it.
                var header = (RemoteMessageHeader*)buffer;
                Handed.Add(Describe(header));
                header->result = (byte)MessageResult.Success;
                buffer += header->size;
            }
        };
    }

    protected List<string> Handed { get; } = [];

    protected void Sit(int seat)
    {
        FakeRoom.Join(Controller, seat);
        StageManager.GetOrCreate();
    }

    /// <summary>An object that the core has made, known to the room by the low byte of its number.</summary>
    protected ObjectAdapter Known<T>(short number, string model) where T : Actor, new()
    {
        var actor = Spawn<T>(model);
        var mirror = actor.ObjAdapter;
        // An enemy gets 100 plus the low byte, a player the low byte less one, and anything else
        // the whole number. Thus 0x401 becomes 101 for an enemy and 0 for a player.
        mirror.SetUniqueId(mirror.enemy is null ? mirror.player is null ? number : (number & 0xFF) - 1 : 100 + (number & 0xFF));
        mirror.SetHandle(++handles);
        record.m_no = number;
        Passes(actor);
        actor.IsAvatarLoaded = true;
        // Entered twice, to be found by type and id as well as by handle.
        NativeObjDatabase.Instance.Add(mirror.GetObjType(), mirror.UniqueObjId, new SyncReference(mirror));
        NativeObjDatabase.Instance.Add(mirror.handle, mirror);
        mirror.Owner.Add<NetworkActorAdapter>().SetAdapter(mirror);
        return mirror;
    }

    protected QuorlAdapter Link(ObjectAdapter mirror, QuorlAdapter.AdapterType type)
    {
        var template = World.AddTemplate("Link");
        template.Add<QuorlMovementSynchronizer>();
        template.Add<NetworkMessenger>();
        // Set on the template, so that the copy has its type before ObjectRegister is called.
        template.Add<QuorlAdapter>().adapterType = type;
        template.Add<QuorlReplicator>();
        var link = World.Copy(template).Get<QuorlAdapter>()!;
        link.ObjectRegister(mirror);
        return link;
    }

    /// <summary>
    /// The when parts match whatever the record holds; they only read it as its own type into a
    /// local. Kinds not listed are noted by name alone.
    /// </summary>
    static string Describe(RemoteMessageHeader* header) => (MessageType)header->messageType switch
    {
        MessageType.CarryAction when *(CarryActionRecord*)header is var it => $"carry {it.m_no:X} {it.m_target:X} {it.m_mode}",
        MessageType.PickupAction when *(PickupActionRecord*)header is var it => $"pick {it.m_no:X} {it.m_target:X}",
        MessageType.UpdateTargetRing when *(UpdateTargetRingRecord*)header is var it =>
            FormattableString.Invariant($"ring {it.m_status} {it.m_type} {it.m_pos.X} {it.m_pos.Z}"),
        var other => $"{other}",
    };
}
