/*
 * Ties the core's commands to the objects of this map. OnEnabled subscribes the handlers through
 * InitBridgeOrvel and OnDisabled takes them off through UnInitBridgeOrvel. A handler finds its
 * objects with one of the FindMOMapObjectWith methods and passes the values on, skipping objects
 * of a kind that cannot carry out the command. The arrays behind those searches are filled in
 * Begin, so before that only the search by octree, which goes through MapObjectList itself, finds
 * anything.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Map;

// Passes the core's commands on to the objects that they name. Ids that nobody carries change nothing.
partial class MapSystem
{
    // The core sends switches as numbers; only this one means yes.
    const int Yes = 1;
    const int IgnoredSpotLightType = 2;

    void InitBridgeOrvel()
    {
        var events = MapManagerProxy.Events;
        events.DelOnPlayBgModel += BCPlayBgModel;
        events.DelOnGetIdGrpMask += BCGetIdGrpMask;
        events.DelOnSetIdGrpMask += BCSetIdGrpMask;
        events.DelOnSetIdGrpBit += BCSetIdGrpBit;
        events.DelOnResIdGrpBit += BCResIdGrpBit;
        events.DelOnGetIdGrpBit += BCGetIdGrpBit;
        events.DelOnDispBgModel += BCDispBgModel;
        events.DelOnGetMapObjEffectIdx += BCGetMapObjEffectIdx;
        events.DelOnGetMapObjWMtx += BCGetMapObjTransform;
        events.DelOnSetMeshCameraSemiTransRange += BCSetMeshCameraSemiTransRange;
        events.DelOnSetMeshCameraSemiTransAlpha += BCSetMeshCameraSemiTransAlpha;
        events.DelOnSetDrawRange += BCSetDrawRange;
        events.DelOnSetAmbientLight += BCSetAmbientLight;
        events.DelOnSetDiffuseLight += BCSetDiffuseLight;
        events.DelOnSetSpotLight += BCSetSpotLight;
        events.DelOnSetMapTexAnim += BCSetMapTexAnim;
    }

    void UnInitBridgeOrvel()
    {
        // This list must match the one in InitBridgeOrvel. A handler left in place would keep a
        // hidden map answering, and would be added a second time when the map is shown again, so
        // that one command ran twice.
        var events = MapManagerProxy.Events;
        events.DelOnPlayBgModel -= BCPlayBgModel;
        events.DelOnGetIdGrpMask -= BCGetIdGrpMask;
        events.DelOnSetIdGrpMask -= BCSetIdGrpMask;
        events.DelOnSetIdGrpBit -= BCSetIdGrpBit;
        events.DelOnResIdGrpBit -= BCResIdGrpBit;
        events.DelOnGetIdGrpBit -= BCGetIdGrpBit;
        events.DelOnDispBgModel -= BCDispBgModel;
        events.DelOnGetMapObjEffectIdx -= BCGetMapObjEffectIdx;
        events.DelOnGetMapObjWMtx -= BCGetMapObjTransform;
        events.DelOnSetMeshCameraSemiTransRange -= BCSetMeshCameraSemiTransRange;
        events.DelOnSetMeshCameraSemiTransAlpha -= BCSetMeshCameraSemiTransAlpha;
        events.DelOnSetDrawRange -= BCSetDrawRange;
        events.DelOnSetAmbientLight -= BCSetAmbientLight;
        events.DelOnSetDiffuseLight -= BCSetDiffuseLight;
        events.DelOnSetSpotLight -= BCSetSpotLight;
        events.DelOnSetMapTexAnim -= BCSetMapTexAnim;
    }

    void BCPlayBgModel(int id, int startFrame, int endFrame, int loopMode)
    {
        // All animated objects of the id play, where MapManager plays only the first. A loopMode
        // of 2 plays once here, as only 1 loops.
        foreach (var o in FindMOMapObjectWithId(id)) (o as MOAnimation)?.Play(startFrame, endFrame, speed: 1, isLoop: loopMode == Yes);
    }

    void BCDispBgModel(int id, int visibility, int recursive)
    {
        // This only sets flags, which OnGimmickLateUpdate carries over to the renderers. A
        // visibility of 2 hides here, although MapManager would show the object.
        foreach (var o in FindMOMapObjectWithId(id)) o.BCSetVisibility(visibility == Yes, recursive == Yes);
    }

    int BCGetMapObjEffectIdx(int eff_id) => FindMOMapObjectWithEffId(eff_id).First?.Model.Index ?? MapObjectModel.None;

    /// <summary>
    /// Searches by the model's index, not its id; null when no object has it.
    /// </summary>
    Transform? BCGetMapObjTransform(int index) => FindMOMapObjectWithIndex(index).First?.Transform;

    void BCSetMeshCameraSemiTransRange(
        ushort mesh_id, float rangeSta, float rangeEnd, float rangeNoDrawSta, float rangeNoDrawEnd, float radAngle)
    {
        foreach (var o in FindMOMapObjectWithMeshId(mesh_id))
            o.Owner.GetOrAdd<MOCameraSemiTrans>().BCSetSemiTransRange(rangeSta, rangeEnd, rangeNoDrawSta, rangeNoDrawEnd, radAngle);
    }

    void BCSetMeshCameraSemiTransAlpha(ushort mesh_id, int tgtAlpha, int time)
    {
        foreach (var o in FindMOMapObjectWithMeshId(mesh_id))
        {
            // The check has to come before GetOrAdd, after which the component is there in any
            // case. The fade still goes ahead, and later commands for the same object log nothing.
            if (o.Get<MOCameraSemiTrans>() is null)
                World.Log.Error($"[BCSetMeshCameraSemiTransAlpha] {o.Owner.Name} has no MOCameraSemiTrans; give it one in the scene too");
            o.Owner.GetOrAdd<MOCameraSemiTrans>().BCSetAlpha(tgtAlpha, time);
        }
    }

    void BCSetDrawRange(int isOctTreeObj, float range)
    {
        // Each object also keeps the main camera of this moment, and the range is measured from
        // that one. Any switch other than 1 picks the objects outside the octree.
        foreach (var o in FindMOMapObjectWithUseOctree(isOctTreeObj == Yes)) o.BCSetDrawRange(range);
    }

    void BCSetAmbientLight(Color32 color) => AmbientLight.Apply(World, color, Define.DEFAULT_AMBIENT_LIGHT_INTENSITY);

    // The core colours the key light only.
    void BCSetDiffuseLight(int type, int index, Color32 col, Vector3 dir, bool useDir)
    {
        // Only type 0 with the key light's index gets through; the direction is not used. The key
        // light is the first entry of DiffuseLights, and an empty array or a missing light changes
        // nothing.
        if (type == 0 && index == (int)Define.DiffuseLightType.Key && DiffuseLights is [var key, ..]) key.OrNull()?.BCSetDiffuseParam(col);
    }

    void BCSetSpotLight(int type, int index, Color32 color, Vector3 rotation)
    {
        if (type == IgnoredSpotLightType) return;
        // Despite its name, index is compared with the model's id. Other objects may carry the
        // same id, so those that are not lights are passed over and keep their rotation.
        foreach (var o in FindMOMapObjectWithId(index))
        {
            if (o is not MOLight light) continue;
            light.Transform.EulerAngles = rotation;
            light.BCSetDiffuseParam(color);
        }
    }

    void BCSetMapTexAnim(int mapAnimId, int startFrame, int endFrame, int loopFlg)
    {
        // Objects of this animation id that are not an MOTextureAnimation are passed over.
        foreach (var o in FindMOMapObjectWithTexAnimId(mapAnimId))
            (o as MOTextureAnimation)?.BCPlayMapTexAnim(startFrame, endFrame, loopFlg == Yes);
    }
}
