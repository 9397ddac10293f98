using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetMapFunctions()
    {
        Await(FuncVP.CheckHitCylinderNear, "MapHitProxy.CheckHitCylinderNear");
        Await(FuncVP.HitCylinderSlide, "MapHitProxy.HitCylinderSlide");
        Await(FuncVP.CheckHitCylinderPosition, "MapHitProxy.CheckHitCylinderPosition");
        Await(FuncIV.GetTouchObjectId, "MapHitProxy.GetTouchObjectId");

        Await(FuncVP.PlayBgModel, "MapManagerProxy.PlayBgModel");
        Await(FuncVP.PlayBgModelAnimId, "MapManagerProxy.PlayBgModelAnimId");
        Await(FuncVP.GetMapObjWMtx, "MapManagerProxy.GetMapObjWMtx");
        Await(FuncVP.SetMeshCameraSemiTransRange, "MapManagerProxy.SetMeshCameraSemiTransRange");
        Await(FuncVP.SetMeshCameraSemiTransAlpha, "MapManagerProxy.SetMeshCameraSemiTransAlpha");
        Await(FuncVP.SetDiffuseLight, "MapManagerProxy.SetDiffuseLight");
        Await(FuncVP.SetSpotLight, "MapManagerProxy.SetSpotLight");
        Await(FuncII.GetMapObjEffectIdx, "MapManagerProxy.GetMapObjEffectIdx");
        Await(FuncIP.GetIdGrpBit, "MapManagerProxy.GetIdGrpBit");
        Await(FuncVIF.SetDrawRange, "MapManagerProxy.SetDrawRange");
        Await(FuncVII.SetIdGrpMask, "MapManagerProxy.SetIdGrpMask");
        Await(FuncVIII.DispBgModel, "MapManagerProxy.DispBgModel");
        Await(FuncVIIII.SetAmbientLight, "MapManagerProxy.SetAmbientLight");
        Await(FuncVIIII.SetMapTexAnim, "MapManagerProxy.SetMapTexAnim");

        SetFunction(FuncVP.SetFog, SystemProxy.SetFog);
    }
}
