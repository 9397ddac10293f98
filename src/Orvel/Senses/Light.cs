using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Memory;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Senses;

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
            var part = blocks.Game->m_playTime % Gust / (float)Gust;
            return wind * (1 + Flat.Sine(part * 2 * Flat.HalfTurn));
        }
    }

    public void Apply(Surroundings around)
    {
        wind = around.Wind;

        // Masks outlive a map change, so all are written. The kind of ground comes back with each step that a body makes.
        for (var group = 0; group < Groups; group++) client.Call(FuncVII.SetIdGrpMask, group, AllClasses);
        foreach (var (group, kind) in around.Grounds)
            client.Call(FuncVII.SetIdGrpMask, group, AllClasses | kind << KindShift);

        Colour ambient = around.Ambient, sun = around.Sun, sky = around.Sky;
        client.Call(FuncVIIII.SetAmbientLight, 0, ambient.Red, ambient.Green, ambient.Blue);
        var light = new DiffuseParam { r = sun.Red, g = sun.Green, b = sun.Blue };
        client.Call(FuncVP.SetDiffuseLight, ref light);
        var fog = new FogParam { red = sky.Red, green = sky.Green, blue = sky.Blue, fogNear = around.FogNear, fogFar = around.FogFar };
        client.Call(FuncVP.SetFog, ref fog);
        client.Call(FuncVIII.SetClearColor, sky.Red, sky.Green, sky.Blue);
        // What the mist hides wholly need not be drawn, be it in the map's tree of sectors or not.
        client.Call(FuncVIF.SetDrawRange, 0, around.FogFar);
        client.Call(FuncVIF.SetDrawRange, 1, around.FogFar);
    }
}
