using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Pastimes;
using Velmor.Orvel.Rooms;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Senses;
using Velmor.Orvel.Stages;
using Velmor.Orvel.Tables;
using Velmor.Orvel.Travel;
using Velmor.Orvel.World;

namespace Velmor.Orvel;

/// <summary>The world simulation from creation to release. Everything it does happens inside one of its entries.</summary>
sealed unsafe class Core : IDisposable
{
    const int English = 2;

    readonly DebugPage debugPage;

    public Core(int seed, CallRecorder recorder)
    {
        Client.Listener = recorder.Asked;
        Log = new Log(Client);
        Dice = new Dice(seed);
        Light = new Light(Client, Blocks);
        Fur = new Fur(Blocks);
        Land = new Land(Blocks);
        Screen = new Screen(this);
        Hud = new Hud(this);
        Layers = new Layers(Client);
        Scenery = new Scenery(Client);
        Sound = new Sound(Client);
        Music = new Music(Client);
        Ambience = new Ambience(this);
        Itinerary = new Itinerary(this);
        Spawns = new Spawns(this);
        ReadyCaravan = new ReadyCaravan(this);
        Games = new Games();
        debugPage = new DebugPage(this);
        Talk = new Talk(this);
        Pause = new Pause(this);
        Travel = new WorldMap(this);
        Remote = new Remote(this);
        Counter = new Counter(this);
        Roster = new Roster(this);
        Mailbox = new Mailbox(this);
        Progress = new Progress(this);
        Rewards = new Rewards(this);
        Diary = new Diary(this);
        Effects = new Effects(this);
        Camera = new Camera(this);
        World = new WorldObjects(this);
        Stage = new Stage(this);
        Roster.BeginAnew();
        Blocks.Game->m_workConst = new CGameWorkConst { m_bSinglePlay = 1, m_bMark = 1 };
    }

    public CoreCallbacks Client { get; } = new();

    public Blocks Blocks { get; } = new();

    public Log Log { get; }

    public Dice Dice { get; }

    public Light Light { get; }

    public Screen Screen { get; }

    public Hud Hud { get; }

    public Layers Layers { get; }

    public Scenery Scenery { get; }

    public Sound Sound { get; }

    public Music Music { get; }

    public Ambience Ambience { get; }

    public Itinerary Itinerary { get; }

    public Spawns Spawns { get; }

    public Land Land { get; }

    public ReadyCaravan ReadyCaravan { get; }

    public Games Games { get; }

    public Talk Talk { get; }

    public Pause Pause { get; }

    public WorldMap Travel { get; }

    public Remote Remote { get; }

    public Counter Counter { get; }

    public Roster Roster { get; }

    public Mailbox Mailbox { get; }

    public Progress Progress { get; }

    public Rewards Rewards { get; }

    public Diary Diary { get; }

    public Fur Fur { get; }

    public Effects Effects { get; }

    public Camera Camera { get; }

    public WorldObjects World { get; }

    public Stage Stage { get; }

    /// <summary>The tables of the current language; null until they are handed over, and when they cannot be read.</summary>
    public GameTables? Tables { get; private set; }

    public int Language { get; private set; } = English;

    /// <summary>What the player does in this frame.</summary>
    public Pad Pad { get; private set; }

    /// <summary>Frames since the journey began.</summary>
    public int Frame => Blocks.Game->m_playTime;

    public void Initialize()
    {
        Client.Call(FuncVPI.RegisterWork, Blocks.Items, 0);
        Client.Call(FuncVPI.RegisterWork, Blocks.Game, 1);
        Client.Call(FuncVPI.RegisterWork, Blocks.Monsters, 2);
    }

    public void SetLanguage(int language)
    {
        Language = language;
        Blocks.Game->m_workConst.m_language = (byte)language;
    }

    public void LoadTables(ReadOnlySpan<byte> param, ReadOnlySpan<byte> system, ReadOnlySpan<byte> mail, ReadOnlySpan<byte> battle)
    {
        try
        {
            Tables = GameTables.Read(Language, param, system, mail, battle);
            Tables.Items.CopyTo(new Span<CRomItemWork>(Blocks.Items, Blocks.ItemCount));
        }
        catch (SourceError error)
        {
            Log.Error(error.Message);
        }
    }

    /// <summary>Lets go of tables and script. Caravan and game stay: this also happens in the middle of one.</summary>
    public void ForgetTables()
    {
        Stage.Leave();
        Tables = null;
    }

