using System.Text.RegularExpressions;
using Velmor.Boundary.Core;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Sounds;

namespace Velmor.Content.Sounds;

/// <summary>The narrator murmurs each page for as long as its English text takes to read, with a breath between the lines.</summary>
static partial class Narrations
{
    const string Texts = "Orvel/us/c_system.cfd";
    const float LettersPerSecond = 11, SyllablesPerSecond = 4;

    static (CoreVoice Voice, int Message)[] Told => [(CoreVoice.Opening, 2201), (CoreVoice.Ending, 2301), (CoreVoice.Defeat, 2401)];

    [Files]
    static void Write(FileMaker files)
    {
        var messages = SourceLine.Parse(Texts, files.ReadText(Texts)).Single(table => table.Text == "messages").Children;
        foreach (var (voice, number) in Told)
        {
            var text = string.Join('\n', messages.Single(message => message.Text == $"{number}").Children.Select(line => line.Text));
            var bank = new SoundBank();
            foreach (var (page, words) in Tag().Replace(text, "").Split(["\n---\n", "\n~~~\n"], StringSplitOptions.None).Index())
                bank.Add(page, $"{voice}", Murmur(words, new Random(number + page)), Mix.Narration);
            VoiceFolder.Write(files, $"str{(int)voice:D4}.adr.sab.bytes", bank.ToBytes());
        }
    }

    static Recording Murmur(string page, Random luck)
    {
        string[] syllables = ["ma", "lo", "nu", "de", "wa", "le", "mo", "na", "yo", "li", "ho", "du"];
        var lines = page.Split('\n').Select(line =>
        {
            var seconds = line.Length / LettersPerSecond;
            var said = luck.GetItems(syllables, Math.Max(1, (int)(seconds * SyllablesPerSecond)));
            // The voice sinks along the line, and at its end falls for a full stop or stays up for more.
            var tune = said.Select((_, index) => 2 - 3f * index / said.Length + luck.NextSingle() * 3).Append(line.EndsWith('.') ? -4 : 2);
            return Throats.Narrator.Say(string.Concat(said) + "  ", seconds, [.. tune]);
        }).ToList();
        return lines[0] with { Samples = [.. lines.SelectMany(line => line.Samples)] };
    }

    [GeneratedRegex("{[^}]*}")]
    private static partial Regex Tag();
}
