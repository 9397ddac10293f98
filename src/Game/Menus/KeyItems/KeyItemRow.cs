using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>What a list of treasures shows of one. What the member hasn't found has no picture.</summary>
public readonly record struct KeyItemRow(string Name, Sprite? Icon, bool IsKnown = true)
{
    public static KeyItemRow Unknown => new(GameTextManager.GetText(MenuText.Unknown), null, IsKnown: false);
}
