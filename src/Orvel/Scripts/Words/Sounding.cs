using Velmor.Boundary.Core;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Music, sounds and voices, by their names in the tables of cues.</summary>
static class Sounding
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // music PIECE [FRAMES], which the one before fades into; music off [FRAMES]
        ["music"] = (line, _) => line.Has("off")
            ? Deed.With(Frames(line), (core, frames) => core.Music.Stop(frames))
            : Deed.With((Piece: line.Name<CoreMusic>("a piece of music"), Frames: Frames(line)), (core, a) =>
                core.Music.Play(a.Piece, a.Frames)),

        // sound SOUND [at NAME]
        ["sound"] = (line, reader) =>
            Deed.With((Sound: line.Name<CoreSound>("a sound"), Source: line.Has("at") ? reader.Named(line) : null), (core, a) =>
            {
                if (a.Source == null) core.Sound.Play(a.Sound);
                else core.Sound.Play(a.Sound, core.World.PositionOf(a.Source.Placement));
            }),

        // pitch SOUND FACTOR, of one that plays
        ["pitch"] = (line, _) =>
            Deed.With((Sound: line.Name<CoreSound>("a sound"), Pitch: line.Real("a factor")), (core, a) =>
                core.Sound.Bend(a.Sound, a.Pitch)),

        // voice NARRATION on|off
        ["voice"] = (line, _) =>
            Deed.With((Voice: line.Name<CoreVoice>("a narration"), On: line.IsOn()), (core, a) => core.Sound.Speak(a.Voice, a.On)),

        // cry NUMBER, in the voice of the player's member
        ["cry"] = (line, _) => Deed.With(
            line.Number("a voice", 0, 999), (core, voice) => core.Client.Call(FuncVOI.PlayPcVoice, core.World.Party.Own.Handle, voice)),
    };

    static int Frames(Line line) => line.AtEnd ? 0 : line.Number("frames", 0, 600);
}
