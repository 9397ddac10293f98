using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.World;

/// <summary>
/// Frames of a member's motions at which something is heard or seen. Blows fall by the frames of the simulation instead, so a
/// run does not hang on how far a picture has come.
/// </summary>
static class AnimPoints
{
    // The client makes the footsteps itself.
    const int Swing = 1, RightFoot = 10, LeftFoot = 11;

    static readonly (Motion Motion, int Id, int Frame)[] Rows =
    [
        (Motion.Run, RightFoot, 1),
        (Motion.Run, LeftFoot, 8),
        (Motion.CarryRun, RightFoot, 1),
        (Motion.CarryRun, LeftFoot, 8),
        (Motion.Strike1, Swing, 5),
        (Motion.Strike2, Swing, 5),
        (Motion.Strike3, Swing, 5),
    ];

    public static void Mark(CoreCallbacks client, PartyMember member)
    {
        foreach (var row in Rows)
        {
            var reset = new ResetAnimPointParam { anim = (int)row.Motion };
            client.Call(FuncVOP.ObjectResetAnimPoint, member.Handle, ref reset);
        }
        foreach (var (motion, id, frame) in Rows)
        {
            var point = new AddAnimPointParam { anim = (int)motion, id = id, frame = frame };
            client.Call(FuncVOP.ObjectAddAnimPoint, member.Handle, ref point);
        }
    }

    public static void Reached(Core core, int number, int id)
    {
        if (id != Swing || core.World.FindNumber(number) is not PartyMember member) return;
        var grip = member.Hands.Grip(member.Chest);
        core.Effects.Start(CoreEffect.Swing, grip, member.Heading);
        core.Sound.Play(CoreSound.Swing, grip);
    }
}
