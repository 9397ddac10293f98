using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Win32;
using Velmor.Boundary;
using Velmor.Boundary.Morx;
using Velmor.Desktop.Online;
using Velmor.Desktop.Start;
using Velmor.Engine;
using Velmor.Game;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Title;
using Velmor.Game.Ui;
using Velmor.Morx;
using Velmor.Orvel;
using Velmor.Vusk;

namespace Velmor.Desktop;

/// <summary>One client from start to quit, put together from its parts. Several can be stepped in turn in one process.</summary>
public sealed class Client : IDisposable
{
    /// <summary>Figures throw shadows as far as the camera of a stage shows them well.</summary>
    const float ShadowDistance = 220;

    /// <summary>The object that outlives all scenes.</summary>
    const string Controller = "AppController";

    static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly Run run = new();
    readonly World world;
    readonly IWindow window;
    readonly DrawingSystem drawing;
    volatile bool isToStop;

    /// <param name="logFile">Keeps warnings and errors.</param>
    public Client(Options options, LogFile? logFile = null)
    {
        Options = options;
        using var scope = run.MakeCurrent();
        StreamErrors.GoToLog();

        // A run that is played from a file follows the frames in a window too, so that its pictures come out the same.
        var isDriven = options.Headless || options.DriveFiles.Length > 0;
        var followsFrames = isDriven && !options.Live;
        world = run.Put(new World(followsFrames ? new FrameTime() : new MachineTime(), FrameTable.Order, followsFrames));
        world.Log.Written += Show;
        world.Log.Written += (level, text) =>
        {
            if (level != LogLevel.Info) logFile?.Write(text);
        };
        if (isDriven) Watch();
        var preferences = world.Add(new Preferences(Path.Combine(options.DataFolder, "preferences.json"), world.Log));
        world.Add(new Device(preferences, world.Log));
        world.Add(new SaveFolder(options.DataFolder));
        var bundles = world.Add(new Bundles(world, options.ContentFolder));
        // The window takes its time to come up; this is read meanwhile.
        world.Work.Run(() => bundles.Resource<Template>(Controller), static _ => { });
        world.Add(new SceneLoads(world, bundles));
        world.Add(new StoragePermission(world, preferences));
        world.Add(new ContentDownloader(bundles, preferences));

        var size = GameWindow.FirstSize;
        window = options.Headless ? new HeadlessWindow(size) : new SdlWindow(GameWindow.Title, size, size, isWatched: !followsFrames);
        world.Add(window);
        // Their server would inherit the pipes on which the system's libraries wait while the window opens, and hold them up for ever.
        OnlineSetup.AddTo(world, options, preferences, isDriven);
        drawing = world.Add(
            new DrawingSystem(world, window, window is SdlWindow real ? new OpenGlDevice(real, world.Log) : new HeadlessDevice()));
        if (window is SdlWindow shown) ShapeWindow(shown, preferences, bundles, isWatched: !followsFrames);
        drawing.Shaders.Add(typeof(FrameTable).Assembly);
        drawing.Surroundings.ShadowDistance = ShadowDistance;
        DrawingEffort.For(drawing.Device, isWatched: !followsFrames).With(preferences).Apply(drawing);
        AddSound(preferences, followsFrames ? new SilentOutput(world) : new SdlSoundOutput(world.Log));
        // What the machine lacks is told to everybody, as that there is no sound device.
        if (!options.Verbose) BootController.SupressQuendLoggerAtRelease();
        AddEffects(preferences);
        Input = world.Add(new InputState(world, window, ControlBindings.Table));
        world.Add(new VirtualControls(world, Input));
        world.Add(new UserInterface(world, window));

        // A run that can be repeated needs the same luck.
        run.Put(options.Seed is { } seed ? new Random(seed) : followsFrames ? new Random(0) : new Random());
        AddCore(preferences, bundles);
        if (options.Language is { } language) ApplicationController.Instance!.SetLaunchLanguage(language);
        SceneLoader.Instance.LoadSceneAsync("StartUp", null, LoadSceneMode.Single, force: false);
    }

    public Options Options { get; }

    public InputState Input { get; }

    /// <summary>The errors that were logged and that nobody has taken yet. Only a run that is played from outside keeps them.</summary>
    public ConcurrentQueue<string> Errors { get; } = new();

    public PixelSize PictureSize => window.DrawingSize;

    /// <summary>True once the player, the game or the system has ended the run.</summary>
    public bool IsOver => Input.QuitRequested || isToStop;

    public void StepFrame(bool draw = true)
    {
        using var scope = run.MakeCurrent();
        world.StepFrame(draw && drawing.Device.Kind != DrawingDeviceKind.None);
    }

