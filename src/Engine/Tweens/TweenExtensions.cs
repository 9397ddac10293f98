/*
 * Builds tweens and hands each to the Tweens of its owner's world through Begin. The shortcuts for
 * transforms, graphics and rectangles only supply a reader and a writer to the general overloads,
 * which pair them with a fitting interpolation in a ValueTween. Since the first step comes in the
 * next frame, the caller can still chain With, After or Repeat onto the result, or put it into a
 * sequence.
 */
using System.Numerics;

namespace Velmor.Engine;

/// <summary>Begins tweens. Each starts from the value that it finds when its time comes, and ends with the object that it moves.</summary>
public static class TweenExtensions
{
    extension(SceneObject owner)
    {
        /// <summary>A sequence to be filled in this frame.</summary>
        public TweenSequence Sequence() => Begin(new TweenSequence(owner));

        /// <summary>Calls something later, once.</summary>
        public Tween CallLater(float seconds, Action action, TimeKind clock = TimeKind.Game) =>
            Begin(new Delay(owner, seconds).Then(action).On(clock));

        // The reader answers the fixed number, so the start doesn't depend on what was written
        // before.
        public Tween Tween(float from, float to, float seconds, Action<float> write) => owner.Tween(() => from, write, to, seconds);

        /// <summary>Counts in whole numbers.</summary>
        public Tween Tween(int from, int to, float seconds, Action<int> write) =>
            Begin(new ValueTween<int>(owner, () => from, write, to, seconds, static (a, b, t) => a + (int)MathF.Round((b - a) * t)));

        // The reader is passed on uncalled, as a part of a sequence may start long after this
        // call. Lerp mixes the ends: from 2 to 10, at 0.75 of the way, gives 8.
        public Tween Tween(Func<float> read, Action<float> write, float to, float seconds) =>
            Begin(new ValueTween<float>(owner, read, write, to, seconds, float.Lerp));

        public Tween Tween(Func<Vector2> read, Action<Vector2> write, Vector2 to, float seconds) =>
            Begin(new ValueTween<Vector2>(owner, read, write, to, seconds, Vector2.Lerp));

        public Tween Tween(Func<Vector3> read, Action<Vector3> write, Vector3 to, float seconds) =>
            Begin(new ValueTween<Vector3>(owner, read, write, to, seconds, Vector3.Lerp));

        public Tween Tween(Func<Color> read, Action<Color> write, Color to, float seconds) =>
            Begin(new ValueTween<Color>(owner, read, write, to, seconds, Color.Lerp));
    }

    extension(Transform place)
    {
        // Works in the parent's space, so the object still follows a parent that moves meanwhile.
        public Tween MoveLocalTo(Vector3 position, float seconds) =>
            place.Owner.Tween(() => place.LocalPosition, v => place.LocalPosition = v, position, seconds);

        public Tween ScaleTo(Vector3 scale, float seconds) =>
            place.Owner.Tween(() => place.LocalScale, v => place.LocalScale = v, scale, seconds);

        /// <summary>Turns to Euler angles in degrees, through every angle in between: from 0 to 720 are two full turns.</summary>
        public Tween TurnLocalTo(Vector3 degrees, float seconds) =>
            place.Owner.Tween(() => place.LocalEulerAngles, v => place.LocalEulerAngles = v, degrees, seconds);
    }

    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        group.Owner.Tween(() => group.Alpha, v => group.Alpha = v, alpha, seconds);

    /// <summary>
    /// Reads the colour afresh at each write and replaces only its alpha, so changes that others
    /// make to red, green and blue during the fade are kept.
    /// </summary>
    public static Tween FadeTo(this Graphic graphic, float alpha, float seconds) =>
        graphic.Owner.Tween(() => graphic.Color.A, v => graphic.Color = graphic.Color.WithAlpha(v), alpha, seconds);

    /// <summary>
    /// The target is a value of SizeDelta, the property that is both read and written here.
    /// </summary>
    public static Tween ResizeTo(this UiRect rect, Vector2 size, float seconds) =>
        rect.Owner.Tween(() => rect.SizeDelta, v => rect.SizeDelta = v, size, seconds);

    public static Tween MoveTo(this UiRect rect, Vector2 anchoredPosition, float seconds) =>
        rect.Owner.Tween(() => rect.AnchoredPosition, v => rect.AnchoredPosition = v, anchoredPosition, seconds);

    /// <summary>
    /// Keeps the concrete type, so Sequence returns a TweenSequence without a cast. Every tween is
    /// added here at once, even one meant for a sequence; Insert then sets IsInSequence, which
    /// hands its movement from the frame to the sequence.
    /// </summary>
    static T Begin<T>(T tween) where T : Tween => Tweens.Of(tween.Owner.World).Add(tween);
}
