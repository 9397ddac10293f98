using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Tables;

/// <summary>One attack of a monster.</summary>
/// <param name="Count">Of shots, or of rings that rain.</param>
/// <param name="Reach">How far a blow, a run or a shot goes; the radius of a ring.</param>
/// <param name="WindUp">Frames between the first sign and the attack: the player's time to answer.</param>
/// <param name="Rest">Frames for which its guard is down afterwards.</param>
sealed record MoveRow(MoveKind Kind, int Count, float Reach, int WindUp, int Rest)
{
    /// <summary>KIND [COUNT] reach DISTANCE windup FRAMES rest FRAMES</summary>
    public static MoveRow Read(Line line)
    {
        var kind = line.Name<MoveKind>("an attack");
        var count = kind is MoveKind.Shoot or MoveKind.Rain ? line.Number("how many", 1, 9) : 1;
        line.Expect("reach");
        var reach = line.Real("a distance");
        line.Expect("windup");
        var windUp = line.Number("frames", 2, 600);
        line.Expect("rest");
        var rest = line.Number("frames", 1, 600);
        line.EndAlone();
        return new MoveRow(kind, count, reach, windUp, rest);
    }
}
