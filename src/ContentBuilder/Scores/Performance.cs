/*
 * Performs all sections of a score as soon as it is made, and fills the lists of players,
 * sections, notes and markers. For each section, one Perform finds what comes next and hands line
 * after line to the other, which lets a Part make strokes and NotesOf turn them into notes.
 * Players last through the whole piece, and a note names its player by his place in the list, so
 * that order must not change. Markers and sections name a section by its place too.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.ContentBuilder.Scores;

/// <summary>A score turned into notes, as people would play them.</summary>
sealed class Performance
{
    const int Beat = SoundImage.TicksPerBeat;

    readonly Score score;
    readonly IReadOnlyList<Instrument> orchestra;

    public Performance(Score score, IReadOnlyList<Instrument> orchestra)
    {
        this.score = score;
        this.orchestra = orchestra;
        foreach (var section in score.Sections) Perform(section);
    }

    /// <summary>Those who play, in the order of the layers.</summary>
    public List<Player> Players { get; } = [];

    public List<SectionRecord> Sections { get; } = [];

    public List<NoteRecord> Notes { get; } = [];

    public List<MarkerRecord> Markers { get; } = [];

    int Bar => score.Beats * Beat;

    static bool IsMarker(SourceLine line) => Score.WordsOf(line.Text)[0] == "marker";

    void Perform(SourceLine section)
    {
        var words = Score.WordsOf(section.Text);
        // The section is added only at the end of this method, so Sections.Count is its own place
        // here: "repeats" leads back to it, no word leads to the one after, and -1 leads nowhere.
        var next = words[2..] switch
        {
            ["repeats"] => Sections.Count,
            ["ends"] => -1,
            [] when section != score.Sections[^1] => Sections.Count + 1,
            _ => throw section.Error("a section repeats, ends, or leads into the next"),
        };
        var lines = section.Children.Where(line => !IsMarker(line)).ToList();
        if (lines.Count == 0) throw section.Error("nothing is played in this section");
        if (IsMarker(section.Children[^1])) throw section.Error("a marker stands before a phrase, not at the end");
        var notes = new List<NoteRecord>();
        var ticks = 0;
        foreach (var line in section.Children)
        {
            if (Score.WordsOf(line.Text) is ["marker", var number])
            {
                Markers.Add(new(Sections.Count, ticks, Score.NumberIn(line, number, 0, 7)));
                continue;
            }
            // The follower gives the chord to which a bass can lead. After the last line it comes
            // from the next section, or from this one if it repeats.
            var follower = line != lines[^1] ? lines[lines.IndexOf(line) + 1]
                : next < 0 ? null : score.Sections[next].Children.First(one => !IsMarker(one));
            ticks += Perform(line, follower, ticks, notes);
        }
        // This comes before AddRange, while Notes.Count is still the place of the section's first
        // note.
        Sections.Add(new(new(words[1]), ticks / Bar, next, Notes.Count, notes.Count));
        // Lean and lateness can push a note over the edge: tick -3 becomes 0. The parts were
        // played one after another, so they must be sorted by time.
        Notes.AddRange(notes.Select(note => note with { Tick = Math.Clamp(note.Tick, 0, ticks - 1) }).OrderBy(note => note.Tick));
    }

    /// <summary>Plays a line "PASSAGE: INSTRUMENT WHAT [HOW], ..." and answers its ticks.</summary>
    int Perform(SourceLine line, SourceLine? follower, int start, List<NoteRecord> notes)
    {
        if (line.Text.Split(':') is not [_, var parts]) throw line.Error("a line of a section says after a colon who plays what");
        // Only its first chord is read, so this passage needs no follower of its own.
        var next = follower == null ? null : new Passage(score, follower, Bar, null).Harmony.First;
        var passage = new Passage(score, line, Bar, next);
        foreach (var part in parts.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Score.WordsOf(part) is not [var name, var what, .. var manners]) throw line.Error($"\"{part}\" says not who plays what");
            var instrument = orchestra.FirstOrDefault(one => one.Name == name) ?? throw line.Error($"there is no instrument \"{name}\"");
            var manner = Manner.Of(manners, line);
            var player = PlayerOf(instrument, manner.IsFar, line);
            var strokes = new Part(score, passage, instrument, manner.Shift).Play(what, line);
            if (manner.IsFree) strokes = Ornaments.Adorn(strokes, passage.Harmony, player.Luck);
            // Only a figure may lose strokes; a written voice and the second are kept whole.
            var accompanies = what != "second" && !passage.Phrase.Voices.ContainsKey(what);
            foreach (var stroke in strokes)
                if (!accompanies || !player.LeavesOut(stroke)) notes.AddRange(NotesOf(stroke, player, manner, passage, start, line));
        }
        return passage.Stretch.Ticks;
    }

    /// <summary>
    /// One instrument, near and far, makes two players; otherwise the known one goes on with his
    /// luck and his drift.
    /// </summary>
    Player PlayerOf(Instrument instrument, bool isFar, SourceLine line)
    {
        const int Most = 16;
        if (Players.Find(one => one.Instrument == instrument && one.IsFar == isFar) is { } known) return known;
        if (Players.Count == Most) throw line.Error($"a piece has {Most} players at most");
        var player = new Player(instrument, isFar);
        Players.Add(player);
        return player;
    }

    IEnumerable<NoteRecord> NotesOf(Stroke stroke, Player player, Manner manner, Passage passage, int start, SourceLine line)
    {
        const int Strum = 2, Breath = 3;
        var instrument = player.Instrument;
        var stress = stroke.Tick % Bar == 0 ? 1 : stroke.Tick % Beat == 0 ? 0.9f : 0.78f;
        // Asked once for the whole stroke, so that its keys drift together.
        var (late, force) = player.Feel();
        var tick = start + stroke.Tick + Passage.LeanAt(stroke.Tick, Bar) + late;
        var strength = instrument.Volume * stroke.Strength * manner.Strength * stress * force * passage.StrengthAt(stroke.Tick, Bar);
        foreach (var (index, written) in stroke.Keys.Index())
        {
            var key = written + manner.Shift;
            if (key < instrument.Lowest || key > instrument.Highest)
                throw line.Error($"the {instrument.Name} reaches from key {instrument.Lowest} to {instrument.Highest}, not to {key}");
            // Keys start 2 ticks apart but end together, 3 ticks before the stroke does: the third
            // starts 4 late and lasts Ticks - 7. However short the stroke, 1 tick is left.
            yield return new((int)MathF.Round(tick) + index * Strum, (ushort)Math.Max(1, stroke.Ticks - index * Strum - Breath),
                (byte)Players.IndexOf(player), (byte)key, strength);
        }
    }
}
