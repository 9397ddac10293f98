/*
 * Hands the core the client's handlers for models, bones, animation, textures and the placement of
 * objects. SetFunction pairs an index from a Func enum with a handler, and the letters after Func
 * give the signature: FuncVOP means no result, an object handle and the address of a record. The
 * handlers sit in ObjectProxy, except for preloading and the check for a finished model load,
 * which sit in SystemProxy. No index occurs twice, so no line here replaces another.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetActorsFunctions()
    {
        SetFunction(FuncIO.IsSkyvoParasiteAnimeFinish, ObjectProxy.IsSkyvoParasiteAnimeFinish);
        // FuncIOP returns an int32 and takes a handle and a record address, so a yes or no such as
        // ObjectIsLoopAnim reaches the core as a number, not as a bool.
        SetFunction(FuncIOP.ObjectStartAnimation, ObjectProxy.StartAnimation);
        SetFunction(FuncIOP.ObjectIsLoopAnim, ObjectProxy.IsLoopAnim);
        SetFunction(FuncIOP.ObjectGetBoneIndex, ObjectProxy.GetBoneIndex);
        SetFunction(FuncIOP.ObjectGetBoneCoord, ObjectProxy.GetBoneCoord);
        SetFunction(FuncIOP.ObjectLoadWeapon, ObjectProxy.LoadWeapon);
        SetFunction(FuncIOP.ObjectAttach, ObjectProxy.Attach);
        SetFunction(FuncIOP.ObjectGetBoneIndexBySuffix, ObjectProxy.GetBoneIndexBySuffix);
        // LOIII is a handle and three ints with an int64 result; a handler that returned int would
        // not convert to that delegate.
        SetFunction(FuncLOIII.ObjectLoadModel, ObjectProxy.LoadModel);
        SetFunction(FuncLP.LoadModelAsync, ObjectProxy.LoadModelAsync);
        SetFunction(FuncV.ReleaseAllObjects, ObjectProxy.ReleaseAllObjects);
        SetFunction(FuncVO.ReleaseObject, ObjectProxy.ReleaseObject);
        SetFunction(FuncVOF.SetAnimationSpeed, ObjectProxy.SetAnimationSpeed);
        SetFunction(FuncVOI.ObjectSetUserControlFlag, ObjectProxy.SetUserControlFlag);
        SetFunction(FuncVOI.ObjectSetDispPartsFlag, ObjectProxy.SetDispPartsFlag);
        SetFunction(FuncVOI.ConstructedObject, ObjectProxy.ConstructedObject);
        SetFunction(FuncVOI.CreateObject, ObjectProxy.CreateObject);
        SetFunction(FuncVOI.ChangeAlive, ObjectProxy.SetAlive);
        SetFunction(FuncVOI.ObjectAddTouchCollider, ObjectProxy.AddTouchCollider);
        SetFunction(FuncVOI.SetAnimationLoopInterp, ObjectProxy.SetAnimationLoopInterp);
        SetFunction(FuncVOII.ObjectChangeCullingMode, ObjectProxy.ChangeCullingMode);
        // The VOP entries return nothing, so getters among them, such as ObjectGetTransform and
        // ObjectGetBonePosition, have no return value to answer with; what they get is the address
        // of a record.
        SetFunction(FuncVOP.ObjectGetTransform, ObjectProxy.GetTransform);
        SetFunction(FuncVOP.ObjectSetPosition, ObjectProxy.SetPosition);
        SetFunction(FuncVOP.ObjectGetRotation, ObjectProxy.GetRotation);
        SetFunction(FuncVOP.ObjectDetach, ObjectProxy.Detach);
        SetFunction(FuncVOP.ObjectLoadAnim, ObjectProxy.LoadAnim);
        SetFunction(FuncVOP.ObjectSetAnimSlot, ObjectProxy.SetAnimSlot);
        SetFunction(FuncVOP.ObjectGetBonePosition, ObjectProxy.GetBonePosition);
        SetFunction(FuncVOP.ObjectGetBoneMatrix, ObjectProxy.GetBoneMatrix);
        SetFunction(FuncVOP.ObjectSetTexAnim, ObjectProxy.SetTexAnim);
        SetFunction(FuncVOP.ObjectAppendSuffix, ObjectProxy.AppendSuffix);
        SetFunction(FuncVOP.ObjectAddAnimPoint, ObjectProxy.AddAnimPoint);
        SetFunction(FuncVOP.ObjectResetAnimPoint, ObjectProxy.ResetAnimPoint);
        SetFunction(FuncVOP.ObjectSetLayer, ObjectProxy.SetObjectLayer);
        SetFunction(FuncVOP.ObjectInitRenderTexture, ObjectProxy.InitObjRenderTexture);
        SetFunction(FuncVOP.ObjectSetRenderTexture, ObjectProxy.SetObjRenderTexture);
        SetFunction(FuncVOP.ObjectSetBoneLocalRotation, ObjectProxy.SetBoneLocalRotation);
        SetFunction(FuncVOP.ObjectChangeTexture, ObjectProxy.ChangeTexture);
        SetFunction(FuncVOP.ObjectSetNodeActive, ObjectProxy.SetNodeActive);
        SetFunction(FuncVOP.ObjectSyncUpdate, ObjectProxy.SyncUpdate);
        SetFunction(FuncVOP.ObjectSyncLateUpdate, ObjectProxy.SyncLateUpdate);
        SetFunction(FuncVOP.ObjectResetDynamicsEX, ObjectProxy.ResetDynamicsEX);
        SetFunction(FuncVOP.ObjectUpdateBoneLookAt, ObjectProxy.UpdateBoneLookAt);

        SetFunction(FuncVP.PreloadModel, SystemProxy.PreloadModel);
        // Takes an int64 id, the same width that LoadModelAsync returns, and answers with an
        // int32. PreloadModel returns nothing, so it gives the core no id to ask about here.
        SetFunction(FuncIL.IsAsyncLoadModelCompleted, SystemProxy.IsAsyncLoadModelCompleted);
    }
}
