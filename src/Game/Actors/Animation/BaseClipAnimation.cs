using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>The names in the animator controller that all models share: a state and a speed for each slot.</summary>
public static class BaseClipAnimation
{
    public const string kBaseClipControllerName = "BaseController64Clip";

    /// <summary>The state of slot 0 is the second.</summary>
    public static readonly string[] baseClips =
        [.. Enumerable.Range(0, DynamicAnimationController.ANIMATION_COUNT_MAX + 1).Select(number => $"BaseClip{number}")];

    internal static readonly int[] stateHash = [.. Slots.Select(slot => Animator.Hash(StateOf(slot)))];
    internal static readonly int[] speedHash = [.. Slots.Select(slot => Animator.Hash(SpeedOf(slot)))];

    public static IEnumerable<int> Slots => Enumerable.Range(0, DynamicAnimationController.ANIMATION_COUNT_MAX);

    public static string StateOf(int slot) => baseClips[slot + 1];

    public static string SpeedOf(int slot) => $"Speed{slot + 1:D2}";
}
