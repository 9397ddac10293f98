using Velmor.Desktop;
using Velmor.Desktop.Drive;
using Velmor.Engine;
using Velmor.Game.Debug;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Web;
using Velmor.Orvel.World;
using Velmor.Server;

namespace Velmor.Scenarios.Rooms;

/// <summary>
/// Real games before the same real services, signed in and on the world map. They are stepped in turn on the test's thread:
/// whenever the lines of one let a frame pass, it passes for all.
/// </summary>
/// <example><code>
/// using var party = new Party(2).InRoom();
/// party.SetOut(2);
/// party[1].Play("walk 20 150 200");
/// party.Until(() => party[0].Ask(() => RoomManager.IsAllReady));
/// </code></example>
public sealed class Party : IDisposable
{
    /// <summary>The first dungeon.</summary>
    public const int River = 23;

    /// <summary>Frames within which whatever depends on the services happens, on a loaded machine too.</summary>
    public const int Patience = 1800;

    static readonly string[] Names = ["Ash", "Birch", "Cedar", "Damson", "Elder"];

    readonly Company company;
    readonly List<GameRun> games = [];
    readonly HashSet<GameRun> frozen = [];

    public Party(int players, TimeProvider? time = null) : this(time, [.. Enumerable.Repeat(LanguageType.US, players)])
    {
    }

    public Party(params LanguageType[] languages) : this(null, languages)
    {
    }

    Party(TimeProvider? time, LanguageType[] languages)
    {
        company = new Company(time: time);
        company.FramePassed = StepOthers;
        foreach (var language in languages)
        {
            games.Add(new GameRun(company, new Options { Language = language, Seed = games.Count }));
            games[^1].Play("start world veteran");
        }
        for (var i = 0; i < games.Count; i++) games[i].Play($"signin {Names[i]}");
    }

    public Services Services => company.Services;

    /// <summary>Of the room that was made last.</summary>
    public int RoomNumber { get; private set; }

    public GameRun this[int player] => games[player];

    /// <summary>The first player makes a room, and the others join it in their order. Ends when all stand in the stage.</summary>
    public Party InRoom(int stage = River)
    {
        Host(0, new() { StageId = stage });
        for (var i = 1; i < games.Count; i++) Join(i);
        foreach (var game in games) game.Play($"until room.members={games.Count} {Patience}");
        return this;
    }

    /// <summary>All take the auto-save that the screens take on the way into a room.</summary>
    public Party WithSaves()
    {
        foreach (var game in games)
        {
            game.Do(_ => NetworkManager.Sequencer!.UserUpdate.UpdateCaravanParam(0, 0));
            game.Complete(() => CoopSaveTests.Save(isFirst: true));
        }
        return this;
    }

    public void Host(int player, MatchingManager settings)
    {
        games[player].Complete(() => QuickRoom.Host(settings), Patience);
        RoomNumber = games[player].Ask(() => RoomManager.GetParser().SearchId);
    }

    public void Join(int player) => games[player].Play($"join {RoomNumber}");

    /// <summary>Plays until something holds. An error in any game's log fails the test.</summary>
    public void Until(Func<bool> holds, int frames = Patience)
    {
        for (var frame = 0; !holds(); frame++)
        {
            if (frame == frames) Assert.Fail($"Not within {frames} frames:\n{string.Join('\n', games.Select(g => g.Client.StateText()))}");
            Step(1);
        }
    }

    /// <summary>Until a request of the player has arrived at the services for the n-th time. He has yet to hear the answer.</summary>
    public void UntilAsked(int player, string path, int times = 1) => Until(() =>
    {
        SpinWait.SpinUntil(() => HasAsked() || !games[player].Client.Ask(world => world.Get<HttpService>().IsBusy));
        return HasAsked();

        bool HasAsked() => Services.Mishaps.Count(path) == times;
    });

    public void Step(int frames)
    {
        games.First(game => !frozen.Contains(game)).Play($"wait {frames}");
        games.ForEach(game => game.Play("wait 0"));
    }

    public void Skip(float seconds) => Step((int)(seconds * Clock.FrameRate));

    /// <summary>Until all are asked whether they go on together. A guest first reads that the owner chooses.</summary>
    public void AwaitQuestion()
    {
        games.ForEach(game => game.Play($"until screens~Continue {Patience}"));
        Step(200);
    }

    /// <summary>All fall, and are asked whether they try again together.</summary>
    public void Fall()
    {
        foreach (var game in games)
            game.InCore(core =>
            {
                var own = core.World.Party.Own;
                while (own.IsAlive) own.Suffer(own, new Harm(Harm.Most));
            });
        AwaitQuestion();
    }

    /// <summary>The owner answers that question with the way home.</summary>
    public void ChooseHome() => games[0].Play("press Left\npress A\nwait 15\npress Right\npress A\nwait 30\npress A");

    /// <summary>He does, and all go there.</summary>
    public void GoHome()
    {
        ChooseHome();
        games.ForEach(game => game.Play($"until script=world {Patience} press A"));
    }

    /// <summary>A frozen game stands still, with its connections open.</summary>
    public void Freeze(int player, bool isFrozen = true)
    {
        if (isFrozen) frozen.Add(games[player]);
        else frozen.Remove(games[player]);
    }

    public void Dispose()
    {
        games.ForEach(game => game.Dispose());
        company.Dispose();
    }

    void StepOthers(Client stepped)
    {
        foreach (var game in games)
            if (game.Client != stepped && !frozen.Contains(game)) company.StepFrame(game.Client);
    }
}
