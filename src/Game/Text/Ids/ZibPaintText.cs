namespace Velmor.Game.Text;

/// <summary>Painting the mascot's fur.</summary>
public enum ZibPaintText
{
    NONE = -1,
    MAX = 12,
}
