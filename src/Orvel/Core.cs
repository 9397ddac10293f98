using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Stages;
using Velmor.Orvel.Tables;
using Velmor.Orvel.World;

namespace Velmor.Orvel;

/// <summary>The world simulation from creation to release. Everything it does happens inside one of its entries.</summary>
sealed unsafe class Core : IDisposable
{
    const int English = 2;

    public Core(int seed, CallRecorder recorder)
    {
        Client.Listener = recorder.Asked;
        Log = new Log(Client);
        Dice = new Dice(seed);
        Light = new Light(Client, Blocks);
        Fur = new Fur(Blocks);
        Screen = new Screen(this);
        Sound = new Sound(this);
        Talk = new Talk(this);
        Pause = new Pause(this);
        Travel = new Travel(this);
        Remote = new Remote(this);
        Counter = new Counter(this);
        Roster = new Roster(this);
        Mailbox = new Mailbox(this);
        Progress = new Progress(this);
        Rewards = new Rewards(this);
        Diary = new Diary(this);
        Effects = new World.Effects(this);
        Camera = new Camera(this);
        World = new WorldObjects(this);
        Stage = new Stage(this);
        Roster.BeginAnew();
        Blocks.Game->m_workConst.m_bSinglePlay = 1;
    }

    public CoreCallbacks Client { get; } = new();

    public Blocks Blocks { get; } = new();

    public Log Log { get; }

    public Dice Dice { get; }

    public Light Light { get; }

    public Screen Screen { get; }

    public Sound Sound { get; }

    public Talk Talk { get; }

    public Pause Pause { get; }

    public Travel Travel { get; }

    public Remote Remote { get; }

    public Counter Counter { get; }

    public Roster Roster { get; }

    public Mailbox Mailbox { get; }

    public Progress Progress { get; }

    public Rewards Rewards { get; }

    public Diary Diary { get; }

    public Fur Fur { get; }

    public World.Effects Effects { get; }

    public Camera Camera { get; }

    public WorldObjects World { get; }

    public Stage Stage { get; }

    /// <summary>The tables of the current language; null until they are handed over, and when they cannot be read.</summary>
    public GameTables? Tables { get; private set; }

    public int Language { get; private set; } = English;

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
        FixedText.Write(new(Blocks.FormerScript, Blocks.ScriptNameSize), Stage.Name);
        Pause.End();
        Stage.Leave();
        Sound.Forget();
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

    public void ChangeScript(string name, bool newGame, int stage)
    {
        var change = new ChangeScriptParam { isNewGame = newGame ? 1 : 0, stageId = stage };
        FixedText.Write(change.filename, name);
        Client.Call(FuncVP.ChangeScript, ref change);
    }

    /// <summary>One step; true while the core wants more of them.</summary>
    public bool Update(in PadStatusParam status, int roomFlag)
    {
        Remote.ReadFlag(roomFlag);
        if (Client.Find(SignatureCode.IV, (int)FuncIV.CheckOrvelBlocking) != null && Client.Call(FuncIV.CheckOrvelBlocking) == 0)
            return true;
        Blocks.Game->m_playTime++;
        var pad = new Pad(status);
        if (!Pause.Step(pad))
        {
            World.StepPhases();
            if (!Stage.StepPassage()) StepWorld(pad);
        }
        World.SyncUpdate();
        Effects.Step(Camera.Matrix);
        return true;
    }

    public bool LateUpdate()
    {
        World.SyncLateUpdate();
        return true;
    }

    /// <summary>Brings the player's member back to where the zone begins.</summary>
    public void Rescue() => World.Party.Own.Position = Stage.Start;

    /// <summary>Address of what is known of a map, 0 for an unknown one.</summary>
    public nint DescribeMap(int map)
    {
        if (Tables?.Places.GetValueOrDefault(map) is not { } place) return 0;
        *Blocks.Stage = new CStageInfo
        {
            m_scriptId = map * 10, m_stageId = (short)place.Place, m_enabled = 1, m_attribute = (byte)(place.Level << 4),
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

    void StepWorld(in Pad pad)
    {
        if (pad.Pressed(PadStatusFlag.PAD_BUTTON_START)) Stage.Skip();
        Stage.StepRoutines();
        var inScene = !Stage.IsFree;
        var leads = !inScene && !(Stage.IsWorldMap && Travel.Step(pad));
        World.Step(leads ? pad : default, Camera.View, inScene);
        Camera.Step(World.Party.Own.Position);
    }
}
