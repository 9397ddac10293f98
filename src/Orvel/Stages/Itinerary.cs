using System.Text;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Caravan;
using Velmor.Orvel.Memory;

namespace Velmor.Orvel.Stages;

/// <summary>
/// The way from script to script. Scripts whose names differ only in their last number, like "gob_0" and "gob_1", are the
/// parts of one stage; what is gone from it and what was scored in it last until another stage begins.
/// </summary>
sealed unsafe class Itinerary(Core core)
{
    public const string WorldScript = "world";

    const int PartsOfAStage = 10;

    bool resumes, isOver;

    /// <summary>The running script was started from a resume save.</summary>
    public bool IsResumed { get; private set; }

    /// <summary>The script that ran before this one.</summary>
    public string Former { get; private set; } = "";

    /// <summary>The running script is the first of its stage.</summary>
    public bool BeginsStage => AreApart(Former, core.Stage.Name);

    Span<byte> SavedFormer => new(core.Blocks.FormerScript, Blocks.ScriptNameSize);

    public static int PartOf(string script) => script is [.., '_', >= '0' and <= '9'] ? script[^1] - '0' : 0;

    public static string StemOf(string script) => script is [.., '_', >= '0' and <= '9'] ? script[..^2] : script;

    public static bool AreApart(string one, string other) => one == other || StemOf(one) != StemOf(other);

    /// <summary>Asks the client for a script. It takes its resume save before it tells of the change, so all is noted now.</summary>
    public void Ask(string script, bool newGame = false)
    {
        Note(script);
        var place = core.Tables?.Stages.TryGetValue(StemOf(script), out var stage) == true ? core.Tables.Places[stage].Place : -1;
        // From the map the way leads into a dungeon, into a town that its sign has named, or into a scene on the road there.
        if (script == WorldScript || core.Stage.IsWorldMap && place >= Land.Dungeons) core.Travel.Signs.NotePlace();
        else if (place >= 0) core.Blocks.Game->m_location = place;
        if (AreApart(core.Stage.Name, script)) core.Music.Leave();
        var change = new ChangeScriptParam { isNewGame = newGame ? 1 : 0, stageId = IdOf(script) };
        FixedText.Write(change.filename, script);
        core.Client.Call(FuncVP.ChangeScript, ref change);
    }

    /// <summary>The next change comes from a resume save, whose former script and spawn bits have been written already.</summary>
    public void Resume(bool does) => resumes = does;

    /// <summary>The next script begins a stage, even if it is a part of this one.</summary>
    public void EndStage() => isOver = true;

    public void Change(string script)
    {
        IsResumed = resumes;
        resumes = false;
        if (!IsResumed) Note(script);
        isOver = false;
        var end = SavedFormer.IndexOf((byte)0);
        Former = Encoding.UTF8.GetString(end < 0 ? SavedFormer : SavedFormer[..end]);

        // A fight that is won is saved in the middle of its stage, and what is gone from there must not be missing here.
        if (IsResumed && AreApart(Former, script)) core.Spawns.Clear();
    }

    // Scenes belong to no stage; with their 0 the client takes no resume save.
    int IdOf(string script) =>
        core.Tables?.Stages.TryGetValue(StemOf(script), out var stage) == true ? stage * PartsOfAStage + PartOf(script) : 0;

    void Note(string next)
    {
        var former = isOver ? "" : core.Stage.Name;
        FixedText.Write(SavedFormer, former);
        if (AreApart(former, next)) core.Spawns.Clear();
    }
}
