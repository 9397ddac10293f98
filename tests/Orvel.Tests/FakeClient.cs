using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Tests;

/// <summary>
/// Stands in for the client: a flat floor with four walls, models that come at once, windows that close after some frames and
/// choices answered from a list. It changes scripts and maps in the client's order.
/// </summary>
sealed unsafe class FakeClient : IDisposable
{
    const float WallAt = 300;
    const int ShortestFade = 10;

    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    readonly Run run = new();
    readonly Queue<(string Script, bool New)> scripts = [];
    readonly Queue<(int Stage, int Zone)> maps = [];
    readonly Dictionary<int, int> windows = [];
    readonly Queue<FuncV> menus = [];
    CGameWork* game;
    readonly SharedParam*[] bodies = new SharedParam*[263];
    bool hasTables, isLoaded;
    int frame, menuAskedAt = -1;

    public FakeClient() : this(1)
    {
    }

    public FakeClient(int seed, bool records = false)
    {
        using var scope = run.MakeCurrent();
        run.Put(this);
        Recorder.On = records;
        CoreEntries entries = default;
        foreach (var name in CoreEntries.Names) entries.Set(name, OrvelLibrary.Find(name));
        Core = entries;
        Core.Orvel_Create(seed);
        Register();
        Core.Orvel_Initialize();
        Core.EffectLODSetting(0);
    }

    public CoreEntries Core { get; }

    /// <summary>Its side of a room, while it is in one.</summary>
    public IRoomSide? Room { get; set; }

    public CallRecorder Recorder => run.Get<CallRecorder>();

    public string Language { get; private set; } = "us";

    /// <summary>What choices are answered with; 0 when it is empty.</summary>
    public Queue<int> Answers { get; } = [];

    /// <summary>How long its player reads a window.</summary>
    public int ReadingFrames { get; set; } = 3;

    /// <summary>A message stands on the screen.</summary>
    public bool IsReading => windows.Values.Any(frames => frames > 0);

    /// <summary>Its player leaves the result of a stage open.</summary>
    public bool LingersOverResult { get; set; }

    public bool ResultIsOpen { get; private set; }

    public List<string> Errors { get; } = [];

    public List<int> Messages { get; } = [];

    /// <summary>The steps of a script's start that the core has reported.</summary>
    public List<int> Steps { get; } = [];

    public List<int> Pauses { get; } = [];

    /// <summary>What the core has said of the stage with its last change of script.</summary>
    public int StageId { get; private set; }

    /// <summary>Where a save made on that call says that the caravan is.</summary>
    public int SavedPlace { get; private set; }

    /// <summary>What is chosen in a dialog of the client's own.</summary>
    public int Choice { get; set; }

    /// <summary>The number of the place that the player touches on the world map, once.</summary>
    public int Touched { get; set; } = -1;

    /// <summary>False leaves all acts but blows to a room.</summary>
    public bool Agrees { get; set; } = true;

    public List<(int Page, int Year)> Diary { get; } = [];

    /// <summary>The record that the core showed last for an object.</summary>
    public SharedParam* Body(int handle) => bodies[handle];

    /// <summary>Where the camera stands and looks.</summary>
    public CameraParam Camera { get; private set; }

    /// <summary>Where the prompt of the next act hangs.</summary>
    public Vector3 Prompt { get; private set; }

    /// <summary>The member that the player leads.</summary>
    public SharedParam* Hero => bodies[121 + (Room?.Seat ?? 0)] is var hero && hero != null ? hero
        : throw new InvalidOperationException($"Nobody walks here. {string.Join(". ", Errors)}");

    public bool TitleIsOpen { get; private set; }

    public string Script { get; private set; } = "";

    /// <summary>Sources that are played instead of those of the game.</summary>
    public Dictionary<string, string> Sources { get; } = [];

    public static FakeClient Current => Run.Current.Get<FakeClient>();

    public CGameWork* Game => game;

    public CaravanWork* Member(int index)
    {
        using var scope = run.MakeCurrent();
        return Core.Orvel_GetCaravanWorkPtr(index);
    }

