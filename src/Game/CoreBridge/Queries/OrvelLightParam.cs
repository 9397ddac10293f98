using Velmor.Engine;
using Velmor.Game.Foundation;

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
        ambient = ambient.Correct();
        diffuse0 = diffuse0.Correct();
        diffuse1 = diffuse1.Correct();
        diffuse2 = diffuse2.Correct();
    }
}
