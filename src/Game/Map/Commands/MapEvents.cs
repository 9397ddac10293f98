/*
 * Holds the delegates through which MapManagerProxy passes the core's commands on while a map
 * system exists. An empty slot is skipped there, so a command has no effect and a question gets
 * the proxy's neutral answer. Listeners join with +=, since a plain assignment replaces those
 * already there.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>The core's commands as a map system hears them. Of several listeners to a question the last one answers.</summary>
public sealed class MapEvents
{
    public delegate void DelSetMeshCameraSemiTransRange(
        ushort mesh_id, float rangeSta, float rangeEnd, float rangeNoDrawSta, float rangeNoDrawEnd, float radAngle);

    /// <summary>
    /// The proxy sends useDir as false for index 0 and true for other indices; dir is already
    /// mirrored.
    /// </summary>
    public delegate void DelSetDiffuseLight(int type, int index, Color32 col, Vector3 dir, bool useDir);

    public Action<int, int, int, int>? DelOnPlayBgModel { get; set; }

    public Action<int, int, int, int>? DelOnPlayBgModelAnimId { get; set; }

    public Func<int, int>? DelOnGetIdGrpMask { get; set; }

    public Action<int, int>? DelOnSetIdGrpMask { get; set; }

    public Action<int, int>? DelOnSetIdGrpBit { get; set; }

    public Action<int, int>? DelOnResIdGrpBit { get; set; }

    public Func<int, int, bool>? DelOnGetIdGrpBit { get; set; }

    public Action<int, int, int>? DelOnDispBgModel { get; set; }

    public Func<int, int>? DelOnGetMapObjEffectIdx { get; set; }

    /// <summary>
    /// A null transform means not found, and the core then receives the identity matrix.
    /// </summary>
    public Func<int, Transform?>? DelOnGetMapObjWMtx { get; set; }

    public DelSetMeshCameraSemiTransRange? DelOnSetMeshCameraSemiTransRange { get; set; }

    public Action<ushort, int, int>? DelOnSetMeshCameraSemiTransAlpha { get; set; }

    public Action<int, float>? DelOnSetDrawRange { get; set; }

    public Action<Color32>? DelOnSetAmbientLight { get; set; }

    public DelSetDiffuseLight? DelOnSetDiffuseLight { get; set; }

    public Action<int, int, Color32, Vector3>? DelOnSetSpotLight { get; set; }

    public Action<int, int, int, int>? DelOnSetMapTexAnim { get; set; }
}
