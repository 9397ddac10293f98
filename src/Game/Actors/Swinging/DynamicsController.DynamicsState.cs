using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Actors;

partial class DynamicsController
{
    /// <summary>One swinging bone: it points at a tip that hangs on a damped spring behind the tip of the motion.</summary>
    sealed class DynamicsState(Transform bone, DynamicsAsset.Data data, float boneLength)
    {
        const float boneMinLen = 0.0001f;

        /// <summary>From this cosine on, two directions count as one.</summary>
        const float Parallel = 0.99999f;

        const float WeakestGust = 0.5f;

        /// <summary>The swinging tip, in the world.</summary>
        Vector3 orgPos = bone.Position - bone.Right * boneLength;

        Vector3 velocity;
        Quaternion prevQuat = Quaternion.Identity;
        (Vector3 Position, Quaternion Rotation, Vector3 Scale) pose;

        public Transform Bone => bone;

        public void Backup() => pose = (bone.LocalPosition, bone.LocalRotation, bone.LocalScale);

        public void Restore() => bone.SetLocal(pose.Position, pose.Rotation, pose.Scale);

        public void Update(Vector3 wind, bool isInit, bool isPaused)
        {
            if (boneLength < boneMinLen) return;
            if (isInit) (orgPos, velocity) = (bone.Position - bone.Right * boneLength, Vector3.Zero);
            else if (isPaused) bone.Rotation = prevQuat * bone.Rotation;
            else Swing(wind);
        }

        /// <summary>Turns a way around an axis until its angle from the bone toward one side lies in the range.</summary>
        static Vector3 Limit(Vector3 way, DynamicsAsset.Range range, Vector3 along, Vector3 side, Vector3 axis)
        {
            if (!range.isUsing) return way;
            var angle = float.RadiansToDegrees(MathF.Atan2(Vector3.Dot(side, way), Vector3.Dot(along, way)));
            var correction = angle <= range.minValue ? range.minValue - angle : MathF.Min(range.maxValue - angle, 0);
            return Vector3.Transform(way, Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(correction)));
        }

        void Swing(Vector3 wind)
        {
            var (root, rotation) = (bone.Position, bone.Rotation);
            var along = Vector3.Transform(-Vector3.UnitX, rotation);
            var up = Vector3.Transform(Vector3.UnitY, rotation);
            var forward = Vector3.Transform(Vector3.UnitZ, rotation);

            var gust = float.Lerp(WeakestGust, 1, Whim.Dice.NextSingle());
            velocity += root + along * boneLength - orgPos + wind * gust * data.wind;
            var way = orgPos + velocity * data.strength - root;
            velocity *= data.damp;

            way = Limit(way, data.range[0], along, side: forward, axis: up);
            way = Limit(way, data.range[1], along, side: up, axis: -forward);
            way = way == Vector3.Zero ? along : Vector3.Normalize(way);
            orgPos = root + way * boneLength;

            var cosine = Vector3.Dot(along, way);
            if (cosine >= Parallel) return;
            // Opposite directions span no plane: any axis across the bone will do.
            prevQuat = cosine < -Parallel
                ? Quaternion.CreateFromAxisAngle(up, MathF.PI)
                : Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(along, way)), MathF.Acos(cosine));
            bone.Rotation = prevQuat * rotation;
        }
    }
}
