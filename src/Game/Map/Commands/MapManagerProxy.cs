/*
 * Unpacks the core's map commands and passes each to whichever receiver is present. System and
 * Legacy test the same condition in opposite ways, so at most one of them is non-null and a method
 * can address both in turn without doing the work twice. Records behind pointers are copied before
 * use, except in GetMapObjWMtx, which writes its answer back.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>
/// Hands the core's map commands to the running map system, or else to the manager of an older map. Without either, commands do
/// nothing and questions get a neutral answer.
/// </summary>
public static unsafe class MapManagerProxy
{
    // Lights of other types are the actors', not the map's.
    const int MapLightType = 0;

    public static MapEvents Events => Run.Current.Get<MapEvents>();

    /// <summary>
    /// Events can be reached without a map system, so that handlers can be attached; commands go
    /// through here and need the instance.
    /// </summary>
    static MapEvents? System => MapSystem.HasInstance ? Events : null;

    static MapManager? Legacy => MapSystem.HasInstance ? null : MapManager.Instance;

    public static void PlayBgModel(nint ptr)
    {
        var play = *(PlayBgModeParam*)ptr;
        System?.DelOnPlayBgModel?.Invoke(play.id, play.startFrame, play.endFrame, play.loopMode);
        Legacy?.PlayBgModel(play.id, play.startFrame, play.endFrame, play.loopMode);
    }

    public static void PlayBgModelAnimId(nint ptr)
    {
        var play = *(PlayBgModeParam*)ptr;
        System?.DelOnPlayBgModelAnimId?.Invoke(play.id, play.startFrame, play.endFrame, play.loopMode);
        // Older maps can't play by animation id, so they only log the request.
        Legacy?.World.Log.Warning($"PlayBgModelAnimId not implemented: {play.id}, {play.startFrame}, {play.endFrame}, {play.loopMode}");
    }

    /// <summary>
    /// While a map system runs, Legacy is null, so a missing listener gives 0 and not the older
    /// manager's mask.
    /// </summary>
    public static int GetIdGrpMask(int grp) => System?.DelOnGetIdGrpMask?.Invoke(grp) ?? Legacy?.GetIdGrpMask(grp) ?? 0;

    public static void SetIdGrpMask(int id, int mask)
    {
        System?.DelOnSetIdGrpMask?.Invoke(id, mask);
        Legacy?.SetIdGrpMask(id, mask);
    }

    public static void SetIdGrpBit(int id, int bit)
    {
        System?.DelOnSetIdGrpBit?.Invoke(id, bit);
        Legacy?.SetIdGrpBit(id, bit);
    }

    public static void ResIdGrpBit(int id, int bit)
    {
        System?.DelOnResIdGrpBit?.Invoke(id, bit);
        Legacy?.ResIdGrpBit(id, bit);
    }

    public static int GetIdGrpBit(nint ptr)
    {
        var asked = *(GetIdGrpBitParam*)ptr;
        // The result is null when nobody answers, which counts as a bit that isn't set.
        var isSet = System?.DelOnGetIdGrpBit?.Invoke(asked.grp, asked.bit) ?? Legacy?.GetIdGrpBit(asked.grp, asked.bit);
        return isSet == true ? 1 : 0;
    }

    public static void DispBgModel(int id, int visibility, int recursive)
    {
        System?.DelOnDispBgModel?.Invoke(id, visibility, recursive);
        Legacy?.DispBgModel(id, visibility, recursive);
    }

    /// <summary>
    /// The answer is -1 when nobody replies, because 0 could be taken for an index.
    /// </summary>
    public static int GetMapObjEffectIdx(int eff_id) =>
        System?.DelOnGetMapObjEffectIdx?.Invoke(eff_id) ?? Legacy?.GetMapObjEffectIdx(eff_id) ?? -1;

    public static void GetMapObjWMtx(nint ptr)
    {
        // Taken by reference, because the matrix has to land in the core's own record.
        ref var asked = ref *(GetMapObjWMtxParam*)ptr;
        var found = System?.DelOnGetMapObjWMtx?.Invoke(asked.id) ?? Legacy?.GetMapObjTransform(asked.id);
        // Mirroring on both sides flips the x axis of the space and of the object alike, so an
        // object at x 3 is reported at x -3 while its scale keeps its sign. The transposition then
        // swaps rows and columns for the record.
        var mirror = Matrix4x4.CreateScale(-1, 1, 1);
        asked.matrix = found is null ? Matrix4x4.Identity : Matrix4x4.Transpose(mirror * found.LocalToWorld * mirror);
    }

    public static void SetMeshCameraSemiTransRange(nint ptr)
    {
        var fade = *(SetMeshCameraSemiTransRangeParam*)ptr;
        System?.DelOnSetMeshCameraSemiTransRange?.Invoke(
            fade.mesh_id, fade.rangeSta, fade.rangeEnd, fade.rangeNoDrawSta, fade.rangeNoDrawEnd, fade.radAngle);
        Legacy?.SetMeshCameraSemiTransRange(
            fade.mesh_id, fade.rangeSta, fade.rangeEnd, fade.rangeNoDrawSta, fade.rangeNoDrawEnd, fade.radAngle);
    }

    public static void SetMeshCameraSemiTransAlpha(nint ptr)
    {
        var fade = *(SetMeshCameraSemiTransAlphaParam*)ptr;
        System?.DelOnSetMeshCameraSemiTransAlpha?.Invoke(fade.mesh_id, fade.tgtAlpha, fade.time);
        Legacy?.SetMeshCameraSemiTransAlpha(fade.mesh_id, fade.tgtAlpha, fade.time);
    }

    public static void SetDrawRange(int isOctTreeObj, float range)
    {
        System?.DelOnSetDrawRange?.Invoke(isOctTreeObj, range);
        Legacy?.SetDrawRange(isOctTreeObj, range);
    }

    /// <summary>Older maps take the colour twice as bright.</summary>
    public static void SetAmbientLight(int type, int red, int green, int blue)
    {
        if (type != MapLightType) return;
        var color = CoreColor.Of(red, green, blue);
        // The map system gets the colour as sent; only the older manager gets the corrected one.
        System?.DelOnSetAmbientLight?.Invoke(color);
        if (Legacy is not { } legacy) return;
        Current.Log.Info($"SetAmbientLight: {type}, color:{color.Correct()}");
        legacy.SetAmbientLight(color.Correct());
    }

    public static void SetDiffuseLight(nint arg)
    {
        var light = *(DiffuseParam*)arg;
        // A black light is dropped and not passed on as darkness, so listeners keep what they had
        // before.
        if (light.type != MapLightType || light is { r: 0, g: 0, b: 0 }) return;
        // This mirrors the local copy, so the core's record keeps its direction.
        light.dir.CorrectPositionForOrvel();
        var color = CoreColor.Of(light.r, light.g, light.b);
        System?.DelOnSetDiffuseLight?.Invoke(light.type, light.index, color, light.dir, useDir: light.index != 0);
    }

    /// <summary>Its direction is three angles in degrees, which are taken as they come.</summary>
    public static void SetSpotLight(nint arg)
    {
        var light = *(SpotLightParam*)arg;
        // Unlike the diffuse light, this one is passed on for any type, black included, and with
        // its colour corrected. Older maps receive neither of the two.
        System?.DelOnSetSpotLight?.Invoke(light.type, light.index, CoreColor.Of(light.r, light.g, light.b).Correct(), light.dir);
    }

    /// <summary>
    /// Only a map system hears this; with an older map the call does nothing.
    /// </summary>
    public static void SetMapTexAnim(int mapAnmID, int startFrame, int endFrame, int loopFlg) =>
        System?.DelOnSetMapTexAnim?.Invoke(mapAnmID, startFrame, endFrame, loopFlg);
}
