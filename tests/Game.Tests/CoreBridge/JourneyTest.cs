using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.CoreBridge;

/// <summary>A run with tables, scripts and scenes, and a core that notes all that loading them tells it.</summary>
public abstract unsafe class JourneyTest : TestContent
{
    /// <summary>More than any change of script or map needs.</summary>
    protected const int LongEnough = 120;

    protected JourneyTest()
    {
        Core = new FakeCore();
        foreach (var entry in new[] { "Destroy", "InitNewGame", "RequestPreload" })
            Core.On<FakeCore.Plain>($"Orvel_{entry}", () => Core.Calls.Add(entry));
        Core.On<FakeCore.Create>("Orvel_SetRandSeed", _ => Core.Calls.Add("SetRandSeed"));
        Core.On<Numbers>("Orvel_SetLanguage", (text, voice, _, _) => Core.Calls.Add($"SetLanguage({text}, {voice})"));
        Core.On<Numbers>("Orvel_MapChanging", (stage, zone, _, _) => Core.Calls.Add($"MapChanging({stage}, {zone})"));
        Core.On<Numbers>("Orvel_MapChanged", (stage, zone, flag, _) => Core.Calls.Add($"MapChanged({stage}, {zone}, {flag})"));
        Core.On<Numbers>("Orvel_ReceiveSyncMessage", (id, type, _, value) => Core.Calls.Add($"Message({id}, {type:X}, {value})"));
        Core.On<Named>("Orvel_ScriptChanging", (name, _) => Core.Calls.Add($"ScriptChanging({Text(name)})"));
        Core.On<Named>("Orvel_ScriptChanged", (name, success) => Core.Calls.Add($"ScriptChanged({Text(name)}, {success})"));
        Core.On<Pair>("Orvel_Load", (name, bytes) => Core.Calls.Add($"Load({Text(name)}, {Text(bytes)})"));
        Core.On<Pair>("Orvel_CreateCfd", (address, bytes) => Core.Calls.Add($"CreateCfd({address}, {Text(bytes)})"));
        Core.On<Tables>("Orvel_LoadCfd", (a, _, b, _, c, _, d, _) => Core.Calls.Add($"LoadCfd({Text(a)} {Text(b)} {Text(c)} {Text(d)})"));

        foreach (var language in new[] { "us", "fr" })
            foreach (var table in new[] { "param", "c_system", "mail_tbl", "newbattle" })
                WriteFile($"{language}/{table}.cfd", $"{language}:{table}");
        foreach (var script in new[] { "village_0", "river_0", "kq44_1", "kq44_3", "qarn_8", "qarn_9" })
            WriteFile($"us/{script}.cft", $"words of {script}");
        foreach (var scene in new[] { "Game", "Title", "stg999map000" })
            PackScene($"scenes/{scene.ToLowerInvariant()}", scene);

        Application = Controller.Add<ApplicationController>();
        Application.Set_OptTextLanguage(LanguageType.US);
        LoadingPicture = Controller.AddChild("Loading").Add<NowLoadingIndicator>();
        Controller.Add<OrvelAsyncTaskController>();
        Driver = Controller.Add<OrvelEngine>();
        Core.Calls.Clear();
    }

    delegate void Numbers(int first, int second, int third, int fourth);

    delegate void Named(nint name, int value);

    delegate void Pair(nint first, nint second);

    delegate void Tables(nint a, int aSize, nint b, int bSize, nint c, int cSize, nint d, int dSize);

    protected OrvelEngine Driver { get; }

    protected ApplicationController Application { get; }

    protected NowLoadingIndicator LoadingPicture { get; }

    private protected FakeCore Core { get; }

    /// <summary>What the core was told, without its steps.</summary>
    protected string[] Told => [.. Core.Calls.Where(call => !call.StartsWith("Orvel_"))];

    protected string[] SceneNames => [.. World.Scenes.Select(scene => scene.Name)];

    protected string PathOf(string file) => Path.Combine(Bundles.Root, "orvel", file);

    /// <summary>Plays a script up to the end of its opening, and forgets what the core was told on the way.</summary>
    protected void Play(string script)
    {
        Driver.ChangeScript(script, 0, 0);
        Frames(LongEnough);
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_LOADED);
        Report(OrvelScriptStep.SEND_STEP_SCRIPT_INITIALIZED);
        Core.Calls.Clear();
    }

    protected int Report(OrvelScriptStep step) => Core.Callbacks.Call(FuncII.InitializedStep, (int)step);

    protected long Ask<T>(FuncLP function, T record) where T : unmanaged => Core.Callbacks.Call(function, &record);

    protected bool IsDone(long task) => Core.Callbacks.Call(FuncIL.IsAsyncTaskCompleted, task) == 1;

    /// <summary>Lets frames pass until the task is complete, and answers how many.</summary>
    protected int Finish(long task)
    {
        var frames = 0;
        for (; !IsDone(task) && frames < LongEnough; frames++) Frames(1);
        Assert.True(IsDone(task));
        return frames;
    }

    static string Text(nint address) => Marshal.PtrToStringUTF8(address) ?? "none";

    protected void WriteFile(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(file))!);
        File.WriteAllText(PathOf(file), text);
    }
}
