using System.Numerics;

namespace Velmor.Orvel.World;

/// <summary>
/// Leads a monster, or the caravan on the map, round what holds it up. It keeps to one side of the obstacle until the straight way is
/// free again; when that takes too long, it gives up for a while.
/// </summary>
sealed class Detour(Core core)
{
    const int HeldFrames = 8, FeelBeat = 6, Patience = 270, SulkFrames = 150, Turns = 6;
    const float Feeler = 22, TurnStep = Flat.HalfTurn / Turns;

    int side, held, spent, sulksUntil;
    float heading;

    public bool HasGivenUp => core.Frame < sulksUntil;

    public void Forget() => side = held = spent = sulksUntil = 0;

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

    // The feeler is thinner than the body and passes over what is low, so a body that is still held up turns aside all the same.
    void Feel(Vector3 from, float straight)
    {
        var turns = Math.Max(TurnsUntilFree(from, straight, side), held > 0 ? Turns / 2 : 0);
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

    bool IsFree(Vector3 from, float way) => Flat.Distance(from, core.World.Ground.Reach(from, Flat.Step(way, Feeler))) > Feeler - 1;
}