    /// <summary>Calls entries outside a frame.</summary>
    public void Within(Action<CoreEntries> work)
    {
        using var scope = run.MakeCurrent();
        work(Core);
    }

    /// <summary>The core forgets its tables at the next change, as after a switch of language.</summary>
    public void Switch(string language)
    {
        Language = language;
        hasTables = false;
    }

    /// <summary>Writes the script "field": a crowd of monsters of all kinds.</summary>
    public void FillField(int monsters)
    {
        var script = new StringBuilder("battle\nzone field\n    map 1 1\n    start 20 0 90\n");
        for (var i = 0; i < monsters; i++)
            script.Append($"    monster m{i}\n        is {1 + i % 4}\n        at {i * 9 - 180} 0 {i % 5 * 20 - 90}\n");
        Sources["field.cft"] = script.ToString();
    }

    /// <summary>Begins a new game in a script of the test's own.</summary>
    public static FakeClient Begin(string script, bool records = false)
    {
        var client = new FakeClient(1, records);
        client.Sources["field.cft"] = script;
        client.ChangeScript("field", anew: true);
        client.Advance(30);
        return client.Errors is [var error, ..] ? throw new InvalidOperationException(error) : client;
    }

    public void ChangeScript(string name, bool anew = false) => scripts.Enqueue((name, anew));

    public void Step(PadStatusParam pad = default)
    {
        using var scope = run.MakeCurrent();
        frame++;
        Room?.Receive();
        if (scripts.TryDequeue(out var next)) Load(next.Script, next.New);
        if (isLoaded && Room?.MayBegin() == false) return;
        if (isLoaded) BeginScript();
        AnswerMenus();
        if (maps.TryDequeue(out var map)) LoadMap(map.Stage, map.Zone);
        foreach (var window in windows.Keys.ToArray()) windows[window]--;
        StepCore(pad);
    }

    /// <summary>The two steps of a frame alone.</summary>
    public void StepCore(PadStatusParam pad)
    {
        const int SinglePlay = unchecked((int)0x80000101);
        // After the last step, and after what the network has brought since: so its records and its news are read in the same step.
        if (Room is { } room) room.HandOver();
        else Core.Orvel_SynchronizeRemoteMessages(0, null);
        Core.Orvel_Update(&pad, sizeof(PadStatusParam), Room?.Flag ?? SinglePlay);
        Core.Orvel_LateUpdate();
    }

    public void Advance(int count)
    {
        for (var i = 0; i < count; i++) Step();
    }

    public void Dispose()
    {
        using var scope = run.MakeCurrent();
        Core.Orvel_Release();
        run.Dispose();
    }

    public byte[] Source(string folder, string file) => Sources.TryGetValue(file, out var source)
        ? Encoding.UTF8.GetBytes(source)
        : File.ReadAllBytes(Path.Combine(Content, folder, file));

    void Load(string script, bool anew)
    {
        var name = Encoding.UTF8.GetBytes(script + ".cft\0");
        fixed (byte* text = name)
        {
            Core.Orvel_ScriptChanging(text);
            if (!hasTables) LoadTables();
            var bytes = Source("scripts", script + ".cft");
            var bare = Encoding.UTF8.GetBytes(script + "\0");
            fixed (byte* start = bytes, bareText = bare)
                Core.Orvel_Load(bareText, start, null, bytes.Length, 0);
            if (anew) Core.Orvel_InitNewGame();
        }
        Script = script;
        isLoaded = true;
        Room?.Loaded();
    }

    void BeginScript()
    {
        isLoaded = false;
        fixed (byte* text = Encoding.UTF8.GetBytes(Script + ".cft\0"))
            Core.Orvel_ScriptChanged(text, 1);
    }

    void LoadTables()
    {
        string[] languages = ["", "jp", "us", "", "fr", "gr", "it", "sp"];
        hasTables = true;
        Core.Orvel_Destroy();
        Core.Orvel_SetLanguage(Array.IndexOf(languages, Language), 2);
        byte[] param = Source("all", "param.cfd"), system = Source(Language, "c_system.cfd");
        byte[] mail = Source(Language, "mail_tbl.cfd"), battle = Source("all", "newbattle.cfd");
        fixed (byte* p = param, s = system, m = mail, b = battle)
            Core.Orvel_LoadCfd(p, param.Length, s, system.Length, m, mail.Length, b, battle.Length);
    }

