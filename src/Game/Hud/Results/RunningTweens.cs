using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>The tweens that a part of the result has begun, so that its reset leaves none of them behind.</summary>
sealed class RunningTweens
{
    readonly List<Tween> tweens = [];

    internal T Add<T>(T tween, Action? atEnd = null) where T : Tween
    {
        tweens.Add(tween);
        if (atEnd is not null) tween.Then(atEnd);
        return tween;
    }

    /// <summary>Calls something after seconds that the game's time scale doesn't change; without any, at once.</summary>
    internal void Later(SceneObject owner, float seconds, Action action)
    {
        if (seconds > 0) Add(owner.CallLater(seconds, action, TimeKind.Unscaled));
        else action();
    }

    internal void KillAll()
    {
        foreach (var tween in tweens) tween.Kill();
        tweens.Clear();
    }
}
