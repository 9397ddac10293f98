using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>
/// Lets up to three dots come and go behind a text. Its label lies over that of the text and repeats it unseen, so the dots
/// begin where the text ends.
/// </summary>
public sealed class DotTextAnimation : Component
{
    const int MAX_COUNT = 3;
    const string ALPHA_TAG_00 = "<alpha=#00>";
    const string ALPHA_TAG_FF = "<alpha=#FF>";
    const float wait = 0.25f;
    const char dot = '.';

    [Setting] Label baseText = null!;
    [Setting] GameTextChanger? gameTextChanger;

    Label text = null!;
    string withAllDots = "";
    double shownSince;

    protected override void OnCreated() => text = Get<Label>()!;

    protected override void OnStarted() => Get<UITextGlow>()?.ChangeDisplay();

    protected override void OnEnabled()
    {
        gameTextChanger?.UpdateText();
        withAllDots = ALPHA_TAG_00 + baseText.Text + ALPHA_TAG_FF + new string(dot, MAX_COUNT);
        shownSince = World.Clock.UnscaledNow;
        Show(0);
    }

    protected override void OnFrame()
    {
        // A little early, so that no rounding decides in which frame a dot comes.
        var seconds = World.Clock.UnscaledNow - shownSince + Clock.Step / 4;
        Show((int)(seconds / wait) % (MAX_COUNT + 1));
    }

    protected override void OnDisabled() => Show(0);

    void Show(int dots) => text.SetText(withAllDots.AsSpan(0, withAllDots.Length - MAX_COUNT + dots));
}