    void LoadMap(int stage, int zone)
    {
        Core.Orvel_MapChanging(stage, zone);
        Core.Orvel_RequestPreload();
        Core.Orvel_MapChanged(stage, zone, 1);
    }

    // What the player would do in the client's own screens.
    void AnswerMenus()
    {
        while (menus.TryDequeue(out var menu))
        {
            switch (menu)
            {
                case FuncV.OpenInputUserName:
                    Core.Orvel_CallWorldParam((int)OrvelFunctionCode.OnWorldParam.ON_WMFUNC_USER_NAME_END, 0, 0);
                    break;
                case FuncV.OpenInputVillageName:
                    "Lurrow"u8.CopyTo(game->m_village_top);
                    Core.Orvel_CallWorldParam((int)OrvelFunctionCode.OnWorldParam.ON_WMFUNC_VILLGE_NAME_END, 0, 0);
                    break;
                case FuncV.FadeFinished:
                    var choices = new byte[23];
                    "Nell"u8.CopyTo(choices);
                    fixed (byte* choice = choices)
                        Core.Orvel_SetPlayerStatus(choice, 0);
                    game->m_player_top[0] = 0;
                    Core.Orvel_MenuPcsWorldMenuClose();
                    break;
                case FuncV.OpenBonusMenu:
                    ResultIsOpen = true;
                    Core.Orvel_GetBossArtifact(1, 100);
                    if (!LingersOverResult) Core.Orvel_EndBonus(0);
                    break;
            }
        }
    }

