using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>What a member carries in its arms: the crystal, a pot, a key, a stone.</summary>
sealed unsafe class Carrying(Core core, PartyMember member)
{
    public const float Reach = 12;

    const float Height = 15, ArmsAhead = 6, ArmsUp = 8, ThrowSpeed = 2.7f;
    const int LongestWait = 30;

    int waitLeft;

    public FieldItem? Burden { get; private set; }

    /// <summary>The member stands still until a room has answered, so that all cores see it done at one place.</summary>
    public bool AwaitsRoom => waitLeft > 0;

    public void AwaitRoom() => waitLeft = LongestWait;

    public void Step()
    {
        if (AwaitsRoom) waitLeft--;
        if (Burden is { IsPresent: false }) Forget();
        if (Burden != null) Burden.Position = member.Position + Flat.Step(member.Heading, ArmsAhead) + new Vector3(0, ArmsUp, 0);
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
        Forget();
        var detach = new DetachParam { parentHandle = member.Handle };
        core.Client.Call(FuncVOP.ObjectDetach, thing.Handle, ref detach);
        thing.Position =
            core.World.Ground.Reach(member.Position, Flat.Step(member.Heading, Reach)) + new Vector3(0, thrown ? Height : 0, 0);
        thing.Heading = member.Heading;
        thing.Flight = Flat.Step(member.Heading, thrown ? ThrowSpeed : 0);
        core.Sound.Play(thrown ? CoreSound.Throw : CoreSound.PutDown, thing.Position);
        if (!thrown) core.World.Encounters.Received(thing);
        Stoop(Stat.PutDown, Motion.PutDown);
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