    public void LeaveScript(string next)
    {
        Log.Info($"From script \"{Stage.Name}\" to \"{next}\"");
        Itinerary.Change(Path.GetFileNameWithoutExtension(next));
        Pause.End();
        Stage.Leave();
        Remote.EndScript();
        Screen.Clear();
        Sound.Stage(false);
        Sound.StopAll();
        Music.Forget();
    }

    public void BeginNewGame()
    {
        Roster.BeginAnew();
        ReadyCaravan.Deliver();
    }

    /// <summary>The title says "cold", and nothing that was prepared holds any longer; "hot" begins with a caravan.</summary>
    public void SetHotStart(int kind)
    {
        ReadyCaravan.Order(kind);
        Itinerary.Resume(false);
    }

    /// <summary>Reads a script; one with a fault is logged, and the game goes to the title.</summary>
    public bool LoadScript(string name, ReadOnlySpan<byte> bytes)
    {
        Stage.Take(null);
        if (Tables is not { } tables)
        {
            Log.Error($"{name}.cft: there are no tables to play it with");
            return false;
        }
        try
        {
            Stage.Take(ScriptReader.Read(name, bytes, tables));
            return true;
        }
        catch (SourceError error)
        {
            Log.Error(error.Message);
            return false;
        }
    }

    /// <summary>One step; true while the core wants more of them.</summary>
    public bool Update(in PadStatusParam status, int roomFlag)
    {
        Remote.ReadFlag(roomFlag);
        if (Client.Find(SignatureCode.IV, (int)FuncIV.CheckOrvelBlocking) != null && Client.Call(FuncIV.CheckOrvelBlocking) == 0)
            return true;
        Blocks.Game->m_playTime++;
        Pad = new Pad(status);
        Remote.Records.Reach(MessageLayer.OnPreUpdate);
        if (!Pause.Step(Pad))
        {
            World.StepPhases();
            Remote.Records.Reach(MessageLayer.OnPreScriptFrame);
            if (!Stage.StepPassage()) StepWorld();
        }
        Remote.Records.Reach(MessageLayer.OnPostHit);
        Remote.Step();
        Hud.Step(playerSteers: Stage.IsFree && !Pause.IsOn && !Travel.Menu.HasPlayer);
        Layers.Step();
        debugPage.Step(Pad);
        World.SyncUpdate();
        Effects.Step(Camera.Matrix, standsStill: Pause.IsOn && Remote.IsAlone);
        return true;
    }

    public bool LateUpdate()
    {
        World.SyncLateUpdate();
        return true;
    }

    /// <summary>Brings the player's member back to where the zone begins, unless it is only out of a scene's picture.</summary>
    public void Rescue()
    {
        if (World.Party.Own.IsPresent && !Camera.IsHeld) World.Party.Own.Warp(Stage.Start.Position);
    }

    /// <summary>Address of what is known of a map, 0 for an unknown one.</summary>
    public nint DescribeMap(int map)
    {
        const int TopLevel = 2;
        if (Tables?.Places.GetValueOrDefault(map) is not { } place) return 0;

        // The client's own screens count a dungeon's level by its clears, and lists of rooms should show the same.
        var level = place.Place < Land.Dungeons ? Math.Min(Land.Clears(place.Place), TopLevel) : place.Level;
        *Blocks.Stage = new CStageInfo
        {
            m_scriptId = map * 10, m_stageId = (short)place.Place, m_enabled = 1, m_attribute = (byte)(level << 4),
        };
        return (nint)Blocks.Stage;
    }

    /// <summary>Address of the running script's name and line.</summary>
    public nint TraceScript()
    {
        TextCode.EncodeLog($"{Stage.Name}.cft:{Stage.Line}", new(Blocks.Trace, Blocks.TraceSize));
        return (nint)Blocks.Trace;
    }

    public void Dispose() => Blocks.Dispose();

    void StepWorld()
    {
        if (Pad.Pressed(PadStatusFlag.PAD_BUTTON_START)) Stage.Skip();
        Stage.StepRoutines();
        // What a friend sets off from here on begins with the next frame, and may be over within it: as a scene in this one it would
        // let a spell go that is being aimed.
        var isFree = Stage.IsFree;
        Travel.Menu.Step();
        Remote.Records.Reach(MessageLayer.OnPostScriptFrame);
        if (!Stage.IsInPassage) Remote.Wire.Read();
        if (Stage.IsInPassage) return;
        var inScene = !isFree || Travel.Menu.HasPlayer || Pause.IsOn;
        var steering = !inScene && Stage is { IsWorldMap: true, Zone: { } zone } ? Travel.Step(Pad, zone) : Pad;
        World.Step(steering, Camera.View, inScene);
        Camera.Step(World.Party.Own.IsPresent ? World.Party.Own.Position : Stage.Start.Position);
    }
}
