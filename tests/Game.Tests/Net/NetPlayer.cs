/*
 * Gives a network test one player with its own run, world, log and clock. Whatever touches the
 * network or the world goes through Do or MakeCurrent, because QuorlNetwork.instance belongs to
 * the current run. StepFrame advances the clock by a chosen time, so tests can step several
 * players in turn.
 */
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Net;

namespace Velmor.Game.Tests.Net;

/// <summary>A run with nothing but a world and the network.</summary>
public sealed class NetPlayer : IDisposable
{
    public const string ApplicationId = "game";

    readonly Run run = new();
    readonly SteppedTime time = new();

    public NetPlayer()
    {
        World = new(time);
        using var scope = run.MakeCurrent();
        run.Put(World);
        World.Log.Written += (_, line) => Logged.Add(line);
        // Phase reads "late" between these two callbacks of a frame, which lets a test see whether
        // a network callback ran there.
        World.Join(FramePhase.Animation, () => Phase = "late");
        World.Join(FramePhase.Late, () => Phase = "outside");
        Network = QuorlNetwork.instance;
        Network.applicationId = ApplicationId;
    }

    public World World { get; }

    public QuorlNetwork Network { get; }

    public string Phase { get; private set; } = "outside";

    public List<string> Logged { get; } = [];

    public Run.Scope MakeCurrent() => run.MakeCurrent();

    public void Do(Action action)
    {
        using var scope = run.MakeCurrent();
        action();
    }

    /// <param name="seconds">Of real time since the last frame.</param>
    public void StepFrame(double seconds = Clock.Step)
    {
        time.NextFrame = seconds;
        Do(() => World.StepFrame(draw: false));
    }

    public void Dispose()
    {
        // The world is disposed while its run is current, and before that run ends.
        Do(World.Dispose);
        run.Dispose();
    }

    sealed class SteppedTime : ITimeSource
    {
        public double Seconds { get; private set; }

        public double NextFrame { get; set; }

        public void FrameBegins(int frame) => Seconds += NextFrame;
    }
}
