using System.Text.RegularExpressions;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Sounds;
using Velmor.Game.Sound;

namespace Velmor.Content.Sounds;

/// <summary>
/// What is heard when a message opens. A person has a few syllables for telling and for asking; in a staged scene, a message
/// of nobody gets a murmur. Who says what is read from the scripts.
/// </summary>
static partial class Conversations
{
    const int Nobody = 0, Asking = 0;
    const string Listing = "listing.bytes";

    /// <summary>By the number of the person.</summary>
    static Dictionary<int, Throat> People => new()
    {
        [1] = Throats.Of(tribe: 1, voice: 3),
        [2] = Throats.Of(tribe: 2, voice: 1),
        [3] = Throats.Of(tribe: 3, voice: 3),
        [4] = Throats.Of(tribe: 6, voice: 4),
        [5] = Throats.Of(tribe: 8, voice: 3),
        [6] = Throats.Of(tribe: 1, voice: 2),
        [7] = Throats.Of(tribe: 4, voice: 3),
        [9] = Throats.Of(tribe: 7, voice: 2),
        [10] = Throats.Of(tribe: 2, voice: 4),
        [11] = Throats.Of(tribe: 5, voice: 2),
        [12] = Throats.Of(tribe: 6, voice: 3),
        [13] = Throats.Of(tribe: 4, voice: 1),
        [14] = Throats.Of(tribe: 2, voice: 3),
        [15] = Throats.Of(tribe: 7, voice: 2),
        [16] = Throats.Of(tribe: 7, voice: 2),
        [17] = Throats.Of(tribe: 3, voice: 4),
        [19] = Throats.Mascot,
    };

    static (string Letters, float Seconds, float[] Tune)[] Sayings =>
    [
        ("nale", 0.45f, [1, 0, 1, 7]),
        ("holama", 0.6f, [3, 5, 2, 0, -1]),
        ("mado", 0.45f, [1, 4, 1, -2]),
        ("yulena", 0.6f, [0, 2, 5, 1, 0]),
    ];

    [Files]
    static void WritePeople(FileMaker files)
    {
        foreach (var (person, throat) in People)
        {
            var bank = new SoundBank();
            foreach (var (number, (letters, seconds, tune)) in Sayings.Index())
                bank.Add(number, letters, throat.Say(letters, seconds, tune), Mix.Talk);
            VoiceFolder.WriteBank(files, BankOf(person), bank.ToBytes());
        }
    }

    [Files]
    static void WriteScenes(FileMaker files)
    {
        var murmur = new SoundBank()
            .Add(0, "man", Throats.Of(tribe: 1, voice: 1).Say("oho", 0.5f, 0, 1, 5, 0), Mix.Aside)
            .Add(1, "woman", Throats.Of(tribe: 2, voice: 1).Say("oho", 0.5f, 0, 1, 5, 0), Mix.Aside)
            .ToBytes();
        foreach (var scene in Asides(files))
        {
            var banks = scene.Select(line => $"ev_{line.Message:D4}_00.bytes").Distinct().ToList();
            foreach (var bank in banks) VoiceFolder.Write(files, $"{scene.Key}/{bank}", murmur);
            VoiceFolder.Write(files, $"{scene.Key}/{Listing}", System.Text.Encoding.UTF8.GetBytes($"bank\n{string.Join('\n', banks)}\n"));
        }
    }

    [Bundle("resources")]
    static void MakeTables(BundleMaker bundle)
    {
        var people = People;
        var spoken = Lines(bundle).Where(line => line.Stage >= 0 && people.ContainsKey(line.Person));
        bundle.Add("NpcVoiceData", new NpcVoiceDataAsset
        {
            npcVoiceList = [.. spoken.DistinctBy(line => (line.Stage, line.Message, line.Person)).Select(RowOf)],
        });
        bundle.Add("EventVoiceData", new EventVoiceDataAsset
        {
            eventVoiceList = [.. Asides(bundle).Select(scene => RowOf(scene.Key))],
        });
    }

    static string BankOf(int person) => $"npc_{person:D3}";

    static NpcVoiceDataAsset.NpcVoice RowOf(Line line) => new()
    {
        stageId = line.Stage,
        mesId = line.Message,
        npcName = line.Person,
        fileName = BankOf(line.Person),
        soundId = line.Asks ? Asking : 1 + line.Message % (Sayings.Length - 1),
    };

    static EventVoiceDataAsset.EventVoice RowOf(string script) =>
        new() { name = script, scriptName = script, folderName = script, fileName = Listing };

    static IEnumerable<IGrouping<string, Line>> Asides(Maker maker) =>
        Lines(maker).Where(line => line is { IsScene: true, Person: Nobody }).GroupBy(line => line.Script);

    static IEnumerable<Line> Lines(Maker maker)
    {
        foreach (var file in maker.FilesIn("Orvel/scripts"))
        {
            var script = SourceLine.Parse(file, maker.ReadText(file));
            var isScene = script.Any(line => line.Text == "scene");
            var stage = NumberAfter("place", script) ?? -1;
            foreach (var (speech, person) in Speeches(script, Nobody))
                yield return new(Path.GetFileNameWithoutExtension(file), stage, isScene, int.Parse(speech.Groups["message"].Value),
                    speech.Groups["by"].Success ? int.Parse(speech.Groups["by"].Value) : person, speech.Value.StartsWith("ask"));
        }
    }

    static IEnumerable<(Match Speech, int Person)> Speeches(List<SourceLine> lines, int person)
    {
        foreach (var line in lines)
        {
            if (Speech().Match(line.Text) is { Success: true } speech) yield return (speech, person);
            var owner = line.Text.StartsWith("person ") ? NumberAfter("is", line.Children) ?? Nobody : person;
            foreach (var below in Speeches(line.Children, owner)) yield return below;
        }
    }

    static int? NumberAfter(string word, List<SourceLine> lines) =>
        lines.Select(line => line.Text.Split(' ') is [var first, var second, ..] && first == word && int.TryParse(second, out var number)
            ? number
            : (int?)null).FirstOrDefault(number => number != null);

    [GeneratedRegex(@"^(say|ask|tell) (?<message>\d+)( by (?<by>\d+))?")]
    private static partial Regex Speech();

    sealed record Line(string Script, int Stage, bool IsScene, int Message, int Person, bool Asks);
}
