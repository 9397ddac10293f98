using System.Numerics;

namespace Velmor.Orvel.World;

/// <summary>
/// Leads a monster round what holds it up. It keeps to one side of the obstacle until the straight way is free again; when that
/// takes too long, it gives the chase up for a while. A boss must come in the end: he minds his width and tries both sides.
/// </summary>
sealed class Detour(Core core, Monster monster)
{
    const int HeldFrames = 8, StuckFrames = 30, FeelBeat = 6, Patience = 270, SulkFrames = 150, Turns = 6;
    const float Feeler = 22, TurnStep = Flat.HalfTurn / Turns;

    int side, turns, held, spent, sulksUntil;
    float heading;

    public bool HasGivenUp => core.Frame < sulksUntil;

    public void Forget() => side = turns = held = spent = sulksUntil = 0;

    /// <summary>The heading to take in this frame in place of the straight one.</summary>
    public float Lead(Vector3 from, float straight, bool isHeldUp)
    {
        held = isHeldUp ? held + 1 : 0;
        if (side == 0)
        {
            if (held < HeldFrames) return straight;
            side = TurnsUntilFree(from, straight, 1) <= TurnsUntilFree(from, straight, -1) ? 1 : -1;
            heading = straight + side * Flat.HalfTurn / 2;
        }
        if (++spent > Patience) GiveUp();
        else if (spent % FeelBeat == 0) Feel(from, straight);
        return heading;
    }

    // The feeler passes over what is low, so a body that is still held up turns aside all the same.
    void Feel(Vector3 from, float straight)
    {
        if (monster.Row.Boss && held > StuckFrames) (side, turns, held) = (-side, 0, 1);
        var least = held == 0 ? 0 : monster.Row.Boss ? Math.Clamp(turns + 1, Turns / 2, Turns) : Turns / 2;
        turns = Math.Max(TurnsUntilFree(from, straight, side), least);
        heading = straight + side * turns * TurnStep;
        if (turns == 0) side = 0;
    }

    void GiveUp()
    {
        Forget();
        sulksUntil = core.Frame + SulkFrames;
    }

    int TurnsUntilFree(Vector3 from, float straight, int towards)
    {
        var turns = 0;
        while (turns < Turns && !IsFree(from, straight + towards * turns * TurnStep)) turns++;
        return turns;
    }

    // A boss would turn back into the pillar that he has only half passed, if he didn't feel for his whole width.
    bool IsFree(Vector3 from, float way)
    {
        const float Broad = 5;
        var ahead = Flat.Step(way, Feeler);
        if (!monster.Row.Boss) return IsOpen(from, Ground.Girth);
        var shoulder = Flat.Step(way + Flat.HalfTurn / 2, monster.Radius - 1 - Broad);
        return IsOpen(from, Broad) && IsOpen(from + shoulder, Broad) && IsOpen(from - shoulder, Broad);

        bool IsOpen(Vector3 start, float girth) =>
            Flat.Distance(start, core.World.Ground.Reach(start, ahead, girth)) > Feeler - 1;
    }
}