    /// <summary>Lets frames pass at their pace until the run is over, and what it saves is written.</summary>
    public void Play()
    {
        // A disk that slept answers within half a minute, a lost one never.
        const int MostLastFrames = 900;
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Stop);
        // Windows sends none to a program with a window, and ends it as soon as it has heard of the session's end.
        var hasPlayed = new ManualResetEventSlim();
        if (OperatingSystem.IsWindows()) SystemEvents.SessionEnded += StopWithSession;
        // One bad frame is forgotten at once. Who sees nothing or can do nothing for a second has to be told.
        world.MostFaultyFrames = Clock.FrameRate;
        var pace = new PlayersPace(this);
        pace.Begin();
        var hasHeard = PlayToTheEnd();
        // The player hears once that the last moments could not be saved, and can do something about it. The system isn't held up.
        if (!isToStop && !hasHeard && Ask(static _ => ClosingSave.HasFailed))
        {
            Input.ForgetQuit();
            world.MostFaultyFrames = Clock.FrameRate;
            PlayToTheEnd();
        }
        hasPlayed.Set();
        if (OperatingSystem.IsWindows()) SystemEvents.SessionEnded -= StopWithSession;

        // True when he had heard of it before, as on his way to the title.
        bool PlayToTheEnd()
        {
            ExceptionDispatchInfo? fault = null;
            try
            {
                while (!IsOver) pace.StepFrame();
            }
            catch (Exception e)
            {
                // The player hears of it when all is saved.
                fault = ExceptionDispatchInfo.Capture(e);
            }
            // No fault cuts the save short, also one that began just before the player closed the window.
            world.MostFaultyFrames = int.MaxValue;
            var hadHeard = Ask(static _ => ClosingSave.HasFailed);
            var closing = Ask(world => world.Routines.Start(ClosingSave.Save(tells: !hadHeard)));
            for (var frame = 0; frame < MostLastFrames && (!closing.IsDone || Ask(static _ => SaveManager.IsFileInUse())); frame++)
                pace.StepFrame();
            fault?.Throw();
            return hadHeard;
        }

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            isToStop = true;
        }

        void StopWithSession(object sender, SessionEndedEventArgs e)
        {
            isToStop = true;
            hasPlayed.Wait(TimeSpan.FromSeconds(5));
        }
    }

    /// <summary>Writes the latest frame as the player sees it. False without a window.</summary>
    public bool TakePicture(string file)
    {
        if (drawing.Device.Kind == DrawingDeviceKind.None) return false;
        using var scope = run.MakeCurrent();
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, Png.Write(drawing.ReadScreen()));
        return true;
    }

    /// <summary>Where the client stands, for whoever plays it from outside. What is not known yet is null.</summary>
    public JsonObject State() => Ask(static _ => GameState.Instance.Read());

    /// <summary>The state on one line.</summary>
    public string StateText() => State().ToJsonString(Readable);

    /// <summary>Calls into the run between two frames.</summary>
    public T Ask<T>(Func<World, T> question)
    {
        using var scope = run.MakeCurrent();
        return question(world);
    }

    public void Dispose()
    {
        // The world's objects end first: on their way they still use the rest of the run.
        using (run.MakeCurrent())
            world.Dispose();
        run.Dispose();
    }

    // What the drive file asks for has the standard output to itself.
    void Show(LogLevel level, string text)
    {
        if (level != LogLevel.Info || Options.Verbose) Console.Error.WriteLine(text);
    }

    void Watch()
    {
        world.Add(new TextInspector(world));
        MissingSounds.Of(world).Level = LogLevel.Error;
        world.Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error) Errors.Enqueue(text);
        };
    }

    // A library that the settings name takes the place of the sound engine written here, and finds the loudspeakers by itself.
    void AddSound(Preferences preferences, ISoundOutput output)
    {
        var libraries = run.Get<NativeLibraries>();
        libraries.Register(VuskLibrary.Name, VuskLibrary.Find);
        NamedLibrary.Load(libraries, VuskLibrary.Name, preferences, "sound.library", "vuskSetAssetManager");

        var host = run.Put(new SoundHost { PackageFolder = Options.ContentFolder });
        host.Failed += fault => world.Log.Error(fault);
        world.Add(output).Play(host.Mix);
    }

    void AddEffects(Preferences preferences)
    {
        MorxLibrary.Install(window is SdlWindow ? SdlWindow.FindDrawingFunction : null, world.Log.Error);
        NamedLibrary.Load(
            run.Get<NativeLibraries>(),
            MorxLibrary.Name,
            preferences,
            "effects.library",
            MorxEntries.Prefix + nameof(MorxEntries.GetProfileString));
    }

    // The settings may name a library that takes the place of the core written here.
    void AddCore(Preferences preferences, Bundles bundles)
    {
        var libraries = run.Get<NativeLibraries>();
        libraries.Register(OrvelLibrary.Name, OrvelLibrary.Find);
        NamedLibrary.Load(libraries, OrvelLibrary.Name, preferences, "core.library", "Orvel_Create");

        var template = bundles.Resource<Template>(Controller)
            ?? throw new InvalidDataException($"The content packages lack the {Controller}");
        var controller = world.Copy(template.Root);
        controller.Name = template.Name;
        controller.KeepAcrossScenes();
    }

    // In software every line of the picture costs, and a run that is played from a file wants the same pictures everywhere.
    void ShapeWindow(SdlWindow real, Preferences preferences, Bundles bundles, bool isWatched)
    {
        var shape = new GameWindow(real, preferences, isQuick: isWatched && !drawing.Device.IsSoftware);
        shape.Open(bundles.Resource<Picture>("Icon"));
        world.Join(FramePhase.Input, shape.Follow);
    }
}
