using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.WorldMap;

/// <summary>A dungeon's row in the dialog of its area.</summary>
public sealed class WorldMap2DDialogDungeon : Component
{
    [Setting] Image[] elements = [];
    [Setting] Image modUnlocked = null!;
    [Setting] Image[] rankIcons = [];
    [Setting] Label name = null!;

    public void SetName(string nameText) => name.SetLiteralText(nameText);

    public void SetModUnlocked(bool unlock) => modUnlocked.Enabled = unlock;

    /// <summary>A dungeon that was never cleared has one mark.</summary>
    public void SetRank(int rank)
    {
        foreach (var (index, icon) in rankIcons.Index()) icon.Owner.Active = index <= rank;
    }

    public void SetElementIcon(int id, Sprite? element)
    {
        elements[id].Sprite = element;
        elements[id].Owner.Active = element is not null;
    }
}
