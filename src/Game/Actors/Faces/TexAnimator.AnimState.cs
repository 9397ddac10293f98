/*
 * Runs one material's expression as a loop of frames. Update advances the time and calls
 * UpdateFrame only when the whole frame changes; UpdateFrame asks ValueAt for the key values and
 * moves the texture and the chin. Change starts another animation of the same group from frame 0.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Actors;

partial class TexAnimator
{
    /// <summary>Plays the expressions of one material.</summary>
    sealed class AnimState
    {
        const float ChinSpeed = 1.25f;
        const int BlinkFrame = 1;
        const int TriesForOneBlink = 30;

        readonly Material material;
        readonly TexAnimAsset.AnimeGroup group;
        readonly Transform? chinTransform;
        readonly bool enableInterp;
        TexAnimAsset.Animation currentAnimation;
        int currentFrame;

        /// <summary>Counted in frames, since sums of seconds would fall just short of some.</summary>
        float time;

        public AnimState(Material material, TexAnimAsset.AnimeGroup group, Transform? chinTransform, bool enableInterp)
        {
            this.material = material;
            this.group = group;
            this.chinTransform = chinTransform;
            this.enableInterp = enableInterp;
            // Needs a group with at least one animation, which CreateAnimStates checks beforehand.
            currentAnimation = group.animations[0];
            UpdateFrame(0);
        }

        public IEnumerable<string> animNames => group.animations.Select(animation => animation.name);

        public bool Change(string name)
        {
            foreach (var animation in group.animations)
            {
                if (animation.name != name) continue;
                currentAnimation = animation;
                time = 0;
                UpdateFrame(0);
                return true;
            }
            return false;
        }

        public void Update(float seconds)
        {
            // An animation without length stays at frame 0, and the remainder below is never taken
            // by zero.
            if (currentAnimation.maxFrame < 1) return;
            // The remainder keeps the surplus of a round: with maxFrame 10, 9.5 plus a chin step
            // of 1.25 goes on at 0.75.
            time = (time + seconds / Clock.Step * (currentAnimation.isChin ? ChinSpeed : 1)) % currentAnimation.maxFrame;
            if ((int)time != currentFrame) UpdateFrame((int)time);
        }

        void UpdateFrame(int frame)
        {
            // A refused blink leaves currentFrame at the former frame, so an Update that still
            // falls in frame 1 tries again.
            if (currentAnimation.isEye1 && frame == BlinkFrame && Whim.Dice.Next(TriesForOneBlink) != 0) return;
            currentFrame = frame;
            var value = ValueAt(frame);
            // The key counts from the top, the offset from the bottom: 0.25 becomes 0.75.
            material.TextureOffset = new Vector2(value.X, 1 - value.Y);
            // Animations without chin set it to 0, which undoes the turn of the one before.
            chinTransform?.LocalEulerAngles = new Vector3(0, 0, currentAnimation.isChin ? -value.Z : 0);
        }

        Vector3 ValueAt(int frame)
        {
            var keys = currentAnimation.keyframe;
            // Ends at the first key later than the frame. With keys at 0, 4 and 8, frame 5 gives
            // 2, so the key at 4 holds.
            var after = 1;
            while (after < keys.Length && keys[after].frame <= frame) after++;
            var key = keys[after - 1];
            if (!currentAnimation.isInterp || !enableInterp) return key.value;

            var span = (after < keys.Length ? keys[after].frame : currentAnimation.maxFrame) - key.frame;
            // After the last key it blends back to the first: with keys at 0 and 8 and maxFrame
            // 12, frame 10 lies halfway between them.
            return span > 0 ? Vector3.Lerp(key.value, keys[after % keys.Length].value, (float)(frame - key.frame) / span) : key.value;
        }
    }
}
