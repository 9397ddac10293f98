using Velmor.Engine;

namespace Velmor.Game.Title;

/// <summary>The title of a screen, which unfolds from a line.</summary>
public sealed class CharaMakeLabelAnimeController : Component
{
    [Setting] Label labelText = null!;
    [Setting] float duration = 1;

    Tween? unfolding;

    public void Show(string str, Action? callback)
    {
        labelText.Text = str;
        Unfold(1, callback);
    }

    public void Hide(Action? callback) => Unfold(0, callback);

    void Unfold(float height, Action? callback)
    {
        unfolding?.Kill();
        unfolding = Transform.ScaleTo(Transform.LocalScale with { Y = height }, duration);
        if (callback is not null) unfolding.Then(callback);
    }
}
