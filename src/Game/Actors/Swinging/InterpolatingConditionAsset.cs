using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Which channels of its swinging bones a model's clips drive. The others are put to rest before the swing.</summary>
public sealed class InterpolatingConditionAsset : DataAsset
{
    [Setting] public string modelName { get; set; } = "";

    [Setting] public ClipInterpolatingCondition[] clips { get; set; } = [];

    public ClipInterpolatingCondition? SearchClipCondition(string clipName)
    {
        foreach (var clip in clips)
            if (clip.name == clipName) return clip;
        return null;
    }

    public sealed class ClipInterpolatingCondition
    {
        [Setting] public string name { get; set; } = "";

        [Setting] public InterpolatingCondition[] bones { get; set; } = [];

        public InterpolatingCondition? SearchCondition(string boneName)
        {
            foreach (var bone in bones)
                if (bone.name == boneName) return bone;
            return null;
        }
    }

    /// <summary>Position, Euler angles and scale of a bone: 0 for each channel that the clip leaves alone.</summary>
    public sealed class InterpolatingCondition
    {
        [Setting] public string name = "";
        [Setting] public int tx, ty, tz;
        [Setting] public int rx, ry, rz;
        [Setting] public int sx, sy, sz;

        internal void ResetUndriven(Transform bone, Vector3 restAngles)
        {
            bone.LocalPosition = Keep(bone.LocalPosition, tx, ty, tz, Vector3.Zero);
            bone.LocalEulerAngles = Keep(bone.LocalEulerAngles, rx, ry, rz, restAngles);
            bone.LocalScale = Keep(bone.LocalScale, sx, sy, sz, Vector3.One);
        }

        static Vector3 Keep(Vector3 now, int x, int y, int z, Vector3 rest) =>
            new(x != 0 ? now.X : rest.X, y != 0 ? now.Y : rest.Y, z != 0 ? now.Z : rest.Z);
    }
}
