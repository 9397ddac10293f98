using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>The caravan's mascot. It follows a member that travels alone.</summary>
sealed class Mascot(Core core) : WorldObject(core, OrvelObjectType.PUBLIC_PARTYOBJ, 2, SecondSeat)
{
    // It has the second seat, which nobody takes in single play.
    const int SecondSeat = PartyMember.FirstHandle + 1;
    const int Thing = 915;
    const float Near = 16, Far = 120, Speed = 1.7f, TurnSpeed = 0.2f;

    public void Appear(Vector3 position, float heading) =>
        Appear(Core.Tables!.Things[Thing].Model, 1, 0, position - Flat.Step(heading, Near), heading);

    public void Speak(CoreMascotMode mode)
    {
        if (IsPresent) Core.Client.Call(FuncVOI.OnGhostWorkMesModeChanged, Handle, (int)mode);
    }

    public void Step(PartyMember leader)
    {
        if (!IsPresent) return;
        var way = leader.Position - Position;
        var distance = Flat.Length(way);
        if (distance > Far) Position = leader.Position - Flat.Step(leader.Heading, Near);
        if (distance > Near) Heading = Flat.Turn(Heading, Flat.Heading(way), TurnSpeed);
        Play(distance > Near ? Motion.Run : Motion.Stand);
        Move(distance > Near ? Flat.Step(Heading, Speed) : Vector3.Zero);
    }
}
