using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

/// <summary>
/// A room server for fake clients. All that its members tell each other goes through it, in order, and takes the sender's and
/// the receiver's delay.
/// </summary>
sealed class FakeRoom(string script, Dictionary<string, string>? sources = null) : IDisposable
{
    readonly List<FakeClient> clients = [];
    readonly Dictionary<RoomLink, Queue<(int Due, Action Work)>> uplinks = [], downlinks = [];

    public int Frame { get; private set; }

    /// <summary>The server's own list, by seat.</summary>
    public RoomLink?[] Seats { get; } = new RoomLink?[4];

    public RoomView View { get; } = new() { Script = script };

    public bool IsClosed { get; private set; }

    /// <summary>Of the stage that it plays.</summary>
    public int Seed { get; set; } = 4711;

    /// <summary>Where the camera of the stage looks.</summary>
    public float Heading { get; init; }

    /// <summary>What each player holds in the next frame; nothing by default.</summary>
    public Func<FakeClient, PadStatusParam> Pads { get; set; } = _ => default;

    /// <summary>Who stands still, with the link open.</summary>
    public HashSet<FakeClient> Frozen { get; } = [];

    /// <summary>Nothing passes through these links. What is sent meanwhile arrives later, unless the server drops the member.</summary>
    public HashSet<RoomLink> Silent { get; } = [];

    /// <summary>Somebody who has been playing alone comes in, at the first free seat.</summary>
    /// <param name="delay">Frames from him to the server, and as many back.</param>
    public FakeClient Join(int delay, Action<FakeClient>? before = null)
    {
        var client = new FakeClient(clients.Count + 1);
        clients.Add(client);
        client.Sources["home.cft"] = "zone home\n    map 1 1\n    start 20 0 20";
        foreach (var (file, source) in sources ?? []) client.Sources[file] = source;
        client.ChangeScript("home", anew: true);
        client.Advance(20);
        before?.Invoke(client);
        TakeIn(client, delay);
        return client;
    }

    /// <summary>Seats somebody who was here before, or has just come.</summary>
    public void TakeIn(FakeClient client, int delay)
    {
        var seat = Array.IndexOf(Seats, null);
        var link = new RoomLink(this, client, seat, delay);
        uplinks[link] = [];
        downlinks[link] = [];
        Seats[seat] = link;
        Write(view => view.Members[seat] = new Member(MemberStatus.Open));
        link.View.CopyFrom(View);
        client.Room = link;
        client.Within(RoomCallbacks.Register);
        client.ChangeScript(View.Script);
    }

    /// <summary>Has the server do something once it hears from a member.</summary>
    public void Up(RoomLink from, Action work)
    {
        uplinks[from].Enqueue((Frame + from.Delay, WhileSeated));

        void WhileSeated()
        {
            if (Seats[from.Seat] == from) work();
        }
    }

    public void Relay(RoomLink from, Func<RoomLink, bool> isFor, Action<RoomLink> work) => Up(from, () => Down(isFor, work));

    /// <summary>Changes what all know of the room.</summary>
    public void Write(Action<RoomView> change)
    {
        change(View);
        Down(_ => true, link => change(link.View));
    }

    public void Leave(RoomLink link)
    {
        Down(other => other == link, gone => gone.SessionClosed());
        Seats[link.Seat] = null;
        var host = View.Host == link.Seat ? Array.FindIndex(Seats, other => other != null) : View.Host;
        Write(view => (view.Members[link.Seat], view.Host) = (null, host));
        Down(_ => true, other => other.MemberLeft(link.Seat));
    }

    public void Close()
    {
        IsClosed = true;
        Down(_ => true, link => link.SessionClosed());
        Array.Clear(Seats);
    }

    public void Deliver(RoomLink link) => Work(link, downlinks);

    public void Advance(int frames)
    {
        for (var frame = 0; frame < frames; frame++)
        {
            Frame++;
            foreach (var link in uplinks.Keys) Work(link, uplinks);
            foreach (var client in clients.Where(client => !Frozen.Contains(client))) client.Step(Pads(client));
        }
        Assert.Empty(clients.SelectMany(client => client.Errors));
    }

    public void Until(Func<bool> holds, int patience = 1500)
    {
        for (var frame = 0; frame < patience && !holds(); frame++) Advance(1);
        Assert.True(holds(), $"It has not happened by frame {Frame}.");
    }

    /// <summary>Waits for the ready point, and has all press the button there.</summary>
    public void SetOut()
    {
        Until(() => clients.TrueForAll(client => client.Link!.StandsBy));
        Tap(PadStatusFlag.PAD_BUTTON_A, [.. clients]);
        Until(() => clients.TrueForAll(client => !client.Link!.StandsBy));
        Advance(40);
    }

    public void Tap(PadStatusFlag button, params FakeClient[] who)
    {
        var before = Pads;
        Pads = client => who.Contains(client) ? Player.Press(button) : default;
        Advance(1);
        Pads = before;
    }

    public void Dispose() => clients.ForEach(client => client.Dispose());

    void Down(Func<RoomLink, bool> isFor, Action<RoomLink> work)
    {
        foreach (var link in Seats)
        {
            if (link != null && isFor(link)) downlinks[link].Enqueue((Frame + link.Delay, () => work(link)));
        }
    }

    void Work(RoomLink link, Dictionary<RoomLink, Queue<(int Due, Action Work)>> direction)
    {
        var queue = direction[link];
        while (!Silent.Contains(link) && queue.TryPeek(out var next) && next.Due <= Frame) queue.Dequeue().Work();
    }
}
