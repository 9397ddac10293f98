using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>What the player's member carries over its head: the crystal, a pot, a key.</summary>
sealed unsafe class Carrying(Core core)
{
    const float Reach = 12, Height = 15;

    FieldItem? burden;

    public FieldItem? Burden => burden;

    /// <summary>Lifts the nearest thing that can be carried, or puts the burden down.</summary>
    public void Toggle(PartyMember member)
    {
        if (burden != null) PutDown(member);
        else if (core.World.Items.NearestToCarry(member.Position, Reach) is { } thing) Lift(member, thing);
    }

    public int CommandFor(PartyMember member)
    {
        const int None = -1, CanLift = 4, CanPutDown = 5, CanThrowWater = 7, CanThrowOil = 8;
        const int WaterPot = 13, OilPot = 14;
        if (burden != null)
            return burden.CarryKind switch { WaterPot => CanThrowWater, OilPot => CanThrowOil, _ => CanPutDown };
        return core.World.Items.NearestToCarry(member.Position, Reach) == null ? None : CanLift;
    }

    public void Step(PartyMember member)
    {
        if (burden != null) burden.Position = member.Position + new Vector3(0, Height, 0);
    }

    public void Forget() => burden = null;

    void Lift(PartyMember member, FieldItem thing)
    {
        fixed (byte* bone = "carry"u8)
        {
            var attach = new AttachParam
            {
                name = (nint)bone, parent = member.Handle, itemId = thing.Item, carryId = thing.CarryKind, success = 1,
            };
            core.Client.Call(FuncIOP.ObjectAttach, thing.Handle, ref attach);
        }
        burden = thing;
        member.Work->m_carryId = thing.CarryKind;
        member.Enter(Stat.Lift);
        member.Play(Motion.Lift, loop: false);
    }

    void PutDown(PartyMember member)
    {
        var thing = burden!;
        burden = null;
        var detach = new DetachParam { parentHandle = member.Handle };
        core.Client.Call(FuncVOP.ObjectDetach, thing.Handle, ref detach);
        // Who runs throws it.
        var speed = member.Shared->m_speed;
        thing.Position = member.Position + Flat.Step(member.Heading, Reach) + new Vector3(0, speed > 0 ? Height : 0, 0);
        thing.Heading = member.Heading;
        thing.Flight = Flat.Step(member.Heading, speed * 1.5f);
        member.Work->m_carryId = 0;
        member.Enter(Stat.PutDown);
        member.Play(Motion.PutDown, loop: false);
        if (speed == 0) core.World.Encounters.Received(thing);
    }
}
