using Velmor.Boundary.Core;
using Velmor.Boundary.Vusk;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Scores;
using Velmor.ContentBuilder.Sounds;

namespace Velmor.Content.Sounds;

/// <summary>Writes the engine's configuration with the orchestra in it, and a bank for every number that a score names.</summary>
static class MusicFiles
{
    const string Folder = "Sounds/scores";

    [Files]
    static void Write(FileMaker files)
    {
        var orchestra = new RecordedOrchestra(Instruments.All);
        var configuration = new ImageWriter(ImageKind.Configuration);
        Mix.AddTo(configuration);
        orchestra.AddTo(configuration);
        files.Write("Sound/driverconfig/vusk.adr.config.bytes", configuration.ToBytes());

        var sources = files.FilesIn(Folder)
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => SourceLine.Parse(file, files.ReadText(file)));
        var taken = new HashSet<int>();
        foreach (var score in sources.Keys.Select(name => new Score(name, sources.GetValueOrDefault))
            .Where(score => score.Numbers.Count > 0))
        {
            var bank = orchestra.BankOf(score, Mix.Music);
            foreach (var number in score.Numbers)
            {
                if (!taken.Add(number)) throw sources[score.Name][0].Error($"another score has the number {number} too");
                files.Write($"Sound/Bgm/Android/music/music{number}.adr.mab.bytes", bank);
            }
        }
        foreach (var piece in Enum.GetValues<CoreMusic>())
            if (!taken.Contains((int)piece)) throw new InvalidOperationException($"no score has the number {(int)piece}, {piece}");
    }
}
