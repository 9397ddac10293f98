using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// The room's share in the opening of a script. A guest that begins a stage, or that has loaded for too long, may find it under way:
/// it asks how things stand, and goes on to another zone if the party has done so meanwhile.
/// </summary>
sealed unsafe class Arrival(Core core)
{
    const int AskBeat = 60, Patience = 900;

    // At this many looks in a row the room's script may differ from the own before the room is taken to have gone on.
    const int Lag = 6, LookBeat = 15;

    News? welcome;
    bool knowsAll, isTooLate;
    int astray;

    /// <summary>The stage had set out before this member came; nobody waits for it, and it waits for nobody.</summary>
    public bool IsLate => IsNewcomer && Room.ReadyPoint.HasRoomSetOut;

    Remote Room => core.Remote;

    bool IsNewcomer => !Room.IsHost && core.Itinerary.BeginsStage;

    public void Begin()
    {
        if (Room.IsAlone) return;
        astray = 0;
        Room.Seats.BeginScript();
        Room.Wire.IsListening = !Room.Wire.TakeMissed() && !IsNewcomer || Room.IsHost;
        if (IsNewcomer) Room.Passages.JoinHost();
        new DropTables(core).Tell();
        if (!Room.IsHost) core.Client.Call(FuncV.RequestItemDropTable);
        for (var seat = 0; seat < Seats.Count && Room.IsHost; seat++)
            core.Client.Call(FuncVII.SetBonusCondition, seat, Score.ConditionInRoom(core.Dice.Seed, seat, core.Stage.HasChests));
    }

    /// <summary>Fetched for every script: the client lets no guest become host whose core has not asked for them.</summary>
    public IEnumerable<bool> FetchFlags()
    {
        if (Room.IsHost) yield break;
        var withGimmicks = 1;
        var task = core.Client.Call(FuncLP.SyncParmanent, ref withGimmicks);
        for (var frame = 0; frame < Patience && !Room.IsHost && !core.Client.IsDone(task); frame++) yield return true;
    }

    public IEnumerable<bool> CatchUp(Script script, ZoneChange change)
    {
        if (Room.IsAlone) yield break;

        // From here on the client holds the core until all have started.
        yield return true;
        welcome = null;
        knowsAll = Room.Wire.IsListening;
        isTooLate = false;
        for (var frame = 0; !knowsAll && !Room.IsHost; frame++)
        {
            if (frame == Patience || isTooLate) core.Client.Call(FuncII.InitializedStep, (int)OrvelScriptStep.BOSS_DETH_STATE_SYNC_FAIL);
            if (Room.Wire.IsListening)
            {
                Room.Wire.Read();
            }
            else if (welcome is { } elsewhere)
            {
                Room.Passages.Join(elsewhere.Passage, elsewhere.Value);
                foreach (var _ in change.To(Room.Passages.ZoneIn(script), Room.Passages.CrystalIn(script))) yield return true;
                welcome = null;
                frame = -1;
            }
            else if (frame % AskBeat == 0)
            {
                Room.Wire.Tell(NewsKind.AskState);
            }
            yield return true;
        }
        Room.Wire.IsListening = true;
        Room.Seats.SayHere();
        if (!Room.IsAlone) core.Client.Call(FuncVI.SetRoomLock, (int)RoomLock.LoadEnds);
    }

    public void Welcome(in News news)
    {
        if (Room.Wire.IsListening || welcome != null) return;
        if (news.Passage == Room.Passages.Number) Room.Wire.IsListening = true;
        else welcome = news;
    }

    public void KnowsAll() => knowsAll = true;

    /// <summary>The others have ended a stage. It may have been the one before this.</summary>
    public void TurnAway(int seed) => isTooLate = seed == core.Dice.Seed;

    /// <summary>Follows a room that has gone on to another script while this core could not hear it.</summary>
    public void Step()
    {
        if (core.Frame % LookBeat != 0) return;
        // The host names the room's script, so he differs only if he has just inherited a room that was ahead of him.
        var differs = !Room.Finale.KnowsTheWay && core.Client.Call(FuncIV.NeedsToChangeMap) != 0;
        astray = differs ? astray + 1 : 0;
        if (astray == Lag) core.Client.Call(FuncII.InitializedStep, (int)OrvelScriptStep.CHANGE_SCRIPT);
    }
}
