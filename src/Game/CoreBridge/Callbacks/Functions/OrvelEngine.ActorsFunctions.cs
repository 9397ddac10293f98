using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetActorsFunctions()
    {
        Await(FuncIO.IsSkyvoParasiteAnimeFinish, "ObjectProxy.IsSkyvoParasiteAnimeFinish");
        Await(FuncIOP.ObjectStartAnimation, "ObjectProxy.StartAnimation");
        Await(FuncIOP.ObjectIsLoopAnim, "ObjectProxy.IsLoopAnim");
        Await(FuncIOP.ObjectGetBoneIndex, "ObjectProxy.GetBoneIndex", -1);
        Await(FuncIOP.ObjectGetBoneCoord, "ObjectProxy.GetBoneCoord");
        Await(FuncIOP.ObjectLoadWeapon, "ObjectProxy.LoadWeapon");
        Await(FuncIOP.ObjectAttach, "ObjectProxy.Attach", -1);
        Await(FuncIOP.ObjectGetBoneIndexBySuffix, "ObjectProxy.GetBoneIndexBySuffix", -1);
        Await(FuncLOIII.ObjectLoadModel, "ObjectProxy.LoadModel");
        Await(FuncLP.LoadModelAsync, "ObjectProxy.LoadModelAsync");
        Await(FuncV.ReleaseAllObjects, "ObjectProxy.ReleaseAllObjects");
        Await(FuncVO.ReleaseObject, "ObjectProxy.ReleaseObject");
        Await(FuncVOF.SetAnimationSpeed, "ObjectProxy.SetAnimationSpeed");
        Await(FuncVOI.ObjectSetUserControlFlag, "ObjectProxy.SetUserControlFlag");
        Await(FuncVOI.ObjectSetDispPartsFlag, "ObjectProxy.SetDispPartsFlag");
        Await(FuncVOI.ConstructedObject, "ObjectProxy.ConstructedObject");
        Await(FuncVOI.CreateObject, "ObjectProxy.CreateObject");
        Await(FuncVOI.ChangeAlive, "ObjectProxy.SetAlive");
        Await(FuncVOI.ObjectAddTouchCollider, "ObjectProxy.AddTouchCollider");
        Await(FuncVOI.SetAnimationLoopInterp, "ObjectProxy.SetAnimationLoopInterp");
        Await(FuncVOII.ObjectChangeCullingMode, "ObjectProxy.ChangeCullingMode");
        Await(FuncVOP.ObjectGetTransform, "ObjectProxy.GetTransform");
        Await(FuncVOP.ObjectSetPosition, "ObjectProxy.SetPosition");
        Await(FuncVOP.ObjectGetRotation, "ObjectProxy.GetRotation");
        Await(FuncVOP.ObjectDetach, "ObjectProxy.Detach");
        Await(FuncVOP.ObjectLoadAnim, "ObjectProxy.LoadAnim");
        Await(FuncVOP.ObjectSetAnimSlot, "ObjectProxy.SetAnimSlot");
        Await(FuncVOP.ObjectGetBonePosition, "ObjectProxy.GetBonePosition");
        Await(FuncVOP.ObjectGetBoneMatrix, "ObjectProxy.GetBoneMatrix");
        Await(FuncVOP.ObjectSetTexAnim, "ObjectProxy.SetTexAnim");
        Await(FuncVOP.ObjectAppendSuffix, "ObjectProxy.AppendSuffix");
        Await(FuncVOP.ObjectAddAnimPoint, "ObjectProxy.AddAnimPoint");
        Await(FuncVOP.ObjectResetAnimPoint, "ObjectProxy.ResetAnimPoint");
        Await(FuncVOP.ObjectSetLayer, "ObjectProxy.SetObjectLayer");
        Await(FuncVOP.ObjectInitRenderTexture, "ObjectProxy.InitObjRenderTexture");
        Await(FuncVOP.ObjectSetRenderTexture, "ObjectProxy.SetObjRenderTexture");
        Await(FuncVOP.ObjectSetBoneLocalRotation, "ObjectProxy.SetBoneLocalRotation");
        Await(FuncVOP.ObjectChangeTexture, "ObjectProxy.ChangeTexture");
        Await(FuncVOP.ObjectSetNodeActive, "ObjectProxy.SetNodeActive");
        Await(FuncVOP.ObjectSyncUpdate, "ObjectProxy.SyncUpdate");
        Await(FuncVOP.ObjectSyncLateUpdate, "ObjectProxy.SyncLateUpdate");
        Await(FuncVOP.ObjectResetDynamicsEX, "ObjectProxy.ResetDynamicsEX");
        Await(FuncVOP.ObjectUpdateBoneLookAt, "ObjectProxy.UpdateBoneLookAt");

        SetFunction(FuncVP.PreloadModel, SystemProxy.PreloadModel);
        SetFunction(FuncIL.IsAsyncLoadModelCompleted, SystemProxy.IsAsyncLoadModelCompleted);
    }
}
