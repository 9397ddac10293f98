using Velmor.Boundary.Core;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    /// <summary>Tells the core which functions of the client to call, class by class.</summary>
    public static void InitMethods()
    {
        SetFunction(FuncVP.LogI, DebugProxy.Print);
        SetFunction(FuncVP.LogW, DebugProxy.PrintWarning);
        SetFunction(FuncVP.LogE, DebugProxy.PrintError);
        SetFunction(FuncVP.LogX, DebugProxy.RaiseException);
        Await(FuncVP.GraphicPrintf, "DebugProxy.GraphicPrintf");
        Await(FuncVP.GraphicRefresh, "DebugProxy.GraphicRefresh");
        SetFunction(FuncVPI.LogSjisI, DebugProxy.PrintSjis);
        SetFunction(FuncV.CauseException, DebugProxy.CauseException);

        SetFunction(FuncVP.MathMakeQuaternion, MathProxy.MakeQuaternion);

        Await(FuncV.ResetFootstepParameter, "AnimPointThunk.ResetFootstepParameter");
        Await(FuncVIIII.UpdateFootstepParameter, "AnimPointThunk.UpdateFootstepParameter");

        Await(FuncV.OpenBonusMenu, "BonusMenuProxy.OpenBonusMenu");

        Await(FuncVP.SetCameraParam, "CameraProxy.SetCameraParam");
        Await(FuncVP.SetWorldmapCameraParam, "CameraProxy.SetWorldmapCameraParam");
        Await(FuncVP.LoadCam, "CameraProxy.LoadCam");
        Await(FuncVP.SetDoF, "CameraProxy.SetDepthOfFieldParam");
        Await(FuncVP.SetRainFilter, "CameraProxy.SetRainFilter");
        Await(FuncV.DestroyRender3DCam, "CameraProxy.DestroyRender3DCam");
        Await(FuncVF.SetCameraFov, "CameraProxy.SetFov");
        Await(FuncVFF.SetMainCameraNearFarClip, "CameraProxy.SetMainCameraNearFarClip");
        Await(FuncVI.SetSepiaFilter, "CameraProxy.SetSepiaFilter");
        Await(FuncVI.CreateRender3DCam, "CameraProxy.CreateRender3DCam");
        Await(FuncVIII.SetClearColor, "CameraProxy.SetClearColor");

        Await(FuncIV.UpdateCommandList, "CommandListProxy.UpdateCommandList");

        Await(FuncIV.CheckReplayingEvent, "DiaryProxy.CheckReplayingEvent");
        Await(FuncIV.IsOpenLatestDiaryDialogOpen, "DiaryProxy.IsOpenLatestDiaryDialogOpen");
        Await(FuncIV.IsRecallDiary, "DiaryProxy.IsRecallDiary");
        Await(FuncIV.GetdiarySelectMonsterIndex, "DiaryProxy.GetdiarySelectMonsterIndex");
        Await(FuncIV.GetdiarySelectOrderIndex, "DiaryProxy.GetdiarySelectOrderIndex");
        Await(FuncV.OpenLatestDiaryDialog, "DiaryProxy.OpenLatestDiaryDialog");
        Await(FuncVI.SetRecallDiary, "DiaryProxy.SetRecallDiary");
        Await(FuncVIIII.AddDiary, "DiaryProxy.AddDiary");

        Await(FuncVP.EffectSetTextureFormat, "EffectProxy.EffectSetTextureFormat");
        Await(FuncVP.EffectSetShape, "EffectProxy.EffectSetShape");
        Await(FuncVP.EffectSetModelTexture, "EffectProxy.EffectSetModelTexture");
        Await(FuncVP.EffectAdd, "EffectProxy.EffectAdd");
        Await(FuncVP.EffectUpdate, "EffectProxy.EffectUpdate");
        Await(FuncIP.EffectLoadBinary, "EffectProxy.LoadBinary");
        Await(FuncIP.EffectGetEnableStatus, "EffectProxy.EffectGetEnableStatus");
        Await(FuncVI.EffectDelete, "EffectProxy.EffectDelete");

        Await(FuncVP.SetDropItems, "GameProxy.SetDropItems");
        Await(FuncVP.ChangeScript, "GameProxy.ChangeScript");
        Await(FuncVP.SetTexShadowParam, "GameProxy.SetTexShadowParam");
        Await(FuncVP.SetActionIndicatorPosition, "GameProxy.SetActionIndicatorPosition");
        SetFunction(FuncVPI.RegisterWork, GameProxy.RegisterWork);
        Await(FuncII.GetRoomLevel, "GameProxy.GetRoomLevel", 1);
        Await(FuncIV.CheckGameOver, "GameProxy.OnCheckGameOver");
        Await(FuncIV.GetRoomCapacity, "GameProxy.GetRoomCapacity", 1);
        Await(FuncIV.GetRoomMemberCount, "GameProxy.GetRoomMemberCount", 1);
        Await(FuncIV.NeedsToChangeMap, "GameProxy.NeedsToChangeMap");
        Await(FuncLP.ChangeMap, "GameProxy.ChangeMap");
        Await(FuncLP.LoadWorldMapData, "GameProxy.LoadWorldMapData");
        Await(FuncLP.LoadMapAsync, "GameProxy.LoadMapAsync");
        Await(FuncLP.WaitForEffectLoaded, "GameProxy.WaitForEffectLoaded");
        Await(FuncLP.LoadEffectAsync, "GameProxy.LoadEffectAsync");
        Await(FuncV.RequestItemDropTable, "GameProxy.RequestItemDropInfos");
        Await(FuncV.SendSyncResults, "GameProxy.SendSyncResults");
        Await(FuncV.AddItemNotic, "GameProxy.AddItemNotic");
        Await(FuncV.LoadBossName, "GameProxy.LoadBossName");
        Await(FuncVI.SetMenuDisp, "GameProxy.SetMenuDisp");
        Await(FuncVI.SetMoveSimulateMode, "GameProxy.SetMoveSimulateMode");
        Await(FuncVIF.SetTexShadowSize, "GameProxy.SetTexShadowSize");
        Await(FuncVII.SetGimmickFlag, "GameProxy.OnSetGimmickFlag");
        Await(FuncVII.SetHostFlag, "GameProxy.OnSetHostFlag");
        Await(FuncVII.SetBonusCondition, "GameProxy.SetBonusCondition");
        Await(FuncVII.SetActiveScene, "GameProxy.SetActiveScene");
        Await(FuncVII.AddArtifact, "GameProxy.AddArtifact");
        Await(FuncVII.SetBattleStageInfo, "GameProxy.SetBattleStageInfo");
        Await(FuncVII.DisplayBossName, "GameProxy.DisplayBossName");
        Await(FuncVII.ControlUI, "GameProxy.ControlUI");
        Await(FuncVIII.SetItemDropInfo, "GameProxy.SetItemDropTableId");

        Await(FuncVP.SetHpGauge, "HpGaugeProxy.SetHpGauge");
        Await(FuncVP.UpdateHpGauge, "HpGaugeProxy.UpdateHpGauge");

        Await(FuncVP.DrawLayer, "LayerProxy.DrawLayer");
        Await(FuncLP.LoadLayer, "LayerProxy.LoadLayer");

        Await(FuncV.OpenLetterMenu, "LetterProxy.OpenLetterMenu");
        Await(FuncVI.OpenLetterMenu, "LetterProxy.OpenLetterMenu");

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

        Await(FuncVP.DisplayMessage, "MessageProxy.DisplayMessage");
        Await(FuncVP.SetMessageValue, "MessageProxy.SetMessageValue");
        Await(FuncII.IsWindowUsing, "MessageProxy.IsWindowUsing");
        Await(FuncIV.IsWuzSelectorInUse, "MessageProxy.IsWuzSelectorInUse");
        Await(FuncIV.GetWuzSelectionAmount, "MessageProxy.GetWuzSelectionAmount");
        Await(FuncIP.GetMessageValue, "MessageProxy.GetMessageValue");
        Await(FuncVI.CloseMessage, "MessageProxy.CloseMessage");
        Await(FuncVII.OpenWuzSelectionDialog, "MessageProxy.OpenWuzSelectionDialog");

        Await(FuncIP.OpenCowRaceUI, "MiniGameProxy.OpenCowRaceUI");
        Await(FuncLP.OpenVarlinJumpUI, "MiniGameProxy.OpenVarlinJumpUI");
        Await(FuncV.CloseVarlinJumpUI, "MiniGameProxy.CloseVarlinJumpUI");

        Await(FuncVP.SetMiniMapMarkPos, "MiniMapProxy.SetMiniMapMarkPos");
        Await(FuncII.IsMiniMapMarkExist, "MiniMapProxy.IsMiniMapMarkExist");
        Await(FuncVFF.SetMiniMapShopMarker, "MiniMapProxy.SetMiniMapShopMarker");
        Await(FuncVFF.SetMiniMapCloakRoomMarker, "MiniMapProxy.SetMiniMapCloakRoomMarker");
        Await(FuncVII.SetMiniMapMark, "MiniMapProxy.SetMiniMapMark");

        Await(FuncII.OpenMonomane, "MonomaneProxy.OpenMonomane");
        Await(FuncIV.IsMonomanePossible, "MonomaneProxy.IsMonomanePossible");
        Await(FuncV.MonomaneCancellation, "MonomaneProxy.MonomaneCancellation");
        Await(FuncV.MonomaneUpdate, "MonomaneProxy.MonomaneUpdate");

        Await(FuncIV.IsMultiContinueOpen, "MultiContinueProxy.IsMultiContinueOpen");
        Await(FuncV.OpenMultiContinueUI, "MultiContinueProxy.OpenMultiContinueUI");

        Await(FuncIO.ObjectOnMonsterRepop, "ObjectProxy.OnMonsterRepop", 1);
        Await(FuncIO.ObjectOnMonsterItemDrop, "ObjectProxy.OnMonsterItemDrop", 1);
        Await(FuncIO.IsSkyvoParasiteAnimeFinish, "ObjectProxy.IsSkyvoParasiteAnimeFinish");
        Await(FuncIOP.ObjectStartAnimation, "ObjectProxy.StartAnimation");
        Await(FuncIOP.ObjectIsLoopAnim, "ObjectProxy.IsLoopAnim");
        Await(FuncIOP.ObjectGetBoneIndex, "ObjectProxy.GetBoneIndex", -1);
        Await(FuncIOP.ObjectGetBoneCoord, "ObjectProxy.GetBoneCoord");
        Await(FuncIOP.ObjectLoadWeapon, "ObjectProxy.LoadWeapon");
        Await(FuncIOP.ObjectAttach, "ObjectProxy.Attach", -1);
        Await(FuncIOP.ObjectMoveSimulate, "ObjectProxy.SimulateMovement", 1);
        Await(FuncIOP.ObjectOnHit, "ObjectProxy.OnHit", 1);
        Await(FuncIOP.ObjectOnHitParticle, "ObjectProxy.OnHitParticle", 1);
        Await(FuncIOP.ObjectGetBoneIndexBySuffix, "ObjectProxy.GetBoneIndexBySuffix", -1);
        Await(FuncIOP.OnCombiAction, "ObjectProxy.OnCombiAction", 1);
        Await(FuncIOP.SyncStatMbNekko, "ObjectProxy.SyncStatMbNekko", 1);
        Await(FuncLOIII.ObjectLoadModel, "ObjectProxy.LoadModel");
        Await(FuncLOIII.OnConstruct, "ObjectProxy.OnConstruct", 1);
        Await(FuncLOIII.OnChangeStat, "ObjectProxy.OnChangeStat", 1);
        Await(FuncLOIII.SetUniqueId, "ObjectProxy.SetUniqueId", 1);
        Await(FuncLOIII.OnPlayerDropItem, "ObjectProxy.OnPlayerDropItem");
        Await(FuncLOIII.UpdateScore, "ObjectProxy.UpdateScore");
        Await(FuncLOIII.SyncStatTeleport, "ObjectProxy.SyncStatTeleport", 1);
        Await(FuncLOP.OnFoodMessage, "ObjectProxy.OnFoodMessage", 1);
        Await(FuncLOP.GetNetworkInstanceId, "ObjectProxy.GetNetworkInstanceId", -1);
        Await(FuncLOOOIII.ObjectRequestAction, "ObjectProxy.RequestAction", 1);
        Await(FuncLOOOIII.OnUpdateHp, "ObjectProxy.OnUpdateHp", 1);
        Await(FuncLP.LoadModelAsync, "ObjectProxy.LoadModelAsync");
        Await(FuncV.ReleaseAllObjects, "ObjectProxy.ReleaseAllObjects");
        Await(FuncVO.ReleaseObject, "ObjectProxy.ReleaseObject");
        Await(FuncVO.RequestPosition, "ObjectProxy.RequestPosition");
        Await(FuncVO.NotifyPositionInitialized, "ObjectProxy.NotifyPositionInitialized");
        Await(FuncVO.RequestCreateOilPotEffect, "ObjectProxy.RequestCreateOilPotEffect");
        Await(FuncVO.RequestHp, "ObjectProxy.RequestHp");
        Await(FuncVO.NotifyHpSynchronizable, "ObjectProxy.NotifyHpSynchronizable");
        Await(FuncVO.NotifyItemStorageSynchronizable, "ObjectProxy.NotifyItemStorageSynchronizable");
        Await(FuncVOF.SetAnimationSpeed, "ObjectProxy.SetAnimationSpeed");
        Await(FuncVOI.ObjectSetUserControlFlag, "ObjectProxy.SetUserControlFlag");
        Await(FuncVOI.ObjectSetDispPartsFlag, "ObjectProxy.SetDispPartsFlag");
        Await(FuncVOI.ConstructedObject, "ObjectProxy.ConstructedObject");
        Await(FuncVOI.CreateObject, "ObjectProxy.CreateObject");
        Await(FuncVOI.ChangeAlive, "ObjectProxy.SetAlive");
        Await(FuncVOI.NotifyBattleVoiceMagicPile, "ObjectProxy.NotifyBattleVoiceMagicPile");
        Await(FuncVOI.ObjectAddTouchCollider, "ObjectProxy.AddTouchCollider");
        Await(FuncVOI.OnGhostWorkMesModeChanged, "ObjectProxy.OnGhostWorkMesModeChanged");
        Await(FuncVOI.DrawOmoideName, "ObjectProxy.DrawOmoideName");
        Await(FuncVOI.OnBadConditionFinished, "ObjectProxy.OnBadConditionFinished");
        Await(FuncVOI.SetNetworkSynchronize, "ObjectProxy.SetNetworkSynchronize");
        Await(FuncVOI.PlayPcVoice, "ObjectProxy.PlayPcVoice");
        Await(FuncVOI.SetAnimationLoopInterp, "ObjectProxy.SetAnimationLoopInterp");
        Await(FuncVOI.HideCombiHint, "ObjectProxy.HideCombinationHint");
        Await(FuncVOII.ObjectChangeCullingMode, "ObjectProxy.ChangeCullingMode");
        Await(FuncVOII.OnBadConditionStarted, "ObjectProxy.OnBadConditionStarted");
        Await(FuncVOII.SyncChgEquipPos, "ObjectProxy.OnChgEquipPos");
        Await(FuncVOP.ObjectGetTransform, "ObjectProxy.GetTransform");
        Await(FuncVOP.ObjectSetPosition, "ObjectProxy.SetPosition");
        Await(FuncVOP.ObjectGetRotation, "ObjectProxy.GetRotation");
        Await(FuncVOP.ObjectDetach, "ObjectProxy.Detach");
        Await(FuncVOP.ObjectLoadAnim, "ObjectProxy.LoadAnim");
        Await(FuncVOP.ObjectSetAnimSlot, "ObjectProxy.SetAnimSlot");
        Await(FuncVOP.ObjectGetBonePosition, "ObjectProxy.GetBonePosition");
        Await(FuncVOP.ObjectGetBoneMatrix, "ObjectProxy.GetBoneMatrix");
        Await(FuncVOP.ObjectSetTargetRing, "ObjectProxy.SetTargetRing");
        Await(FuncVOP.ObjectSetCombiHint, "ObjectProxy.ShowCombinationHint");
        Await(FuncVOP.ObjectSetTexAnim, "ObjectProxy.SetTexAnim");
        Await(FuncVOP.ObjectAppendSuffix, "ObjectProxy.AppendSuffix");
        Await(FuncVOP.ObjectAddAnimPoint, "ObjectProxy.AddAnimPoint");
        Await(FuncVOP.ObjectResetAnimPoint, "ObjectProxy.ResetAnimPoint");
        Await(FuncVOP.SetBattleVoiceStatus, "ObjectProxy.SetBattleVoiceStatus");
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

        Await(FuncVP.Pause, "OrvelEngine.OnPause");
        Await(FuncLP.LoadCfd, "OrvelEngine.LoadCfd");
        Await(FuncVT.LoadScene, "OrvelEngine.LoadScene");

        SetFunction(FuncVF.SetPadAnalogDepth, PadProxy.SetAnalogDepth);

        Await(FuncIV.UpdateHeartsUI, "PlayerProxy.UpdateHeartsUI");

        Await(FuncVP.SetScreenFade, "ScreenProxy.SetScreenFade");
        Await(FuncVP.SetBlur, "ScreenProxy.SetBlur");
        Await(FuncIV.GetScreenFadeExecutingBit, "ScreenProxy.GetScreenFadeExecutingBit");
        Await(FuncVII.SetFadeSetting, "ScreenProxy.SetScreenFadeSetting");

        Await(FuncVI.OpenShop, "ShopProxy.OpenShop");

        Await(FuncVP.GetPlaySoundStatusParam, "SoundProxy.GetPlaySoundStatusParam");
        Await(FuncVP.GetChangePitchParam, "SoundProxy.GetChangePitchParam");
        Await(FuncVP.Get3DSoundPosParam, "SoundProxy.Get3DSoundPosParam");
        Await(FuncVP.LoadSoundParam, "SoundProxy.LoadSoundParam");
        Await(FuncVP.GetFadeOutParam, "SoundProxy.GetFadeOutParam");
        Await(FuncVP.ClearPlay3DLineParam, "SoundProxy.ClearPlay3DLineParam");
        Await(FuncVP.SetSeGroupParam, "SoundProxy.SetSeGroupParam");
        Await(FuncVP.PlayNextBgmParam, "SoundProxy.PlayNextBgm");
        Await(FuncVP.StopBgmParam, "SoundProxy.StopBgm");
        Await(FuncVP.FadeOutBgmParam, "SoundProxy.FadeOutBgm");
        Await(FuncVP.CrossPlayBgm, "SoundProxy.CrossPlayBgm");
        Await(FuncVP.GetSoundBoolParam, "SoundProxy.GetSoundBoolParam");
        Await(FuncVP.StopAndFreeAllSe, "SoundProxy.StopAndFreeAllSe");
        Await(FuncIP.PlaySe3DSoundStatusParam, "SoundProxy.PlaySe3DSoundStatusParam");
        Await(FuncIP.PlaySeSoundStatusParam, "SoundProxy.PlaySeSoundStatusParam");
        Await(FuncIP.PlaySe3DLine, "SoundProxy.GetPlaySe3DLineParam");
        Await(FuncVI.AddNoFreeSe, "SoundProxy.AddNoFreeSe");
        Await(FuncVI.Force3DSeTo2D, "SoundProxy.Force3DSeTo2D");
        Await(FuncVII.SetSoundVolumeByType, "SoundProxy.MuteSoundByType");

        Await(FuncVP.ReleaseAsset, "SystemProxy.ReleaseAsset");
        Await(FuncVP.SetFog, "SystemProxy.SetFog");
        SetFunction(FuncVP.CancelAsyncTask, SystemProxy.CancelAsyncTask);
        Await(FuncVP.CancelCreateCharacter, "SystemProxy.CancelCreateCharacter");
        Await(FuncVP.PreloadModel, "SystemProxy.PreloadModel");
        Await(FuncII.InitializedStep, "SystemProxy.OnInitializedStep");
        Await(FuncII.GetDLC_Item, "SystemProxy.GetDLC_Item");
        Await(FuncII.IsTaskCompleted, "SystemProxy.IsTaskCompleted", 1);
        Await(FuncIL.IsAsyncLoadModelCompleted, "SystemProxy.IsAsyncLoadModelCompleted", 1);
        SetFunction(FuncIL.IsAsyncTaskCompleted, SystemProxy.IsAsyncTaskCompleted);
        Await(FuncIV.GetRoomTime, "SystemProxy.GetStartBattleTime");
        Await(FuncIV.GetBossStartElapsedTime, "SystemProxy.GetBossStartElapsedTime");
        Await(FuncIV.CheckOrvelBlocking, "SystemProxy.CheckOrvelUpdate", 1);
        Await(FuncIV.CancelCharacterCreation, "SystemProxy.CancelCharacterCreation");
        Await(FuncIV.IsStorageOpen, "SystemProxy.IsStorageOpen");
        Await(FuncIV.IsJapaneseVoice, "SystemProxy.IsJapaneseVoice");
        Await(FuncLP.SyncParmanent, "SystemProxy.SyncParmanent");
        Await(FuncLP.GetTime, "SystemProxy.GetTime");
        Await(FuncLP.GetStartBattleMilliSecond, "SystemProxy.GetStartBattleMilliSecond");
        Await(FuncV.SetStartBossBattle, "SystemProxy.SyncBossBattleStartTime");
        Await(FuncV.OpenInputUserName, "SystemProxy.OpenInputUserName");
        Await(FuncV.OpenInputVillageName, "SystemProxy.OpenInputVillageName");
        Await(FuncV.OnLeaveRoom, "SystemProxy.OnLeaveRoom");
        Await(FuncV.OnMultiGameContinue, "SystemProxy.OnMultiGameContinue");
        Await(FuncV.OpenStandByUI, "SystemProxy.OpenStandByUI");
        Await(FuncV.CloseStandByUI, "SystemProxy.CloseStandByUI");
        Await(FuncV.OpenStorage, "SystemProxy.OpenStorage");
        Await(FuncV.CloseRoom, "SystemProxy.CloseRoom");
        Await(FuncV.NotifyInitialized, "SystemProxy.NotifyInitialized");
        Await(FuncV.StartCurrentMotion, "SystemProxy.StartCurrentMotion");
        Await(FuncVI.SetRoomLock, "SystemProxy.SetRoomLock");
        Await(FuncVI.SetNetworkSync, "SystemProxy.SetNetworkSync");
        Await(FuncVI.SetNetworkWait, "SystemProxy.SetNetworkWait");
        Await(FuncVI.SendMultiResult, "SystemProxy.SendMultiResult");
        Await(FuncVI.SetUnsynchronizedScene, "SystemProxy.SetUnsynchronizedScene");
        Await(FuncVI.SyncIdleMotion, "SystemProxy.SyncIdleMotion");
        Await(FuncVI.EnableWaitingForRoomUnlocked, "SystemProxy.EnableWaitingForRoomUnlocked");
        Await(FuncVII.ReloadCaravanWork, "SystemProxy.OnReloadCaravanWork");
        Await(FuncVIII.SendSyncMessage, "SystemProxy.OnOrvelSyncMessage");
        Await(FuncVIII.SetSyncTimer, "SystemProxy.OnSetSyncTimer");
        Await(FuncVIII.SyncStatus, "SystemProxy.OnOrvelSyncStatus");

        Await(FuncVP.OpenWorldMapDialog, "WorldMapUIProxy.OpenWorldMapDialog");
        Await(FuncII.CheckFukidashi, "WorldMapUIProxy.CheckFukidashi");
        Await(FuncIV.IsWorldMapDialogInUse, "WorldMapUIProxy.IsWorldMapDialogInUse");
        Await(FuncIV.GetWorldMapDialogSelection, "WorldMapUIProxy.GetWorldMapDialogSelection");
        Await(FuncIP.OpenWorldMap2D, "WorldMapUIProxy.OpenWorldMap2D");
        Await(FuncV.CloseFukidashi, "WorldMapUIProxy.CloseFukidashi");
        Await(FuncV.FadeFinished, "WorldMapUIProxy.FadeFinished");
        Await(FuncV.SetWorldMenuOpen, "WorldMapUIProxy.SetWorldMenuOpen");
        Await(FuncV.SetWorldMapOpen, "WorldMapUIProxy.SetWorldMapOpen");
        Await(FuncVI.SetWorldMapAreaText, "WorldMapUIProxy.SetWorldMapAreaText");
        Await(FuncVI.SetWorldMapYear, "WorldMapUIProxy.SetWorldMapYear");
        Await(FuncVI.WorldMapTransitionAnimaion, "WorldMapUIProxy.SetWorldMapTransitionAnimaion");
        Await(FuncVIII.DisplayFukidashi, "WorldMapUIProxy.DisplayFukidashi");
        Await(FuncVIII.SendFukudashiInfo, "WorldMapUIProxy.SendFukidashiInfo");
        Await(FuncVOI.SetFukidashiModelAddr, "WorldMapUIProxy.SetFukidashiModelAddr");
        Await(FuncVT.StartupMulti, "WorldMapUIProxy.StartupMulti");

        Await(FuncVP.ControlZibPaint, "ZibPaintProxy.ControlZibPaint");
        Await(FuncIV.GetZibboPaintCloseState, "ZibPaintProxy.GetZibboPaintCloseState");
        Await(FuncIP.PickZibFur, "ZibPaintProxy.PickZibFur");
        Await(FuncLP.LoadZibPaintUI, "ZibPaintProxy.LoadZibPaintUIAsync");

        // What the game has no use for.
        SetFunction(FuncVP.GetChangePanParam, _ => { });
        SetFunction(FuncVP.NotifyDebugParam, _ => { });
        SetFunction(FuncII.GetEndingSelectChara, _ => 0);
        SetFunction(FuncIV.IsAutoVarlinJump, () => 0);
        SetFunction(FuncIV.GetForceKaidoEvent, () => 0);
        SetFunction(FuncIP.CaptureTrophyScreenShot, _ => 0);
        SetFunction(FuncLP.UnlockTrophy, _ => -1);
        SetFunction(FuncV.EndProfile, () => { });
        SetFunction(FuncVI.ProfileBegin, _ => { });
        SetFunction(FuncVI.BeginStopWatch, _ => { });
        SetFunction(FuncVI.EndStopWatch, _ => { });
        SetFunction(FuncVOP.ObjectSetAttachOffset, (_, _) => { });
        SetFunction(FuncVOP.ObjectDumpDebugInfo, (_, _) => { });
        SetFunction(FuncVT.BeginProfile, _ => { });
    }
}
