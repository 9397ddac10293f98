using System.Collections.Concurrent;
using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Net.Client.Core;
using Velmor.Server;

namespace Velmor.Desktop.Drive;

/// <summary>Clients that are played from lines against the same fresh services, each on a thread of its own.</summary>
public sealed class Company : IDisposable
{
    /// <summary>Threads that wait for one another in every frame would crawl on a busy machine.</summary>
    const int FramesApart = 5;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmor");
    readonly ServerOptions options;
    readonly Dictionary<string, HashSet<Thread>> arrivals = [];
    List<Thread> threads = [];
    volatile bool hasFailed;

    /// <summary>Keeps clients on threads of their own within a few frames of one another, so that a slow machine slows all alike.</summary>
    Barrier? frames;

    /// <summary>Off, clients with a window pass as fast as they can too.</summary>
    bool keepsPace = true;

    bool isLagging;

    /// <param name="hasSamples">Whether the services have invented users and rooms.</param>
    /// <param name="time">Their clock, where it is not the machine's.</param>
    /// <param name="debugToken">Opens their login for developers.</param>
    public Company(bool hasSamples = false, TimeProvider? time = null, string debugToken = "")
    {
        options = new ServerOptions
        {
            Data = folder.FullName,
            Samples = hasSamples,
            Time = time ?? TimeProvider.System,
            DebugToken = debugToken,
        };
        Services = Start(options);
    }

    public Services Services { get; private set; }

    /// <summary>What the clients have told one another, by name: a code, the number of a room.</summary>
    internal ConcurrentDictionary<string, string> Told { get; } = [];

    /// <summary>Hears of each frame that a client's lines let pass. Who plays all clients on one thread steps the others here.</summary>
    public Action<Client>? FramePassed { get; set; }

    /// <summary>Windows share the machine's queue of events, so clients that have one take turns.</summary>
    internal Lock Windows { get; } = new();

    /// <summary>Plays a client for each file. False when one has failed; the others then stop too.</summary>
    public bool Play(Options options, IReadOnlyList<(string Name, string[] Lines)> files, TextWriter output)
    {
        var shared = TextWriter.Synchronized(output);
        using var barrier = frames = new Barrier(files.Count);
        threads = [.. files.Select((file, index) => new Thread(() => PlayOne(OptionsOf(options, index, file.Lines), file, shared)))];
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        return !hasFailed;
    }

    /// <summary>Lets a frame of one of the clients pass.</summary>
    public void StepFrame(Client client) => StepFrame(client, () => client.StepFrame(draw: false));

    public void Dispose()
    {
        Services.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>From now on only frames count, for clients with a window too.</summary>
    internal void Hurry() => keepsPace = false;

    /// <summary>
    /// Without a window time is counted in frames, which come as fast as the services answer; but the milliseconds of a slow link
    /// are those of the machine.
    /// </summary>
    internal bool KeepsPace(Client client) => keepsPace && (isLagging || !client.Options.Headless);

    internal void StepFrame(Client client, Action step)
    {
        var isDue = client.Ask(static world => world.Clock.Frame % FramesApart == 0);
        if (isDue) frames?.SignalAndWait();
        if (client.Options.Headless || (isDue && !keepsPace)) new Lockstep(Services).AwaitTraffic(client);
        if (client.Options.Headless) step();
        else lock (Windows) step();
    }

    /// <summary>Tells that a client has reached a meeting; the answer says whether all others have, or have ended.</summary>
    /// <remarks>A name serves for one meeting only.</remarks>
    internal Func<bool> Arrive(string meeting)
    {
        lock (arrivals) arrivals[meeting] = [.. arrivals.GetValueOrDefault(meeting, []), Thread.CurrentThread];
        return () =>
        {
            lock (arrivals) return threads.TrueForAll(
                client => arrivals[meeting].Contains(client) || client.ThreadState == ThreadState.Stopped);
        };
    }

    /// <exception cref="DriveException">Another client has failed.</exception>
    internal void CheckOthers()
    {
        if (hasFailed) throw new DriveException("another client has failed");
    }

    internal void End(Client client)
    {
        Services.Dispose();
        Lockstep.AwaitEnd(client);
    }

    /// <summary>Starts the services again after their end, at the same address and with all that they had kept.</summary>
    internal void BringBack() => Services = Start(options with
    {
        Port = Services.Port,
        Realtime = options.Realtime with { MasterPort = Services.Realtime.MasterPort },
    });

    /// <summary>Breaks a client's connections, as a bad link would.</summary>
    internal void Cut(Client client) => client.Ask(world =>
    {
        world.Get<HttpService>().AbortAll();
        if (QuorlNetwork.isInitialized)
            Services.Realtime.Drop(QuorlNetwork.instance.masterSession.uid, QuorlNetwork.instance.roomSession.uid);
        return true;
    });

    /// <summary>Slows down a client's link to its room, both ways.</summary>
    internal void Lag(Client client, int milliseconds, int jitter)
    {
        isLagging = true;
        Services.Realtime.SetLag(RoomUid(client), TimeSpan.FromMilliseconds(milliseconds), TimeSpan.FromMilliseconds(jitter));
    }

    /// <summary>Lets nothing more pass between a client and its room, without either being told, as a pulled cable would.</summary>
    internal void Stall(Client client)
    {
        Services.Realtime.BearSilence(false);
        Services.Realtime.HoldBack(RoomUid(client), hold: true);
    }

    static Services Start(ServerOptions options)
    {
        var services = new Services(options);
        // A driven client sends nothing while a frame waits for its files, and on a busy machine that outlasts the services' patience.
        services.Realtime.BearSilence(true);
        return services;
    }

    static UID RoomUid(Client client) =>
        client.Ask(_ => QuorlNetwork.isInitialized ? QuorlNetwork.instance.roomSession.uid : null)
        ?? throw new DriveException("the client is in no room");

    Options OptionsOf(Options options, int index, string[] lines) => options with
    {
        Headless = options.Headless || !DrivePlayer.Draws(lines),
        Seed = (options.Seed ?? 0) + index,
        DataFolder = options.NamesDataFolder && threads.Count > 1 ? Path.Combine(options.DataFolder, $"{index + 1}") : options.DataFolder,
        PictureSubfolder = threads.Count > 1 ? $"{index + 1}" : "",
    };

    void PlayOne(Options options, (string Name, string[] Lines) file, TextWriter output)
    {
        DrivenClient? client = null;
        try
        {
            lock (Windows) client = new DrivenClient(options, output, this);
            if (!client.Play(file.Name, file.Lines)) hasFailed = true;
        }
        catch (Exception e)
        {
            output.WriteLine($"{file.Name}: {e}");
            hasFailed = true;
        }
        frames!.RemoveParticipant();
        lock (Windows) client?.Dispose();
    }
}
