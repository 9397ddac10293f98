using System.Collections;
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>The sheet of the dialog. It grows to the size of what stands on it and shrinks to nothing, also in a pause.</summary>
sealed class DialogSheet(UiRect content, TimeKind time = TimeKind.Unscaled)
{
    const float GrowTime = 0.2f;

    Tween? growth;

    /// <summary>Keeps the sheet out of sight until it grows: what stands on it has yet to be laid out.</summary>
    internal void Vanish() => content.Transform.LocalScale = Vector3.Zero;

    internal IEnumerator Grow()
    {
        Rest();
        content.Transform.LocalScale = Vector3.One;
        content.World.Get<UserInterface>().Settle();
        var size = content.SizeDelta;
        Empty();
        content.SizeDelta = Vector2.Zero;
        yield return growth = content.ResizeTo(size, GrowTime).On(time);
        Rest();
    }

    internal IEnumerator Shrink()
    {
        growth?.Kill();
        Empty();
        growth = content.ResizeTo(Vector2.Zero, GrowTime).On(time);
        // The time counts, not the tween: the dialog may be shown again meanwhile.
        var clock = content.World.Clock;
        var end = clock.Seconds(time) + GrowTime;
        yield return Wait.Until(() => clock.Seconds(time) >= end);
    }

    /// <summary>Shows what stands on the sheet, which takes its size from it.</summary>
    internal void Rest()
    {
        growth?.Kill();
        Set(isAtRest: true);
    }

    void Empty() => Set(isAtRest: false);

    void Set(bool isAtRest)
    {
        foreach (var child in content.Owner.Children) child.GetOrAdd<CanvasGroup>().Alpha = isAtRest ? 1 : 0;
        if (content.Get<LayoutGroup>() is { } group) group.Enabled = isAtRest;
        if (content.Get<ContentSizeFitter>() is { } fitter) fitter.Enabled = isAtRest;
    }
}
