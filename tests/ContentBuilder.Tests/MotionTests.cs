/*
 * Plays the clips of models by plain arithmetic, without a world, to check that loops close and
 * that feet don't slide. At reads one track at a given time, and PlaceOf joins the tracks of a
 * bone with those of its parents to place it within the model.
 */
using System.Numerics;
using Velmor.Content.Creatures;
using Velmor.Content.People;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Tests;

public sealed class MotionTests
{
    public static TheoryData<Model> Models => [new Dovran(100), new Pimsy(400), new Oska(500), new Varlin(800), new Zibbo(),
        new Bulbin(default, default, default), new Brambler(default, default, default), new Wispmoth(default, default),
        new Cragmaw()];

    [Theory, MemberData(nameof(Models))]
    public void Loops_end_as_they_begin(Model model)
    {
        var figure = model.Shape();
        foreach (var clip in figure.Clips.Where(c => c.Loops))
        foreach (var bone in figure.Bones.Bones)
        {
            var (begin, end) = (PlaceOf(bone, clip, 0), PlaceOf(bone, clip, clip.Length));
            Assert.True(Vector3.Distance(begin.Translation, end.Translation) < 0.05f, $"{clip.Name} jerks at {bone.Name}");
        }
    }

    /// <summary>People run 1.8 units in a thirtieth of a second; beasts have a speed of their own.</summary>
    [Theory]
    [InlineData("c100", "run", 54)]
    [InlineData("c400", "run", 54)]
    [InlineData("c500", "carry", 54)]
    [InlineData("c800", "walk", 24)]
    [InlineData("m002", "run", 21)]
    [InlineData("m020", "run", 27)]
    public void Feet_stay_where_they_stand(string name, string motion, float speed)
    {
        Model model = name switch
        {
            "c100" => new Dovran(100),
            "c400" => new Pimsy(400),
            "c500" => new Oska(500),
            "c800" => new Varlin(800),
            "m002" => new Brambler(default, default, default),
            _ => new Cragmaw(),
        };
        var figure = model.Shape();
        var clip = figure.Clips.Single(c => c.Name == motion);
        var foot = figure.Bones["r_foot"];
        var steps = 0;
        // Stops at the last whole frame: a clip of one second gives the steps 0 to 29.
        for (var frame = 0; (frame + 1) / 30f <= clip.Length; frame++)
        {
            var (a, b) = (PlaceOf(foot, clip, frame / 30f).Translation, PlaceOf(foot, clip, (frame + 1) / 30f).Translation);
            // Only a step that both begins and ends within 0.05 of the foot's resting height
            // counts as standing.
            if (a.Y > foot.At.Y + 0.05f || b.Y > foot.At.Y + 0.05f) continue;
            steps++;
            // The figure moves on the spot, so a standing foot must go back along Z as fast as the
            // body would go forward. For a speed of 54 units a second, 50.22 to 57.78 will do.
            Assert.InRange((a.Z - b.Z) * 30, speed * 0.93f, speed * 1.07f);
        }
        // If every step were skipped, the loop would have checked nothing and the test would pass.
        Assert.True(steps > 0, "the foot never stands");
    }

    static Matrix4x4 PlaceOf(Bone bone, AnimationClip clip, float time)
    {
        // The clip must have exactly one track for the bone and for each of its parents, or Single
        // throws.
        var track = clip.Tracks.Single(t => t.Path == bone.Path);
        // With these matrices the left one works first: scale, then rotation, then position, and
        // after them the parent's place.
        var own = Matrix4x4.CreateScale(At(track.Scales, time, Vector3.Lerp)) * Matrix4x4.CreateFromQuaternion(At(track.Rotations, time,
            Quaternion.Slerp))
            * Matrix4x4.CreateTranslation(At(track.Positions, time, Vector3.Lerp));
        return bone.Parent is null ? own : own * PlaceOf(bone.Parent, clip, time);
    }

    static T At<T>(Key<T>[] keys, float time, Func<T, T, float, T> between)
    {
        // Finds the first key after the given time; the keys must be in order and there must be at
        // least one. Before the first key or after the last, that key's value holds. With keys at
        // 0 and 0.5, time 0.2 lies 0.4 of the way between. The later key is strictly after the
        // time, so the divisor is never zero.
        var next = Array.FindIndex(keys, k => k.Time > time);
        if (next <= 0) return next < 0 ? keys[^1].Value : keys[0].Value;
        return between(keys[next - 1].Value, keys[next].Value, (time - keys[next - 1].Time) / (keys[next].Time - keys[next - 1].Time));
    }
}
