using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>How the parts of a row or button show that it can't be used now.</summary>
public static class UsableLook
{
    const float FadedText = 0.65f;

    public static void ShowUsable(this Image image, bool isUsable) =>
        image.Color = isUsable ? UIConstValues.ENABLED_COLOR : UIConstValues.DISABLED_COLOR;

    /// <summary>Ink doesn't get any greyer, so it fades.</summary>
    public static void ShowUsable(this Label text, bool isUsable) => text.Color = text.Color.WithAlpha(isUsable ? 1 : FadedText);
}
