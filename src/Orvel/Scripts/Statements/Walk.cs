using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Stages;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts;

/// <summary>Leads somebody to a place. Who is held up gives in after a while.</summary>
sealed class Walk(Reference who, Vector3 place) : Statement
{
    const float Speed = 1, TurnSpeed = 0.2f;
    const int Patience = 600;

    public override bool Run(Routine routine)
    {
        if (routine.Core.World.Find(who.Placement) is not { } body) return true;
        var way = place - body.Position;
        if (routine.Frame == 0) (body as PartyMember)?.Enter(Stat.Led);
        if (Flat.Length(way) <= Speed || routine.Frame > Patience || routine.IsHurried)
        {
            (body as PartyMember)?.Enter(Stat.Free);
            body.Play(Motion.Stand);
            return true;
        }
        body.Heading = Flat.Turn(body.Heading, Flat.Heading(way), TurnSpeed);
        body.Play(Motion.Walk);
        body.Move(Flat.Step(Flat.Heading(way), Speed));
        return false;
    }
}
