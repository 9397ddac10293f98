using Velmor.Engine;

namespace Velmor.Game.CoreBridge;

/// <summary>A set of lights of the map data: the ambient one and three that have a direction.</summary>
public sealed class OrvelLightParam
{
    public string name = "";
    public bool realtime;
    public Color32 ambient, diffuse0, diffuse1, diffuse2;
    public OrvelAngle? dir0, dir1, dir2;

    /// <summary>The core's colours are half as bright as they are meant.</summary>
    public void CorrectColor()
    {
        (ambient, diffuse0, diffuse1, diffuse2) = (Doubled(ambient), Doubled(diffuse0), Doubled(diffuse1), Doubled(diffuse2));

        static Color32 Doubled(Color32 color) => new(Twice(color.R), Twice(color.G), Twice(color.B), color.A);
        static byte Twice(byte channel) => byte.CreateSaturating(channel * 2);
    }
}
