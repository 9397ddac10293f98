/*
 * Performs one tiny song with two made-up instruments and compares the notes, markers and
 * mistakes. Each test puts its own words into Song with Replace, Perform plays the result, and
 * NotesOf writes the notes as short text. The words to be replaced must therefore stand in Song
 * exactly as the tests spell them.
 */
using Velmor.ContentBuilder.Scores;

namespace Velmor.ContentBuilder.Tests;

public sealed class ScoreTests
{
    /// <summary>
    /// A bar has 2 beats, which is 4 half beats, and "transpose 2" lifts every note by two keys. So
    /// e5, key 76, sounds as 78 at 0, g5 as 81 at 3, and a5 opens the second bar as 83 at 4.
    /// </summary>
    const string Song = """
        beats 2
        transpose 2
        phrase theme
            chords C | Am G/B
            tune e5 - . g5 | a5
            low e4 | g4
        figure held B
        figure walk B >
        section all repeats
            theme: pipe PART
        """;

    /// <summary>Each note as its key, and after @ the half beat on which it begins.</summary>
    [Theory]
    [InlineData("tune", "78@0 81@3 83@4")]
    [InlineData("tune down", "66@0 69@3 71@4")]
    [InlineData("second", "74@0 74@4")]
    [InlineData("held", "62@0 71@4 61@6")]
    [InlineData("low", "66@0 69@4")]
    public void APartFollowsTuneAndChords(string part, string notes) =>
        Assert.Equal(notes, NotesOf(Song.Replace("PART", part)));

    /// <summary>
    /// "1" plays the first bar alone. "2-2 -3" plays the second bar three keys lower, 83 - 3 = 80,
    /// and it begins at 0 and not at 4.
    /// </summary>
    [Theory]
    [InlineData("theme 1", "78@0 81@3")]
    [InlineData("theme 2-2 -3", "80@0")]
    public void APassageIsAPartOfAPhraseOrInAnotherKey(string passage, string notes) =>
        Assert.Equal(notes, NotesOf(Song.Replace("theme:", $"{passage}:").Replace("PART", "tune")));

    /// <summary>
    /// Lifted by two keys, the chords C, Am and G/B have the bass notes 38, 35 and 37. From 38 the
    /// bass goes 3 down to 35 rather than 9 up to 47, by way of 33.
    /// </summary>
    [Fact]
    public void ABassGoesTheShortestWayAndLeadsToTheNextChord() =>
        Assert.Equal("38@0 33@2 35@4 37@6", NotesOf(Song.Replace("pipe PART", "bass walk")));

    [Fact]
    public void ASwellGoesFromOneMarkToTheOther()
    {
        var notes = Perform(Song.Replace("theme:", "theme p<f:").Replace("PART", "tune")).Notes;
        Assert.True(notes[^1].Strength > notes[0].Strength * 1.3f);
    }

    /// <summary>
    /// The phrase lasts 2 bars of 2 beats with 96 ticks each, so the second one and its marker
    /// begin at tick 384.
    /// </summary>
    [Fact]
    public void AMarkerStandsWhereTheNextPhraseBegins() =>
        Assert.Equal([new(0, 2 * 2 * 96, 3)], Perform(Song.Replace("PART", "tune\n    marker 3\n    theme: pipe tune")).Markers);

    [Theory]
    [InlineData("pipe tune", "pipe tune\n    marker 3", "song:9: a marker stands before a phrase")]
    [InlineData("e5 - . g5", "e5 - . g5 g5", "song:5: \"e5 - . g5 g5\" doesn't part")]
    [InlineData("| a5", "", "song:3: chords and tune")]
    [InlineData("g5", "h5", "song:5: \"h5\" is no note")]
    [InlineData("a5", "a7", "song:10: the pipe reaches")]
    [InlineData("pipe", "tuba", "song:10: there is no instrument")]
    [InlineData(" repeats", "", "song:9: a section repeats")]
    public void AMistakeIsToldWithItsLine(string right, string wrong, string told) =>
        Assert.StartsWith(told, Assert.Throws<SourceError>(() => Perform(Song.Replace("PART", "tune").Replace(right, wrong))).Message);

    /// <summary>Players are up to a sixth of a half beat early or late.</summary>
    static string NotesOf(string text) =>
        string.Join(' ', Perform(text).Notes.Select(note => $"{note.Key}@{Math.Round(note.Tick / 48.0)}"));

    /// <summary>
    /// Whatever name the score asks for, it gets this text. The instruments return null in place of
    /// a sound, which will do while only notes and markers are looked at.
    /// </summary>
    static Performance Perform(string text) => new(new Score("song", name => SourceLine.Parse(name, text)),
        [new Instrument("pipe", 48, 90, 60, 1, 0, 0, 1, _ => null!), new Instrument("bass", 33, 60, 36, 1, 0, 0, 1, _ => null!)]);
}
