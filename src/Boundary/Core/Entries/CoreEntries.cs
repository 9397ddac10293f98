namespace Velmor.Boundary.Core;

/// <summary>
/// One address for each entry of the core library, with its signature; the comments name the arguments. Truth values are
/// int32, texts zero-terminated.
/// </summary>
public unsafe struct CoreEntries
{
    /// <summary>What <see cref="Orvel_Update"/> answers when it has failed: the next step may work.</summary>
    public const int FailedStep = -1;

    public delegate* unmanaged<int, void> Orvel_Create; // seed
    public delegate* unmanaged<void> Orvel_Initialize;
    public delegate* unmanaged<PadStatusParam*, int, int, int> Orvel_Update; // padStatus, padStatSize, roomFlag
    public delegate* unmanaged<int> Orvel_LateUpdate;
    public delegate* unmanaged<int, byte*, void> Orvel_SynchronizeRemoteMessages; // messageCount, messageBuffer
    public delegate* unmanaged<void> Orvel_Destroy;
    public delegate* unmanaged<void> Orvel_Release;
    public delegate* unmanaged<int, void> Orvel_SetHotStart; // isHotStart
    public delegate* unmanaged<void> Orvel_RestoreCamera;
    public delegate* unmanaged<int> Orvel_GetVersion;
    public delegate* unmanaged<int, void> EffectLODSetting; // isLOD
    public delegate* unmanaged<int, int, void> Orvel_SetLanguage; // textLanguage, voiceLanguage
    // param, system, mail, battle, each with its size
    public delegate* unmanaged<byte*, int, byte*, int, byte*, int, byte*, int, void> Orvel_LoadCfd;
    public delegate* unmanaged<long, byte*, void> Orvel_CreateCfd; // addr, data
    public delegate* unmanaged<byte*, byte*, byte*, int, int, int> Orvel_Load; // filename, buffer, symbolBuffer, size, symbolSize
    public delegate* unmanaged<byte*, void> Orvel_ScriptChanging; // scriptName
    public delegate* unmanaged<void> Orvel_InitNewGame;
    public delegate* unmanaged<byte*, int, void> Orvel_ScriptChanged; // scriptName, isSuccess
    public delegate* unmanaged<void> Orvel_ResumeStartInit;
    public delegate* unmanaged<int, int, void> Orvel_MapChanging; // stage, zone
    public delegate* unmanaged<void> Orvel_RequestPreload;
    public delegate* unmanaged<int, int, int, void> Orvel_MapChanged; // stage, zone, flag
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVP; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVPI; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionII; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionIL; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionIO; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionIV; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionIOP; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionIP; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionLOIII; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionLOP; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionLOOOIII; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionLP; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionV; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVF; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVFF; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVI; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVIF; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVII; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVIII; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVIIII; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVO; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVOF; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVOI; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVOII; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVOP; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionVT; // index, function
    public delegate* unmanaged<int, void*, void> Orvel_SetFunctionFOP; // index, function
    public delegate* unmanaged<int, int, byte*, int, int> Orvel_GetName; // index, tableId, name, num
    public delegate* unmanaged<int, byte*, int> Orvel_GetCaravanMemberName; // index, name
    public delegate* unmanaged<int, int> Orvel_GetCaravanMemberGender; // index
    public delegate* unmanaged<byte*, int> Orvel_GetVillageName; // name
    public delegate* unmanaged<int, byte*> Orvel_GetDiaryMessage; // idx
    public delegate* unmanaged<int, void> Orvel_FetchDiaryData; // currentCount
    public delegate* unmanaged<int, int, CStageInfo*> Orvel_GetStageInfo; // stageId, mapId
    public delegate* unmanaged<int, byte*> Orvel_GetStageNameString; // iStageID
    public delegate* unmanaged<byte*> Orvel_TraceScript;
    public delegate* unmanaged<int, byte*, int> Orvel_GetLetter; // index, letter
    public delegate* unmanaged<int, byte*, int> Orvel_GetLetterSubject; // index, subject
    public delegate* unmanaged<int, byte*, int> Orvel_GetLetterReplies; // index, letter
    public delegate* unmanaged<int, int, void> Orvel_OpenLetter; // playerId, idx
    public delegate* unmanaged<int, int, int, int, int, void> Orvel_SendLetterReply; // playerId, idx, reply, item, wuz
    public delegate* unmanaged<int, int, int, int, void> Orvel_TakeLetterItem; // playerId, idx, item, wuz
    public delegate* unmanaged<int, int, void> Orvel_DebugLetterALL_SET; // playerId, iOpt
    public delegate* unmanaged<int, CaravanWork*> Orvel_GetCaravanWorkPtr; // iIDX
    public delegate* unmanaged<LoadCaravanParam*, void> Orvel_CaravanInitialize; // caravanParam
    public delegate* unmanaged<CRomItemWork*> Orvel_GetItemWorkPtr;
    public delegate* unmanaged<byte*, int, void> Orvel_GetLike; // ptr, idx
    public delegate* unmanaged<byte*, int, void> Orvel_SetPlayerStatus; // ptr, idx
    public delegate* unmanaged<int*, void> Orvel_GetReachableStage; // ptr
    public delegate* unmanaged<int> Orvel_IsWaterDrought;
    public delegate* unmanaged<void*> Orvel_GetCrystalObjectPtr;
    public delegate* unmanaged<int> Orvel_GetMultiBackupXtalAttrib;
    public delegate* unmanaged<int, int, int, void> Orvel_AddItem; // id, quantity, playerId
    public delegate* unmanaged<int, int, int, void> Orvel_DeleteItem; // id, quantity, playerId
    public delegate* unmanaged<int, int, int, void> Orvel_UseItem; // id, playerId, calcStatus
    public delegate* unmanaged<int, int, int, int, void> Orvel_PutItem; // id, playerId, offset, isForce
    public delegate* unmanaged<int, int> Orvel_CanPlayerPutItem; // playerId
    public delegate* unmanaged<int, int, void> Orvel_AddArtifact; // id, playerId
    public delegate* unmanaged<int, int, void> Orvel_AddWuz; // wuz, playerId
    public delegate* unmanaged<int, int, void> Orvel_PutWuz; // wuz, playerId
    public delegate* unmanaged<int, int, int, void> Orvel_ChgEquipPos; // pos, id, playerId
    public delegate* unmanaged<int, int, int, void> Orvel_SetCommand; // pos, id, playerId
    public delegate* unmanaged<int, int, int, int, void> Orvel_UniteCommand; // start, num, id, playerId
    public delegate* unmanaged<int, int, int, void> Orvel_DismantleCommand; // start, num, playerId
    public delegate* unmanaged<int, void> Orvel_CloseShop; // playerId
    public delegate* unmanaged<void> Orvel_DeleteBattleItems;
    public delegate* unmanaged<int, void> Orvel_EndBonus; // playerId
    public delegate* unmanaged<int, int, void> Orvel_SetBonusCondition; // playerId, bonusId
    public delegate* unmanaged<int, int, short*> Orvel_GetBossArtifact; // num, total
    public delegate* unmanaged<int> Orvel_GetGameOver;
    public delegate* unmanaged<int> Orvel_GetBossStage;
    public delegate* unmanaged<int, int, void> Orvel_MultiInitialize; // flag, scriptId
    public delegate* unmanaged<int, void> Orvel_SetRandSeed; // seed
    public delegate* unmanaged<int> Orvel_GetRandSeed;
    public delegate* unmanaged<int, int, int, int, void> Orvel_ReceiveSyncMessage; // id, type, key, value
    public delegate* unmanaged<int, int*, void> Orvel_ReceiveItemDropTables; // type, tables
    public delegate* unmanaged<int, int, void> Orvel_SyncDropItemParams; // itemId, uniqueId
    public delegate* unmanaged<void> Orvel_ChangeHostUser;
    public delegate* unmanaged<int, int, void> Orvel_SetGimmickFlag; // idx, flag
    public delegate* unmanaged<int, int, void> Orvel_SetHostFlag; // idx, flag
    public delegate* unmanaged<int, void> Orvel_SetNetworkWaitStep; // step
    public delegate* unmanaged<OrvelParmanentParam*, int, void> Orvel_SyncParmanentParams; // ptr, mode
    public delegate* unmanaged<int, ItemStorageParam*, int, void> Orvel_SyncItemStorageParams; // playerId, ptr, mode
    public delegate* unmanaged<long*, void> Orvel_ReadGlobalTBL; // ptr
    public delegate* unmanaged<long*, void> Orvel_WriteGlobalTBL; // ptr
    public delegate* unmanaged<long*, void> Orvel_ReadBitSpawnTBL; // ptr
    public delegate* unmanaged<long*, void> Orvel_WriteBitSpawnTBL; // ptr
    public delegate* unmanaged<byte*, void> Orvel_ReadBeforeScriptName; // ptr
    public delegate* unmanaged<byte*, void> Orvel_WriteBeforeScriptName; // ptr
    public delegate* unmanaged<void> Orvel_InitZib;
    public delegate* unmanaged<ushort*, void> Orvel_GetZibFurTexture; // buffer
    public delegate* unmanaged<ushort*, void> Orvel_ApplyZibFurTexture; // buffer
    public delegate* unmanaged<void*, void> Orvel_GetZibStatus; // buffer
    public delegate* unmanaged<int, int, int, void> Orvel_CallWorldParam; // no, param1, param2
    public delegate* unmanaged<int, void> Orvel_MenuPcsSubMenuFlgSet; // flag
    public delegate* unmanaged<void> Orvel_MenuPcsWorldMenuClose;
    public delegate* unmanaged<int, void> Orvel_MenuPcsSetTutorialState; // state
    public delegate* unmanaged<int> Orvel_IsEnableSingleMenu;
    public delegate* unmanaged<int, ulong, void> Orvel_NotifyWorldmapInstance; // objHandle, instanceId
    public delegate* unmanaged<int, void> Orvel_SetWmDataMoveFlag; // flag
    public delegate* unmanaged<void> Orvel_DestroyMenu;
    public delegate* unmanaged<int, int, int, void> Orvel_AnimPointMessage; // orvelobjno, slot, id
    public delegate* unmanaged<int, float, float, float, float, void> Orvel_PutFootStepParticle; // slot, x, y, z, r
    public delegate* unmanaged<int, float, float, float, void> Orvel_CreateOilPotEffect; // orvelobjno, x, y, z
    public delegate* unmanaged<void> Orvel_EffectDumpHeap;
    public delegate* unmanaged<void> Orvel_GetDebugParameter;
    public delegate* unmanaged<int, int> Orvel_ThrowExceptionForTest; // type
    public delegate* unmanaged<int, int, int, void> Orvel_DebugSetSta; // playerId, sta, time
    public delegate* unmanaged<int, void> SetIsDebugMoveSimulate; // isDebugMoveSimulate

    /// <summary>The exported names.</summary>
    public static IReadOnlyList<string> Names => EntryTable<CoreEntries>.Names;

    /// <summary>The address of the entry of that exported name, 0 when there is none.</summary>
    public readonly nint Find(string name) => EntryTable<CoreEntries>.Find(this, name);

    /// <summary>Puts the address of the entry of that exported name into its place.</summary>
    public void Set(string name, nint address) => EntryTable<CoreEntries>.Set(ref this, name, address);
}
