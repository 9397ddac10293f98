using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>The core sends a colour as three whole numbers, of which the low eight bits count.</summary>
static class CoreColor
{
    public static Color32 Of(int red, int green, int blue) => new((byte)red, (byte)green, (byte)blue);
}
