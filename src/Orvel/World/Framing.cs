using System.Numerics;

namespace Velmor.Orvel.World;

/// <summary>
/// Keeps a boss in the picture together with the player's member: the camera looks between them, draws back when they are far
/// apart, and looks down so steeply that no boss hides him.
/// </summary>
sealed class Framing(Core core)
{
    // What a picture shows of the ground around its middle, with room for a boss: to the sides, towards the camera, and away from it.
    const float Aside = 46, Before = 23, Beyond = 84;

    // How far the member may stand from the middle, where the windows and the commands leave him in sight.
    const float OwnAside = 38, OwnBefore = 9, OwnBeyond = 62;

    // A boss that is farther off than this isn't followed, and the camera draws back so many times at most.
    const float Reach = 230, Farthest = 1.6f;

    // Near a boss the signs on the ground and the smaller foes behind him show from a little higher up. One that hides the member
    // even from the steepest is seen through.
    const float Watchful = 0.74f, Steepest = 1.1f;
    const float Easing = 0.07f;

    /// <summary>From the member to the middle of the picture.</summary>
    public Vector3 Middle { get; private set; }

    /// <summary>How many times farther off than usual the camera is.</summary>
    public float Distance { get; private set; } = 1;

    /// <summary>How steeply it looks down.</summary>
    public float Slope { get; private set; }

    public void Begin(float slope) => (Middle, Distance, Slope) = (default, 1, slope);

    /// <param name="slope">How steeply it looks down without a boss.</param>
    /// <param name="length">How far off it usually is.</param>
    /// <param name="follows">Whether it minds the bosses: it doesn't while somebody talks.</param>
    public void Step(Vector3 member, float view, float slope, float length, bool follows)
    {
        var (middle, distance) = (Vector3.Zero, 1f);
        if (follows && Nearest(member) is { } boss)
        {
            var ahead = Flat.Step(view, 1);
            var right = new Vector3(ahead.Z, 0, -ahead.X);
            var away = boss.Position - member;
            var (along, across) = (Outside(Vector3.Dot(away, ahead), boss.Radius), Outside(Vector3.Dot(away, right), boss.Radius));
            var (shown, own) = along < 0 ? (Before, OwnBeyond) : (Beyond, OwnBefore);
            distance = Math.Clamp(Math.Max(Math.Abs(along) / (shown + own), Math.Abs(across) / (Aside + OwnAside)), 1, Farthest);
            middle = ahead * Overhang(along, shown * distance, own * distance)
                + right * Overhang(across, Aside * distance, OwnAside * distance);
            slope = Math.Max(slope, Watchful);
        }
        slope = SlopeOverBosses(member, view, slope, Vector3.Dot(middle, Flat.Step(view, 1)), length * distance);
        Middle += (middle - Middle) * Easing;
        Distance += (distance - Distance) * Easing;
        Slope += (slope - Slope) * Easing;
    }

    /// <summary>
    /// How steeply one has to look down to see a member over what stands at a place; 0 if that is neither before him nor on him.
    /// </summary>
    /// <param name="depth">How far it reaches around its middle.</param>
    public static float SlopeOver(
        Vector3 member, Vector3 place, float view, float halfWidth, float height, float reach, float depth = 0)
    {
        const float MemberHeight = 4;
        var away = place - member;
        var before = -Vector3.Dot(away, Flat.Step(view, 1));
        var aside = Flat.Length(away + Flat.Step(view, before));
        var isBetween = before > 0 && before <= reach && aside <= halfWidth;
        return isBetween || Flat.Length(away) < depth ? SlopeOf(height - MemberHeight, Math.Max(before - depth, 1)) : 0;
    }

    public static float SlopeOf(float height, float length) => Flat.Heading(new Vector3(height, 0, length));

    static float Outside(float way, float radius) => way < 0 ? way - radius : way + radius;

    /// <summary>How much of a way reaches beyond what is shown of it, up to a limit.</summary>
    static float Overhang(float way, float shown, float limit) => MathF.CopySign(Math.Clamp(Math.Abs(way) - shown, 0, limit), way);

    Monster? Nearest(Vector3 member)
    {
        Monster? nearest = null;
        foreach (var monster in core.World.Monsters.All)
        {
            if (!monster.IsPresent || !monster.IsAlive || !monster.Row.Boss) continue;
            var away = Flat.Distance(monster.Position, member);
            if (away < Reach && (nearest == null || away < Flat.Distance(nearest.Position, member))) nearest = monster;
        }
        return nearest;
    }

    float SlopeOverBosses(Vector3 member, float view, float slope, float ahead, float length)
    {
        const float Beside = 8, Finely = 0.02f;
        foreach (var monster in core.World.Monsters.All)
        {
            if (!monster.IsPresent || !monster.Row.Boss) continue;
            var needed = SlopeOver(member, monster.Position, view, monster.Radius + Beside, monster.Radius * 2, length, monster.Radius);
            while (slope < Steepest && Seen() < needed) slope += Finely;
            monster.SeeThrough(Seen() < needed);

            // The slope from the member to the camera, which may look at another place than his.
            float Seen() => SlopeOf(Flat.Sine(slope) * length, Flat.Cosine(slope) * length - ahead);
        }
        return slope;
    }
}
