using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Rooms;

namespace Velmor.Orvel.World;

/// <summary>What a member carries in its arms: the crystal, a pot, a key, a stone.</summary>
sealed unsafe class Carrying(Core core, PartyMember member)
{
    /// <summary>How far ahead something is put down. The hand reaches farther, so that it can be lifted again after a step.</summary>
    public const float Ahead = 12;

    public const float Reach = 18;

    const float Height = 15, ThrowSpeed = 2.7f;
    const int LongestWait = 30, StanceBeat = 30;
    const float PartsOfHeading = 1000;

    /// <summary>An Oska's look that has the build of a Dovran.</summary>
    const int SmallerLook = 830;

    /// <summary>Where the arms of each tribe hold something.</summary>
    static readonly (float Ahead, float Up)[] Arms = [(6, 8), (4.8f, 4.6f), (7.1f, 10.6f), (7.5f, 8.6f)];

    int waitLeft;

    // Where it has last told that it stands, as it does once a second. The copies of a member lag behind it, after a silence of the
    // link by far, and turn later still. When its link dies they run on for a moment, through walls and doors.
    (Vector3 Place, float Heading) stance;

    public FieldItem? Burden { get; private set; }

    /// <summary>The member stands still until a room has answered, so that all cores see it done at one place.</summary>
    public bool AwaitsRoom => waitLeft > 0;

    public void AwaitRoom() => waitLeft = LongestWait;

    public void TellStance()
    {
        var place = PackedPlace.Pack(member.Position);
        var heading = (ushort)(short)(Flat.Wrap(member.Heading) * PartsOfHeading);
        var heightAndHeading = PackedPlace.Pack(new Vector3(member.Position.Y, 0, 0)) | heading;
        core.Remote.Wire.Tell(NewsKind.Stance, place, heightAndHeading);

        // Rounded here too, or a throw would end elsewhere for the others.
        HearStance(place, heightAndHeading);
    }

    public void HearStance(int packedPlace, int heightAndHeading)
    {
        if (Burden == null) return;
        var height = PackedPlace.Unpack(heightAndHeading, 0).X;
        stance = (PackedPlace.Unpack(packedPlace, height), (short)heightAndHeading / PartsOfHeading);
    }

    public void Step()
    {
        if (AwaitsRoom) waitLeft--;
        if (Burden is { IsPresent: false }) Forget();
        if (Burden == null) return;
        if (!member.IsRemote && !AwaitsRoom && core.Frame % StanceBeat == 0) TellStance();
        var (ahead, up) = Arms[member.Work->m_model_VAL == SmallerLook ? 0 : member.Work->m_family & 3];
        Burden.Position = member.Position + Flat.Step(member.Heading, ahead) + new Vector3(0, up, 0);
    }

    public void Forget()
    {
        Burden?.Carrier = null;
        Burden = null;
        member.Work->m_carryId = member.Work->m_carryItem = 0;
    }

    public void Lift(FieldItem thing)
    {
        if (Burden != null || thing.Carrier != null || !thing.IsPresent) return;
        fixed (byte* bone = "carry"u8)
        {
            var attach = new AttachParam
            {
                name = (nint)bone, parent = member.Handle, itemId = thing.Item, carryId = (int)thing.CarryKind, success = 1,
            };
            core.Client.Call(FuncIOP.ObjectAttach, thing.Handle, ref attach);
        }
        if (!member.IsRemote) member.Heading = Flat.Heading(thing.Position - member.Position);
        stance = (member.Position, member.Heading);
        Burden = thing;
        thing.Carrier = member;
        thing.Flight = Vector3.Zero;
        member.Work->m_carryId = (int)thing.CarryKind;
        member.Work->m_carryItem = (ushort)thing.Item;
        core.Sound.Play(CoreSound.Lift, member.Position);
        Stoop(Stat.Lift, Motion.Lift);
    }

    public void LetGo(bool thrown)
    {
        if (Burden is not { } thing) return;
        var (place, heading) = stance;
        Forget();
        var detach = new DetachParam { parentHandle = member.Handle };
        core.Client.Call(FuncVOP.ObjectDetach, thing.Handle, ref detach);
        var (ground, ahead) = (core.World.Ground, Flat.Step(heading, Ahead));
        thing.Position = thrown ? ground.Reach(place, ahead) + new Vector3(0, Height, 0) : ground.Lay(place, ahead);
        thing.Heading = heading;
        thing.Flight = Flat.Step(heading, thrown ? ThrowSpeed : 0);
        core.Sound.Play(thrown ? CoreSound.Throw : CoreSound.PutDown, thing.Position);
        if (!thrown) core.World.Encounters.Received(thing, place + ahead);
        Stoop(Stat.PutDown, thrown ? Motion.Throw : Motion.PutDown);
    }

    // A room's answer may find the member busy with something else.
    void Stoop(Stat stat, Motion motion)
    {
        waitLeft = 0;
        if (member.Stat != Stat.Free) return;
        if (member.IsRemote) member.Follow(stat, 0, 0);
        else member.Enter(stat);
        member.Play(motion, loop: false);
    }
}
