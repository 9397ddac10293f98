/*
 * Lets the core test hits against the map and control what the map shows. MapHitProxy answers the
 * cylinder and touch queries, MapManagerProxy handles background models, lights, draw range and
 * group masks, and SystemProxy sets the fog.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Map;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetMapFunctions()
    {
        // The three cylinder calls return nothing, so a hit can't come back as a return value; the
        // handler has the record address to work with.
        SetFunction(FuncVP.CheckHitCylinderNear, MapHitProxy.CheckHitCylinderNear);
        SetFunction(FuncVP.HitCylinderSlide, MapHitProxy.HitCylinderSlide);
        SetFunction(FuncVP.CheckHitCylinderPosition, MapHitProxy.CheckHitCylinderPosition);
        SetFunction(FuncIV.GetTouchObjectId, MapHitProxy.GetTouchObjectId);

        SetFunction(FuncVP.PlayBgModel, MapManagerProxy.PlayBgModel);
        SetFunction(FuncVP.PlayBgModelAnimId, MapManagerProxy.PlayBgModelAnimId);
        SetFunction(FuncVP.GetMapObjWMtx, MapManagerProxy.GetMapObjWMtx);
        SetFunction(FuncVP.SetMeshCameraSemiTransRange, MapManagerProxy.SetMeshCameraSemiTransRange);
        SetFunction(FuncVP.SetMeshCameraSemiTransAlpha, MapManagerProxy.SetMeshCameraSemiTransAlpha);
        SetFunction(FuncVP.SetDiffuseLight, MapManagerProxy.SetDiffuseLight);
        SetFunction(FuncVP.SetSpotLight, MapManagerProxy.SetSpotLight);
        SetFunction(FuncII.GetMapObjEffectIdx, MapManagerProxy.GetMapObjEffectIdx);
        SetFunction(FuncIP.GetIdGrpBit, MapManagerProxy.GetIdGrpBit);
        SetFunction(FuncVIF.SetDrawRange, MapManagerProxy.SetDrawRange);
        SetFunction(FuncVII.SetIdGrpMask, MapManagerProxy.SetIdGrpMask);
        SetFunction(FuncVIII.DispBgModel, MapManagerProxy.DispBgModel);
        // The four ints are told apart by position alone, so swapping two of them in the handler
        // still compiles.
        SetFunction(FuncVIIII.SetAmbientLight, MapManagerProxy.SetAmbientLight);
        SetFunction(FuncVIIII.SetMapTexAnim, MapManagerProxy.SetMapTexAnim);

        SetFunction(FuncVP.SetFog, SystemProxy.SetFog);
    }
}
