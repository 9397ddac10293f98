using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Hud;

/// <summary>One line of <see cref="FindNotices"/>, which fades by itself.</summary>
public sealed class FindLine : Component
{
    const float ShownSeconds = 3.5f, FadeSeconds = 0.4f;

    [Setting] CanvasGroup group = null!;
    [Setting] Image picture = null!;
    [Setting] Label text = null!;

    float left;

    public int Item { get; private set; }

    public int Count { get; private set; }

    public bool IsShown => left > 0;

    public void Show(int item, int count, string name, Sprite? sprite)
    {
        (Item, Count, left) = (item, count, ShownSeconds);
        text.SetLiteralText(name);
        picture.Sprite = sprite;
        Owner.Active = true;
        Draw();
    }

    public void TakeOver(FindLine other)
    {
        (Item, Count, left) = (other.Item, other.Count, other.left);
        text.Text = other.text.Text;
        picture.Sprite = other.picture.Sprite;
        Owner.Active = IsShown;
        Draw();
    }

    protected override void OnFrame()
    {
        left -= World.Clock.Delta;
        if (IsShown) Draw();
        else Owner.Active = false;
    }

    void Draw() => group.Alpha = Math.Clamp(left / FadeSeconds, 0, 1);
}
