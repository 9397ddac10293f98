using Velmor.Boundary.Vusk;

namespace Velmor.ContentBuilder.Scores;

/// <summary>A score turned into notes, with the stresses and the slight unevenness of players.</summary>
sealed class Performance
{
    const int Beat = SoundImage.TicksPerBeat;

    readonly Score score;
    readonly IReadOnlyList<Instrument> orchestra;
    readonly Random luck = new(1);

    public Performance(Score score, IReadOnlyList<Instrument> orchestra)
    {
        this.score = score;
        this.orchestra = orchestra;
        foreach (var section in score.Sections) Perform(section);
    }

    /// <summary>The instruments that play, in the order of the layers.</summary>
    public List<Instrument> Players { get; } = [];

    public List<SectionRecord> Sections { get; } = [];

    public List<NoteRecord> Notes { get; } = [];

    public List<MarkerRecord> Markers { get; } = [];

    int Bar => score.Beats * Beat;

    void Perform(SourceLine section)
    {
        var words = Score.WordsOf(section.Text);
        var next = words[2..] switch
        {
            ["repeats"] => Sections.Count,
            ["ends"] => -1,
            [] when section != score.Sections[^1] => Sections.Count + 1,
            _ => throw section.Error("a section repeats, ends, or leads into the next"),
        };
        var notes = new List<NoteRecord>();
        var ticks = 0;
        foreach (var line in section.Children)
            if (Score.WordsOf(line.Text) is ["marker", var number])
                Markers.Add(new(Sections.Count, ticks, Score.NumberIn(line, number, 0, 7)));
            else ticks += Perform(line, ticks, notes);
        if (ticks == 0) throw section.Error("nothing is played in this section");
        if (Markers is [.., var last] && last.Section == Sections.Count && last.Tick == ticks)
            throw section.Error("a marker stands before a phrase, not at the end");
        Sections.Add(new(new(words[1]), ticks / Bar, next, Notes.Count, notes.Count));
        Notes.AddRange(notes.OrderBy(note => note.Tick));
    }

    /// <summary>Plays a line "PHRASE [BARS]: INSTRUMENT WHAT [HOW], ..." and answers its ticks.</summary>
    int Perform(SourceLine line, int start, List<NoteRecord> notes)
    {
        if (line.Text.Split(':') is not [var head, var parts] || Score.WordsOf(head) is not [var name, .. var bars])
            throw line.Error("a line of a section names a phrase, and after a colon who plays what");
        var phrase = score.PhraseNamed(name, line);
        var ticks = bars is [var count] ? Score.NumberIn(line, count, 1, phrase.Chords.Ticks / Bar) * Bar : phrase.Chords.Ticks;
        foreach (var part in parts.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Score.WordsOf(part) is not [var player, var what, .. var manners]) throw line.Error($"\"{part}\" says not who plays what");
            var instrument = orchestra.FirstOrDefault(one => one.Name == player)
                ?? throw line.Error($"there is no instrument \"{player}\"");
            var (shift, strength) = MannerOf(manners, line);
            foreach (var stroke in new Part(score, phrase, ticks, instrument).Play(what, line))
                notes.AddRange(NotesOf(stroke with
                {
                    Tick = start + stroke.Tick, Keys = [.. stroke.Keys.Select(key => key + shift)], Strength = stroke.Strength * strength,
                }, instrument, line));
        }
        return ticks;
    }

    static (int Shift, float Strength) MannerOf(string[] words, SourceLine line) => words.Aggregate((Shift: 0, Strength: 1f),
        (manner, word) => word switch
        {
            "up" => manner with { Shift = manner.Shift + 12 },
            "down" => manner with { Shift = manner.Shift - 12 },
            "soft" => manner with { Strength = manner.Strength * 0.6f },
            "loud" => manner with { Strength = manner.Strength * 1.4f },
            _ => throw line.Error($"a part is played up, down, soft or loud, not \"{word}\""),
        });

    IEnumerable<NoteRecord> NotesOf(Stroke stroke, Instrument instrument, SourceLine line)
    {
        const int Strum = 2, Breath = 3;
        if (!Players.Contains(instrument)) Players.Add(instrument);
        var stress = stroke.Tick % Bar == 0 ? 1 : stroke.Tick % Beat == 0 ? 0.92f : 0.82f;
        foreach (var (index, key) in stroke.Keys.Index())
        {
            if (key < instrument.Lowest || key > instrument.Highest)
                throw line.Error($"the {instrument.Name} reaches from key {instrument.Lowest} to {instrument.Highest}, not to {key}");
            var strength = instrument.Volume * stroke.Strength * stress * (0.93f + 0.14f * luck.NextSingle());
            var late = index * Strum + luck.Next(2);
            yield return new(stroke.Tick + late, (ushort)Math.Max(1, stroke.Ticks - late - Breath),
                (byte)Players.IndexOf(instrument), (byte)key, strength);
        }
    }
}
