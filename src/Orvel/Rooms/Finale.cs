using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Rooms;

/// <summary>The room's share in the end of a stage: gathering for the result, going on together, and parting.</summary>
sealed class Finale(Core core)
{
    // A member is fetched to the result after this long, or sooner when no scene holds it. Letters may be read for a minute.
    const int LongestScene = 1800, LongestStroll = 150, LongestSceneSeconds = 60;

    // By then a hurried scene has come to its end, and has given the member what it holds for him.
    const int Haste = 60;

    // Time for a word to reach the others, and for the host's answer to come back.
    const int Linger = 45;
    const int Patience = 240, FadeFrames = 20;

    int awaited, strolled, awaitedFrom;
    bool allGoOn;

    enum Outcome
    {
        Cleared,
        Defeated,
        WalkedOut,
    }

    /// <summary>The stage has been won or lost, and this core no longer tells a newcomer how things stand.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>The line of the "finish" at which this core waits for the others; 0 for none.</summary>
    public int WaitsAt { get; private set; }

    /// <summary>The end of the room is expected, and the stage's ending knows which script follows.</summary>
    public bool KnowsTheWay { get; private set; }

    Remote Room => core.Remote;

    // By the room's clock, which a slow machine doesn't hold up.
    int SecondsOfFight => core.Client.Call(FuncIV.GetBossStartElapsedTime);

    public void Step()
    {
        if (core.Client.Call(FuncIV.CheckGameOver) != 0) core.Stage.Lose();
        // A member may say that he waits there before anybody has won.
        if (core.Stage is not { IsInPassage: false, IsWon: true, Script: { } script } || script.At(Room.Seats.Finish) is not Finish finish)
        {
            // Who has waited may have left the room.
            awaited = strolled = 0;
            return;
        }
        strolled = core.Stage.IsFree ? strolled + 1 : 0;
        core.World.Items.ShareRest();
        if (++awaited == 1) awaitedFrom = SecondsOfFight;
        if (awaited < LongestScene && SecondsOfFight - awaitedFrom > LongestSceneSeconds) awaited = LongestScene;
        if (awaited == LongestScene) core.Stage.HurryScene();
        if (awaited < LongestScene + Haste && strolled < LongestStroll) return;
        core.Stage.Interrupt();
        core.Stage.Finish(finish);
    }

    /// <summary>Ends when all have come and the host has ranked them; never, if the room is lost meanwhile.</summary>
    public IEnumerable<bool> Gather(Finish finish)
    {
        if (!Room.IsAlone)
        {
            HasBegun = true;
            core.World.Items.ShareRest();
            WaitsAt = finish.Line;
            Room.Seats.SayHere();
            core.Client.Call(FuncVI.EnableWaitingForRoomUnlocked, 0);
            core.Client.Call(FuncV.SendSyncResults);
            Report(Outcome.Cleared);
            for (var frame = 0; frame < LongestScene + Patience && !Room.Seats.AllHaveFinished; frame++)
            {
                // The host may have gone, and left it to this core to hand out what still lies there.
                core.World.Items.ShareRest();
                yield return true;
            }
            WaitsAt = 0;
            for (var frame = 0; frame < Linger; frame++) yield return true;
        }
        while (Room.IsLost) yield return true;
    }

    /// <summary>Asks whether the room goes on to another stage. It ends only if it does not.</summary>
    public IEnumerable<bool> OfferNext()
    {
        KnowsTheWay = true;
        allGoOn = false;
        Report(OrvelScriptStep.WAIT_RESTART);
        for (var frame = 0; frame < Linger; frame++) yield return true;
        if (Room.IsAlone) yield break;
        core.Client.Call(FuncV.OpenMultiContinueUI);

        // When all go on, the dialog stays until the client is told so.
        while (!allGoOn && core.Client.Call(FuncIV.IsMultiContinueOpen) != 0) yield return true;
        for (var frame = 0; frame < Linger && !allGoOn && !Room.IsAlone; frame++) yield return true;
        if (!allGoOn) yield break;

        // The fade also leaves the others time to see that all have agreed: going on takes this member's word back.
        core.Screen.Fade(away: true, FadeFrames);
        for (var frame = 0; frame < FadeFrames; frame++) yield return true;

        // When the room's owner leaves, those who remain have all agreed. Then the room is closed, and they shall read so before they go.
        while (Room.IsAlone && core.Client.Call(FuncIV.IsMultiContinueOpen) != 0) yield return true;
        if (Room.IsAlone) yield break;
        core.Itinerary.EndStage();
        core.Client.Call(FuncV.OnMultiGameContinue);
        while (!Room.IsAlone) yield return true;
    }

    public void AllGoOn() => allGoOn = true;

    /// <summary>Who has fallen together may try again together.</summary>
    public IEnumerable<bool> Lose()
    {
        HasBegun = true;
        core.Client.Call(FuncVI.EnableWaitingForRoomUnlocked, 0);
        Report(Outcome.Defeated);
        Room.Home.Restore();
        foreach (var _ in Room.MemberCount > 1 ? OfferNext() : []) yield return true;
        foreach (var _ in Close()) yield return true;
    }

    /// <summary>The guests leave, and the host closes the room behind them.</summary>
    public IEnumerable<bool> Close()
    {
        KnowsTheWay = true;
        if (!Room.IsAlone)
        {
            Report(OrvelScriptStep.BEFORE_CLOSE_ROOM);
            for (var frame = 0; frame < Linger; frame++) yield return true;
            for (var frame = 0; frame < Patience && Room.IsHost && Room.MemberCount > 1; frame++) yield return true;
            if (!Room.IsTakenAway) core.Client.Call(Room.IsHost && !Room.IsAlone ? FuncV.CloseRoom : FuncV.OnLeaveRoom);
            for (var frame = 0; frame < Patience && !Room.IsAlone; frame++) yield return true;
            Report(OrvelScriptStep.AFTER_CLOSE_ROOM);
        }
        foreach (var _ in Part()) yield return true;
    }

    /// <summary>This member alone leaves the stage, and so the room.</summary>
    public IEnumerable<bool> WalkOut(string script)
    {
        KnowsTheWay = true;
        Report(Outcome.WalkedOut);
        // The report goes out with the next frame, and counts only while it is known who stays behind.
        yield return true;
        core.Client.Call(FuncV.OnLeaveRoom);
        foreach (var _ in Part()) yield return true;
        core.Itinerary.Ask(script);
        while (true) yield return true;
    }

    public void Forget()
    {
        awaited = strolled = WaitsAt = 0;
        HasBegun = KnowsTheWay = false;
    }

    // A client that still has its room would lead the next script back to the room's.
    IEnumerable<bool> Part()
    {
        Room.Part();
        for (var frame = 0; frame < Patience && core.Client.Call(FuncIV.GetRoomCapacity) > 1; frame++) yield return true;
        while (Room.IsTakenAway) yield return true;
    }

    void Report(Outcome outcome) => core.Client.Call(FuncVI.SendMultiResult, (int)outcome);

    void Report(OrvelScriptStep step) => core.Client.Call(FuncII.InitializedStep, (int)step);
}
