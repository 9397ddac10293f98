using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>The caravan's mascot. It walks beside a member that travels alone, and bears the crystal when it is asked to.</summary>
sealed class Mascot(Core core) : WorldObject(core, OrvelObjectType.PUBLIC_PARTYOBJ, 2, SecondSeat)
{
    // It has the second seat, which nobody takes in single play.
    const int SecondSeat = PartyMember.FirstHandle + 1;
    public const int Thing = 915;
    const float Aside = 18, Room = 9, Near = 6, Far = 120, Speed = 1.8f, TurnSpeed = 0.3f, BackHeight = 9;

    /// <summary>After so many frames on the way to the crystal, something stands between: it hops there.</summary>
    const int LongestFetch = 75;

    bool helps;
    int fetchFrames;

    /// <summary>Where the camera looks in a close-up.</summary>
    float? closeUpView;

    /// <summary>The crystal, while it rides on its back.</summary>
    public FieldItem? Burden { get; private set; }

    /// <param name="goesOn">The crystal has come along from another zone: if it bore it there, it takes it up again.</param>
    public void Appear(Vector3 position, float heading, float view, bool goesOn)
    {
        helps &= goesOn;
        Burden = null;
        fetchFrames = 0;
        Appear(Core.Tables!.Things[Thing].Model, 1, 0, Core.World.Ground.Lay(position, Side(view)), heading);
    }

    /// <summary>Somebody is shown from near until the camera is free again, and the mascot may stand before him.</summary>
    public void MakeWay(float view) => closeUpView = view;

    public void Speak(CoreMascotMode mode)
    {
        if (IsPresent) Core.Client.Call(FuncVOI.OnGhostWorkMesModeChanged, Handle, (int)mode);
    }

    /// <summary>X sends it for the crystal, and has it put down again.</summary>
    public void Step(PartyMember leader, in Pad pad, float view)
    {
        if (Burden is { IsPresent: false }) Burden = null;
        if (!IsPresent) return;
        if (!Core.Camera.IsHeld) closeUpView = null;
        if (pad.Pressed(PadStatusFlag.PAD_BUTTON_X) && Core.Stage.CanFight) Ask();
        if (helps && Burden == null && Core.World.Items.Crystal is { } crystal) Fetch(crystal);
        else Follow(leader, closeUpView ?? view);
        Burden?.Position = Position + new Vector3(0, BackHeight, 0);
        Burden?.Heading = Heading;
    }

    // Across the picture, so that it never stands between the member and the camera.
    static Vector3 Side(float view) => Flat.Step(view + Flat.HalfTurn / 2, Aside);

    void Ask()
    {
        fetchFrames = 0;
        if (Burden is { } crystal) PutDown(crystal);
        else if (Core.World.Items.Crystal is { Carrier: null }) helps = !helps;
        else Core.Sound.Play(CoreSound.Refusal);
    }

    void Fetch(FieldItem crystal)
    {
        helps = crystal.Carrier == null;
        if (!helps) return;
        if (++fetchFrames > LongestFetch) Position = crystal.Position;
        if (RunTo(crystal.Position)) return;
        Burden = crystal;
        crystal.Flight = Vector3.Zero;
        Core.Sound.Play(CoreSound.Lift, Position);
    }

    void PutDown(FieldItem crystal)
    {
        helps = false;
        Burden = null;
        crystal.Position = Core.World.Ground.Lay(Position, Flat.Step(Heading, Near));
        Core.Sound.Play(CoreSound.PutDown, Position);
        Core.World.Encounters.Received(crystal);
    }

    void Follow(PartyMember leader, float view)
    {
        var side = Side(view);
        if (Flat.Distance(Position, leader.Position - side) < Flat.Distance(Position, leader.Position + side)) side = -side;
        var place = Core.World.Ground.Lay(leader.Position, side);
        if (Flat.Distance(place, leader.Position) < Room) place = Core.World.Ground.Lay(leader.Position, -side);
        place = Core.World.Figures.Outside(this, place);

        // With the crystal it must not fall behind so far that the member leaves its light.
        if (Flat.Distance(Position, leader.Position) > (Burden == null ? Far : BadAir.SafeRadius)) Position = place;
        RunTo(place);
    }

    /// <summary>False when it is there.</summary>
    bool RunTo(Vector3 place)
    {
        var way = place - Position;
        var runs = Flat.Length(way) > Near;
        if (runs) Heading = Flat.Turn(Heading, Flat.Heading(way), TurnSpeed);
        Play(runs ? Motion.Run : Motion.Stand);
        Move(runs ? Core.World.Figures.Beside(this, Flat.Step(Heading, Speed)) : Vector3.Zero);
        return runs;
    }
}
