namespace Velmor.Game.Text;

/// <summary>Making and choosing caravan members.</summary>
public enum GoAdventureText
{
    NONE = -1,
    MAX = 37,
}
