using Velmor.Engine;

namespace Velmor.Game.Text;

public static class CrystalElementText
{
    /// <summary>Names the crystal's element, in its colour.</summary>
    public static void SetCrystalElement(this Label label, int attribute)
    {
        var (name, color) = attribute switch
        {
            1 => (LevelEntryDialogText.Fire, 2),
            2 => (LevelEntryDialogText.Water, 1),
            4 => (LevelEntryDialogText.Wind, 4),
            8 => (LevelEntryDialogText.Earth, 12),
            16 => (LevelEntryDialogText.Special, 3),
            _ => (LevelEntryDialogText.NONE, 3),
        };
        var font = LanguageManager.Instance!.GetFontTag(QtxFontType.MAIN, color);
        var element = name == LevelEntryDialogText.NONE ? "" : GameTextManager.GetMarkup(name);
        // The material brings its own colours, which the label's ink would darken.
        label.SetGameText(MenuText.World_XtalAttrib, new Markup($"<color=#FFFFFF>{font}{element}</font></color>"));
    }
}