    void Register()
    {
        Core.Orvel_SetFunctionVPI((int)FuncVPI.RegisterWork, (delegate* unmanaged<void*, int, void>)&TakeWork);
        Core.Orvel_SetFunctionV((int)FuncV.OpenInputUserName, (delegate* unmanaged<void>)&NamePlayer);
        Core.Orvel_SetFunctionV((int)FuncV.OpenInputVillageName, (delegate* unmanaged<void>)&NameVillage);
        Core.Orvel_SetFunctionV((int)FuncV.SetWorldMenuOpen, (delegate* unmanaged<void>)&AskForMenu);
        Core.Orvel_SetFunctionV((int)FuncV.FadeFinished, (delegate* unmanaged<void>)&OpenMenu);
        Core.Orvel_SetFunctionV((int)FuncV.OpenBonusMenu, (delegate* unmanaged<void>)&OpenResult);
        Core.Orvel_SetFunctionVOP((int)FuncVOP.ObjectSyncUpdate, (delegate* unmanaged<int, SharedParam*, void>)&Sync);
        Core.Orvel_SetFunctionVP((int)FuncVP.LogE, (delegate* unmanaged<byte*, void>)&LogError);
        Core.Orvel_SetFunctionVP((int)FuncVP.ChangeScript, (delegate* unmanaged<ChangeScriptParam*, void>)&AskForScript);
        Core.Orvel_SetFunctionVP((int)FuncVP.DisplayMessage, (delegate* unmanaged<MessageInfo*, void>)&OpenWindow);
        Core.Orvel_SetFunctionVP((int)FuncVP.SetCameraParam, (delegate* unmanaged<CameraParam*, void>)&Look);
        Core.Orvel_SetFunctionVP((int)FuncVP.SetActionIndicatorPosition, (delegate* unmanaged<Vector3*, void>)&Point);
        Core.Orvel_SetFunctionVP((int)FuncVP.Pause, (delegate* unmanaged<PauseParam*, void>)&Pause);
        Core.Orvel_SetFunctionII((int)FuncII.InitializedStep, (delegate* unmanaged<int, int>)&ReportStep);
        Core.Orvel_SetFunctionVT((int)FuncVT.LoadScene, (delegate* unmanaged<byte*, void>)&OpenTitle);
        Core.Orvel_SetFunctionIV((int)FuncIV.CheckOrvelBlocking, (delegate* unmanaged<int>)&Yes);
        Core.Orvel_SetFunctionIL((int)FuncIL.IsAsyncTaskCompleted, (delegate* unmanaged<long, int>)&IsDone);
        Core.Orvel_SetFunctionIL((int)FuncIL.IsAsyncLoadModelCompleted, (delegate* unmanaged<long, int>)&IsDone);
        Core.Orvel_SetFunctionII((int)FuncII.IsTaskCompleted, (delegate* unmanaged<int, int>)&Always);
        Core.Orvel_SetFunctionII((int)FuncII.IsWindowUsing, (delegate* unmanaged<int, int>)&IsWindowOpen);
        Core.Orvel_SetFunctionIP((int)FuncIP.GetMessageValue, (delegate* unmanaged<void*, int>)&Answer);
        Core.Orvel_SetFunctionLP((int)FuncLP.ChangeMap, (delegate* unmanaged<ChangeMapParam*, long>)&AskForMap);
        Core.Orvel_SetFunctionLP((int)FuncLP.LoadModelAsync, (delegate* unmanaged<void*, long>)&AskForTask);
        Core.Orvel_SetFunctionLP((int)FuncLP.LoadMapAsync, (delegate* unmanaged<void*, long>)&AskForTask);
        Core.Orvel_SetFunctionIOP((int)FuncIOP.ObjectMoveSimulate, (delegate* unmanaged<int, MoveSimulateParam*, int>)&Move);
        Core.Orvel_SetFunctionIOP((int)FuncIOP.ObjectOnHit, (delegate* unmanaged<int, void*, int>)&Hit);
        Core.Orvel_SetFunctionIOP((int)FuncIOP.ObjectOnHitParticle, (delegate* unmanaged<int, void*, int>)&Hit);
        Core.Orvel_SetFunctionIOP((int)FuncIOP.OnCombiAction, (delegate* unmanaged<int, void*, int>)&Hit);
        Core.Orvel_SetFunctionIO((int)FuncIO.ObjectOnMonsterItemDrop, (delegate* unmanaged<int, int>)&Always);
        Core.Orvel_SetFunctionLOIII((int)FuncLOIII.SyncStatTeleport, (delegate* unmanaged<int, int, int, int, long>)&Teleport);
        Core.Orvel_SetFunctionLOOOIII((int)FuncLOOOIII.ObjectRequestAction, (delegate* unmanaged<int, int, int, int, int, int, long>)&Act);
        Core.Orvel_SetFunctionIV((int)FuncIV.GetWorldMapDialogSelection, (delegate* unmanaged<int>)&ChooseLevel);
        Core.Orvel_SetFunctionIV((int)FuncIV.GetTouchObjectId, (delegate* unmanaged<int>)&TellTouch);
        Core.Orvel_SetFunctionLP((int)FuncLP.LoadCfd, (delegate* unmanaged<LoadCfdParam*, long>)&LoadTable);
        Core.Orvel_SetFunctionVIIII((int)FuncVIIII.AddDiary, (delegate* unmanaged<int, int, int, int, void>)&AddPage);
    }

    [UnmanagedCallersOnly]
    static void TakeWork(void* work, int type)
    {
        if (type == 1) Current.game = (CGameWork*)work;
    }

    [UnmanagedCallersOnly]
    static void NamePlayer() => Current.menus.Enqueue(FuncV.OpenInputUserName);

    [UnmanagedCallersOnly]
    static void NameVillage() => Current.menus.Enqueue(FuncV.OpenInputVillageName);

    [UnmanagedCallersOnly]
    static void AskForMenu() => Current.menuAskedAt = Current.frame;

    // The end of a fade that comes too soon after the request is lost.
    [UnmanagedCallersOnly]
    static void OpenMenu()
    {
        if (Current.menuAskedAt >= 0 && Current.frame - Current.menuAskedAt >= ShortestFade) Current.menus.Enqueue(FuncV.FadeFinished);
        Current.menuAskedAt = -1;
    }

