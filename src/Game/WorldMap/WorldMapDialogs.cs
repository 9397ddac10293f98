using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>Messages of the world map that have one button, which the back key presses too.</summary>
static class WorldMapDialogs
{
    public static void Tell(TextId message, Action then) => Tell(message, MenuText.Close, then);

    public static void Tell(TextId message, TextId button, Action then) => DialogBoxController.EasyShow(
        GameTextManager.GetText(message), GameTextManager.GetText(button), then, DialogBoxController.AndroidBackButtonAssign.Accept);
}
