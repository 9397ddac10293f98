using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// For runs that check the game: makes errors of visible texts that don't fit their rectangles, and of whatever texts ask for
/// in vain.
/// </summary>
public sealed class TextInspector
{
    /// <summary>A text is judged once it and its rectangle have stayed the same for this many frames: sheets grow and shrink.</summary>
    const int FramesAtRest = 3;

    readonly World world;
    readonly List<Label> labels = [];
    Dictionary<Label, Misfit> misfits = [];
    Dictionary<Label, Misfit> misfitsBefore = [];

    public TextInspector(World world)
    {
        this.world = world;
        TextLibrary.Of(world).MissingLevel = LogLevel.Error;
        world.Join(FramePhase.End, Inspect);
    }

    void Inspect()
    {
        (misfits, misfitsBefore) = (misfitsBefore, misfits);
        misfits.Clear();
        labels.Clear();
        world.FindAll(labels);
        foreach (var label in labels)
            if (label.IsRunning && !label.Fits && label.Color.A > 0 && Sight.IsVisible(label.Owner)) Note(label);
    }

    void Note(Label label)
    {
        var (text, room) = (label.Text, label.Rect.Size);
        var frames = misfitsBefore.TryGetValue(label, out var before) && before.Text == text && before.Room == room ? before.Frames + 1 : 1;
        misfits[label] = new Misfit(text, room, frames);
        if (frames != FramesAtRest) return;
        var size = label.TextSize;
        world.Log.Error(
            $"The text \"{text}\" doesn't fit {Sight.PathOf(label.Owner)}: it needs {size.X:0} x {size.Y:0} and "
                + $"has {room.X:0} x {room.Y:0}");
    }

    readonly record struct Misfit(string Text, Vector2 Room, int Frames);
}
