using System.Collections;
using Velmor.Desktop;
using Velmor.Desktop.Drive;
using Velmor.Engine;
using Velmor.Game.Debug;
using Velmor.Game.Save;

namespace Velmor.Scenarios;

/// <summary>
/// The real game without a window, in a fresh data folder. Tests play it by the lines of drive files; an error in the log or a
/// text that doesn't fit fails them.
/// </summary>
public sealed class GameRun : IDisposable
{
    const int BootFrames = 600;

    readonly StringWriter output = new();
    readonly DrivenClient driven;

    public GameRun(LanguageType language = LanguageType.US) : this(new Options { Language = language })
    {
    }

    /// <summary>With a data folder in the options, a later run finds what this one has saved.</summary>
    public GameRun(Options options) => driven = new DrivenClient(options with { Headless = true }, output);

    /// <summary>Against real services. Several runs may share them; each stands still while another plays.</summary>
    public GameRun(Company company, Options? options = null) =>
        driven = new DrivenClient((options ?? new Options { Language = LanguageType.US }) with { Headless = true }, output, company);

    public Client Client => driven.Client;

    /// <summary>What the lines have printed.</summary>
    public string Output => output.ToString();

    public void Play(string lines, string name = "run") => Assert.True(TryPlay(lines, name), Output);

    public bool TryPlay(string lines, string name = "run") => driven.Play(name, lines.Split('\n'));

    /// <summary>Goes on until the game has started and loaded what screens take for granted.</summary>
    public void Boot()
    {
        var boot = Client.Ask(world => world.Routines.Start(QuickStart.Boot()));
        for (var frame = 0; frame < BootFrames && !boot.IsDone; frame++) Play("wait 1");
        Assert.True(boot.IsDone, "The game has not started");
    }

    /// <summary>Opens a template, "bundle:name", and answers its component.</summary>
    public T Open<T>(string address) where T : class
    {
        Play($"open {address}");
        return Find<T>();
    }

    /// <summary>The oldest component of a type.</summary>
    public T Find<T>() where T : class =>
        Client.Ask(world => world.FindFirst<T>(includeInactive: true)) ?? throw new InvalidOperationException($"There is no {typeof(T)}");

    /// <summary>Calls into the game between two frames.</summary>
    public void Do(Action<World> action) => Client.Ask(world =>
    {
        action(world);
        return true;
    });

    /// <summary>Asks the game between two frames.</summary>
    public T Ask<T>(Func<T> question) => Client.Ask(_ => question());

    /// <summary>Plays until a routine of the game has ended.</summary>
    public void Complete(Func<IEnumerator> steps, int frames = 300)
    {
        var routine = Client.Ask(world => world.Routines.Start(steps()));
        for (var frame = 0; frame < frames && !routine.IsDone; frame++) Play("wait 1");
        Assert.True(routine.IsDone, $"The routine has not ended within {frames} frames.");
    }

    public void Dispose() => driven.Dispose();
}
