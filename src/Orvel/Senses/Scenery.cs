using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Senses;

/// <summary>The parts of a map that open, move and make way.</summary>
sealed unsafe class Scenery(CoreCallbacks client)
{
    // The mesh id that all props have which may stand between the camera and the player.
    const ushort FadingMesh = 1;

    /// <summary>Lets props thin out where they would hide the player's member; a scene wants them whole.</summary>
    public void FadeBefore(float distance, bool does)
    {
        const int Fading = 128, Whole = 0, Frames = 10;
        const float Cone = 0.3f;
        // The client halves the ranges.
        var reach = distance * 2;
        var range = new SetMeshCameraSemiTransRangeParam
        {
            mesh_id = FadingMesh, rangeSta = reach * 0.85f, rangeEnd = reach * 0.92f, rangeNoDrawSta = reach * 0.1f,
            rangeNoDrawEnd = reach * 0.25f, radAngle = Cone,
        };
        client.Call(FuncVP.SetMeshCameraSemiTransRange, ref range);
        var alpha = new SetMeshCameraSemiTransAlphaParam { mesh_id = FadingMesh, tgtAlpha = does ? Fading : Whole, time = Frames };
        client.Call(FuncVP.SetMeshCameraSemiTransAlpha, ref alpha);
    }

    public void Shut(int group, bool shut) => client.Call(FuncVII.SetIdGrpMask, group, shut ? Ground.Solid : 0);

    public bool IsShut(int group)
    {
        var bit = new GetIdGrpBitParam { grp = group, bit = 1 };
        return client.Call(FuncIP.GetIdGrpBit, ref bit) != 0;
    }

    /// <summary>Where the object of the map is that bears an effect number; null when there is none.</summary>
    public Vector3? Find(int effect)
    {
        var place = new GetMapObjWMtxParam { id = client.Call(FuncII.GetMapObjEffectIdx, effect) };
        if (place.id < 0) return null;
        client.Call(FuncVP.GetMapObjWMtx, ref place);
        return new(place.matrix.M14, place.matrix.M24, place.matrix.M34);
    }
}
