using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// The lights of one object as "lights.glsl" reads them: some that shine everywhere, then any others. Programs work through a
/// fixed number of them, since in software a loop over a list costs several times as much; places left over stay dark.
/// </summary>
sealed class GlLights
{
    const int Suns = 3;

    /// <summary>Few sizes, since each is a program of its own.</summary>
    static readonly int[] LampRooms = [0, 3, 8, ViewConstants.LightCount];

    static readonly LightConstants Dark = new() { Direction = new Vector4(0, -1, 0, -2) };

    readonly LightConstants[] places = new LightConstants[Suns + ViewConstants.LightCount];
    ViewConstants.LightArray ofView;

    /// <summary>The places behind the suns that the program must look at.</summary>
    internal int Lamps { get; private set; }

    internal ReadOnlySpan<LightConstants> Chosen => places.AsSpan(0, Suns + Lamps);

    internal void SetView(in ViewConstants view) => ofView = view.Lights;

    /// <param name="bits">One for each light of the view that reaches the object.</param>
    internal void Choose(int bits)
    {
        Array.Fill(places, Dark);
        var (suns, lamps) = (0, 0);
        for (var i = 0; bits >> i != 0; i++)
        {
            if ((bits & 1 << i) == 0) continue;
            var isSun = ofView[i].Position.W == 0 && suns < Suns;
            places[isSun ? suns++ : Suns + lamps++] = ofView[i];
        }
        var room = 0;
        while (LampRooms[room] < lamps) room++;
        Lamps = LampRooms[room];
    }
}
