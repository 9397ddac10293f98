using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Stages;

/// <summary>Gives a map its light, its air and its ground.</summary>
sealed unsafe class Light(CoreCallbacks client, Blocks blocks)
{
    const int Groups = 256;
    const int AllClasses = 0x7F, KindShift = 23;

    Vector3 wind;

    /// <summary>The zone's wind, in gusts of four seconds.</summary>
    public Vector3 Wind
    {
        get
        {
            const int Gust = 120;
            float part = blocks.Game->m_playTime % Gust / (float)Gust;
            return wind * (1 + Flat.Sine(part * 2 * Flat.HalfTurn));
        }
    }

    public void Apply(Surroundings around)
    {
        wind = around.Wind;

        // Masks outlive a map change, so all are written. The kind of ground comes back with each step that a body makes.
        for (int group = 0; group < Groups; group++)
            client.Call(FuncVII.SetIdGrpMask, group, AllClasses);
        foreach (var (group, kind) in around.Grounds)
            client.Call(FuncVII.SetIdGrpMask, group, AllClasses | kind << KindShift);

        client.Call(FuncVIIII.SetAmbientLight, 0, around.Ambient.Red, around.Ambient.Green, around.Ambient.Blue);
        var sun = new DiffuseParam { r = around.Sun.Red, g = around.Sun.Green, b = around.Sun.Blue, dir = around.SunWay };
        client.Call(FuncVP.SetDiffuseLight, ref sun);
        var fog = new FogParam
        {
            red = around.Fog.Red, green = around.Fog.Green, blue = around.Fog.Blue, fogNear = around.FogNear, fogFar = around.FogFar,
        };
        client.Call(FuncVP.SetFog, ref fog);
        client.Call(FuncVIII.SetClearColor, around.Sky.Red, around.Sky.Green, around.Sky.Blue);
    }
}
