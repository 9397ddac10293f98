using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Turns a description of poses over time into a clip.</summary>
public static class Clips
{
    const int KeysPerSecond = 30;

    /// <summary>
    /// Records a motion. The writer bends the pose for a part of the motion from 0 to 1; in a loop the pose at 1 must be
    /// that at 0.
    /// </summary>
    public static AnimationClip Record(Skeleton bones, string name, float seconds, bool loops, Action<Pose, float> write)
    {
        var count = Math.Max(1, (int)MathF.Round(seconds * KeysPerSecond));
        var length = (float)count / KeysPerSecond;
        var poses = new Pose[count + 1];
        for (var i = 0; i <= count; i++) write(poses[i] = new Pose(bones), (float)i / count);
        var clip = new AnimationClip { Name = name, Length = length, Loops = loops };
        foreach (var bone in bones.Bones)
        {
            clip.Tracks.Add(new AnimationTrack
            {
                Path = bone.Path,
                Positions = Thin(Keys(p => bone.NodePosition(p.LocalAt(bone))), Vector3.Lerp,
                    (a, b) => Vector3.Distance(a, b) < 0.004f),
                Rotations = Thin(Keys(p => bone.NodeRotation(p.LocalTurn(bone))), Quaternion.Slerp,
                    (a, b) => MathF.Abs(Quaternion.Dot(a, b)) > 0.999998f),
                Scales = Thin(Keys(p => bone.NodeScale(p.LocalScale(bone))), Vector3.Lerp,
                    (a, b) => Vector3.Distance(a, b) < 0.002f),
            });
        }
        return clip;

        Key<T>[] Keys<T>(Func<Pose, T> read) => [.. poses.Select((p, i) => new Key<T>((float)i / KeysPerSecond, read(p)))];
    }

    /// <summary>Leaves out the keys that lie on the way between their neighbours.</summary>
    static Key<T>[] Thin<T>(Key<T>[] keys, Func<T, T, float, T> between, Func<T, T, bool> same)
    {
        var kept = new List<Key<T>> { keys[0] };
        var start = 0;
        for (var end = 2; end < keys.Length; end++)
        {
            if (Enumerable.Range(start + 1, end - start - 1)
                .All(i => same(keys[i].Value, between(keys[start].Value, keys[end].Value, (float)(i - start) / (end - start))))) continue;
            kept.Add(keys[end - 1]);
            start = end - 1;
        }
        if (kept.Count > 1 || !same(keys[0].Value, keys[^1].Value)) kept.Add(keys[^1]);
        return [.. kept];
    }
}