    [UnmanagedCallersOnly]
    static void OpenResult() => Current.menus.Enqueue(FuncV.OpenBonusMenu);

    [UnmanagedCallersOnly]
    static void Sync(int handle, SharedParam* body)
    {
        Current.bodies[handle] = body;
        Current.Room?.Sync(handle, body);
    }

    [UnmanagedCallersOnly]
    static void LogError(byte* text) => Current.Errors.Add(Marshal.PtrToStringUTF8((nint)text)!);

    [UnmanagedCallersOnly]
    static void AskForScript(ChangeScriptParam* asked)
    {
        Current.StageId = asked->stageId;
        Current.SavedPlace = Current.Game->m_location;
        Current.ChangeScript(Marshal.PtrToStringUTF8((nint)asked)!, asked->isNewGame != 0);
    }

    [UnmanagedCallersOnly]
    static void OpenWindow(MessageInfo* window)
    {
        Current.windows[window->no] = Current.ReadingFrames;
        Current.Messages.Add(window->tag);
    }

    [UnmanagedCallersOnly]
    static void Pause(PauseParam* pause) => Current.Pauses.Add(pause->isPause);

    [UnmanagedCallersOnly]
    static void Look(CameraParam* camera) => Current.Camera = *camera;

    [UnmanagedCallersOnly]
    static void Point(Vector3* place) => Current.Prompt = *place;

    [UnmanagedCallersOnly]
    static int ReportStep(int step)
    {
        Current.Steps.Add(step);
        return Current.Room?.Report((OrvelScriptStep)step) ?? 0;
    }

    [UnmanagedCallersOnly]
    static void OpenTitle(byte* scene) => Current.TitleIsOpen = true;

    [UnmanagedCallersOnly]
    static int Yes() => 1;

    [UnmanagedCallersOnly]
    static int IsDone(long id) => 1;

    [UnmanagedCallersOnly]
    static int IsWindowOpen(int window) => Current.windows.GetValueOrDefault(window) > 0 ? 1 : 0;

    [UnmanagedCallersOnly]
    static int Answer(void* asked) => Current.Answers.TryDequeue(out var answer) ? answer : 0;

    [UnmanagedCallersOnly]
    static long AskForMap(ChangeMapParam* map)
    {
        Current.maps.Enqueue((map->stage, map->zone));
        return 1;
    }

    [UnmanagedCallersOnly]
    static long AskForTask(void* asked) => 1;

    [UnmanagedCallersOnly]
    static int Move(int handle, MoveSimulateParam* move)
    {
        var end = move->position + move->velocity;
        end = new(Math.Clamp(end.X, -WallAt, WallAt), Math.Max(end.Y, 0), Math.Clamp(end.Z, -WallAt, WallAt));
        move->velocity = end - move->position;
        move->position = end;
        move->isHit = end.Y == 0 ? 1 : 0;
        return 0;
    }

    [UnmanagedCallersOnly]
    static int Hit(int handle, void* hit) => 1;

    [UnmanagedCallersOnly]
    static int Always(int asked) => 1;

    [UnmanagedCallersOnly]
    static long Teleport(int handle, int first, int second, int third) => Current.Agrees ? 1 : 0;

    [UnmanagedCallersOnly]
    static long Act(int owner, int target, int near, int first, int second, int third) => Current.Agrees ? 1 : 0;

    [UnmanagedCallersOnly]
    static int ChooseLevel() => Current.Choice;

    [UnmanagedCallersOnly]
    static int TellTouch()
    {
        var touched = Current.Touched;
        Current.Touched = -1;
        return touched;
    }

    [UnmanagedCallersOnly]
    static long LoadTable(LoadCfdParam* table)
    {
        fixed (byte* bytes = (byte[])[.. Current.Source(Current.Language, Marshal.PtrToStringUTF8(table->fname) + ".cfd"), 0])
            Current.Core.Orvel_CreateCfd(table->address, bytes);
        return 1;
    }

    [UnmanagedCallersOnly]
    static void AddPage(int page, int year, int first, int second) => Current.Diary.Add((page, year));
}
