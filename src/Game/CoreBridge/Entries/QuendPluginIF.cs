/*
 * Turns calls from C# into calls through the native addresses held by BoundEntries. A member asks
 * Core for the entries, and the compiler supplies the member's own name, so BoundEntries.With can
 * check that this entry is bound and throw NotSupportedException if the library lacks it. The
 * member then calls the entry of the same name, after pinning spans, encoding texts and changing
 * flags to numbers where needed. SetFunction goes the other way and registers client functions,
 * choosing its entry by a name built at run time. The entries belong to Run.Current, so a run must
 * be there before any of these calls.
 */
using System.Runtime.CompilerServices;
using System.Text;
using Velmor.Boundary;
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

/// <summary>
/// The way into the core: one member for each of its entries. Texts are handed over as copies that live during the call, empty
/// arrays as a null address.
/// </summary>
public static unsafe class QuendPluginIF
{
    /// <summary>
    /// BoundEntries looks up the entries in the library of this name and also quotes it when one is
    /// missing.
    /// </summary>
    public const string DLL_NAME = "orvelcore";

    /// <summary>
    /// OrvelEngine calls this first, then registers the client's functions, and only then calls
    /// Orvel_Initialize. The member must be named exactly like its entry: if it alone were renamed,
    /// Core would have the wrong name checked.
    /// </summary>
    public static void Orvel_Create(int seed) => Core().Orvel_Create(seed);
    public static void Orvel_Initialize() => Core().Orvel_Initialize();
    /// <summary>
    /// The result tells whether the core wants further steps. OrvelEngine keeps it as IsExecOrvel
    /// and does not step the core while that is false.
    /// </summary>
    public static bool Orvel_Update(PadStatusParam* padStatus, int padStatSize, int roomFlag, out bool hasFailed)
    {
        var answer = Core().Orvel_Update(padStatus, padStatSize, roomFlag);
        // Failure is read from the same answer but apart from the result, since the engine counts
        // failed steps in a row and sets the count back to zero after a good one.
        hasFailed = answer == CoreEntries.FailedStep;
        return answer != 0;
    }
    /// <summary>
    /// OrvelEngine calls this only if it is still stepping after Orvel_Update, and the answer
    /// replaces the one from there.
    /// </summary>
    public static bool Orvel_LateUpdate() => Core().Orvel_LateUpdate() != 0;
    /// <summary>
    /// OrvelEngine gets count and buffer together from one call of remoteMessages.Pack, so they
    /// must be passed on as a pair.
    /// </summary>
    public static void Orvel_SynchronizeRemoteMessages(int messageCount, byte* messageBuffer) =>
        Core().Orvel_SynchronizeRemoteMessages(messageCount, messageBuffer);
    public static void Orvel_Destroy() => Core().Orvel_Destroy();
    /// <summary>
    /// OrvelEngine calls this before it frees idlePad, whose address Orvel_Update may have been
    /// given.
    /// </summary>
    public static void Orvel_Release() => Core().Orvel_Release();
    public static void Orvel_SetHotStart(int isHotStart) => Core().Orvel_SetHotStart(isHotStart);
    public static void Orvel_RestoreCamera() => Core().Orvel_RestoreCamera();
    public static int Orvel_GetVersion() => Core().Orvel_GetVersion();
    /// <summary>
    /// The entry takes a number, so true goes over as 1 and false as 0. There is no Orvel_ in front
    /// because the entry has none, and the member must match it.
    /// </summary>
    public static void EffectLODSetting(bool isLOD) => Core().EffectLODSetting(isLOD ? 1 : 0);

    public static void Orvel_SetLanguage(int textLanguage, int voiceLanguage) => Core().Orvel_SetLanguage(textLanguage, voiceLanguage);

    public static void Orvel_LoadCfd(
        ReadOnlySpan<byte> param, ReadOnlySpan<byte> system, ReadOnlySpan<byte> mail, ReadOnlySpan<byte> battle)
    {
        // The four pins hold together until the call returns, so that the garbage collector can't
        // move one block while the core reads another. The addresses are good only that long. An
        // empty span goes over as a null address with length 0.
        fixed (byte* paramPtr = param)
        fixed (byte* systemPtr = system)
        fixed (byte* mailPtr = mail)
        fixed (byte* battlePtr = battle)
            Core().Orvel_LoadCfd(paramPtr, param.Length, systemPtr, system.Length, mailPtr, mail.Length, battlePtr, battle.Length);
    }

    /// <summary>
    /// The length of data is not passed on, so the caller has to supply as many bytes as the core
    /// will read.
    /// </summary>
    public static void Orvel_CreateCfd(long addr, ReadOnlySpan<byte> data)
    {
        fixed (byte* ptr = data)
            Core().Orvel_CreateCfd(addr, ptr);
    }

    public static int Orvel_Load(string? filename, ReadOnlySpan<byte> script, ReadOnlySpan<byte> symbols)
    {
        // Here both lengths follow after the three addresses, unlike in Orvel_LoadCfd, where each
        // address is followed by its length. A null filename becomes a null address.
        fixed (byte* name = Utf8(filename), buffer = script, symbolBuffer = symbols)
            return Core().Orvel_Load(name, buffer, symbolBuffer, script.Length, symbols.Length);
    }

    public static void Orvel_ScriptChanging(string? scriptName)
    {
        fixed (byte* ptr = Utf8(scriptName))
            Core().Orvel_ScriptChanging(ptr);
    }

    public static void Orvel_InitNewGame() => Core().Orvel_InitNewGame();

    public static void Orvel_ScriptChanged(string? scriptName, int isSuccess)
    {
        // The encoded array lives only in this statement. The pin keeps it in place until the call
        // returns, after which the core must not use the address.
        fixed (byte* ptr = Utf8(scriptName))
            Core().Orvel_ScriptChanged(ptr, isSuccess);
    }

    public static void Orvel_ResumeStartInit() => Core().Orvel_ResumeStartInit();
    public static void Orvel_MapChanging(int stage, int zone) => Core().Orvel_MapChanging(stage, zone);
    public static void Orvel_RequestPreload() => Core().Orvel_RequestPreload();
    public static void Orvel_MapChanged(int stage, int zone, int flag) => Core().Orvel_MapChanged(stage, zone, flag);

    /// <summary>
    /// Members that take a raw pointer pin nothing. The caller must pass memory that can't move
    /// during the call, such as native memory, a stack buffer or an array it has pinned.
    /// </summary>
    public static int Orvel_GetName(int index, int tableId, byte* name, int num) => Core().Orvel_GetName(index, tableId, name, num);
    /// <summary>
    /// No size goes along with name, so the caller's buffer must have room for whatever the core
    /// writes.
    /// </summary>
    public static int Orvel_GetCaravanMemberName(int index, byte* name) => Core().Orvel_GetCaravanMemberName(index, name);
    public static int Orvel_GetCaravanMemberGender(int index) => Core().Orvel_GetCaravanMemberGender(index);
    public static int Orvel_GetVillageName(byte* name) => Core().Orvel_GetVillageName(name);
    public static byte* Orvel_GetDiaryMessage(int idx) => Core().Orvel_GetDiaryMessage(idx);
    public static void Orvel_FetchDiaryData(int currentCount) => Core().Orvel_FetchDiaryData(currentCount);
    public static CStageInfo* Orvel_GetStageInfo(int stageId, int mapId) => Core().Orvel_GetStageInfo(stageId, mapId);
    public static byte* Orvel_GetStageNameString(int iStageID) => Core().Orvel_GetStageNameString(iStageID);
    /// <summary>
    /// The bytes come back undecoded. DebugProxy reads them as Shift-JIS and takes a null address
    /// for an empty text, whereas texts going into the core from here are UTF-8.
    /// </summary>
    public static byte* Orvel_TraceScript() => Core().Orvel_TraceScript();

    public static int Orvel_GetLetter(int index, byte* letter) => Core().Orvel_GetLetter(index, letter);
    public static int Orvel_GetLetterSubject(int index, byte* subject) => Core().Orvel_GetLetterSubject(index, subject);
    public static int Orvel_GetLetterReplies(int index, byte* letter) => Core().Orvel_GetLetterReplies(index, letter);
    public static void Orvel_OpenLetter(int playerId, int idx) => Core().Orvel_OpenLetter(playerId, idx);
    public static void Orvel_SendLetterReply(int playerId, int idx, int reply, int item, int wuz) =>
        Core().Orvel_SendLetterReply(playerId, idx, reply, item, wuz);
    public static void Orvel_TakeLetterItem(int playerId, int idx, int item, int wuz) =>
        Core().Orvel_TakeLetterItem(playerId, idx, item, wuz);
    public static void Orvel_DebugLetterALL_SET(int playerId, int iOpt) => Core().Orvel_DebugLetterALL_SET(playerId, iOpt);

    public static CaravanWork* Orvel_GetCaravanWorkPtr(int iIDX) => Core().Orvel_GetCaravanWorkPtr(iIDX);
    public static void Orvel_CaravanInitialize(LoadCaravanParam* caravanParam) => Core().Orvel_CaravanInitialize(caravanParam);
    public static CRomItemWork* Orvel_GetItemWorkPtr() => Core().Orvel_GetItemWorkPtr();

    /// <summary>
    /// The core gets a bare address without the length of the buffer, so a span that is too short
    /// is not noticed here.
    /// </summary>
    public static void Orvel_GetLike(Span<byte> buffer, int idx)
    {
        fixed (byte* ptr = buffer)
            Core().Orvel_GetLike(ptr, idx);
    }

    public static void Orvel_SetPlayerStatus(ReadOnlySpan<byte> buffer, int idx)
    {
        fixed (byte* ptr = buffer)
            Core().Orvel_SetPlayerStatus(ptr, idx);
    }

    public static void Orvel_GetReachableStage(Span<int> buffer)
    {
        fixed (int* ptr = buffer)
            Core().Orvel_GetReachableStage(ptr);
    }

    public static int Orvel_IsWaterDrought() => Core().Orvel_IsWaterDrought();
    public static void* Orvel_GetCrystalObjectPtr() => Core().Orvel_GetCrystalObjectPtr();
    public static int Orvel_GetMultiBackupXtalAttrib() => Core().Orvel_GetMultiBackupXtalAttrib();

    public static void Orvel_AddItem(int id, int quantity, int playerId) => Core().Orvel_AddItem(id, quantity, playerId);
    public static void Orvel_DeleteItem(int id, int quantity, int playerId) => Core().Orvel_DeleteItem(id, quantity, playerId);
    public static void Orvel_UseItem(int id, int playerId, bool calcStatus) => Core().Orvel_UseItem(id, playerId, calcStatus ? 1 : 0);
    /// <summary>
    /// isForce is passed on as the number it is, unlike calcStatus in Orvel_UseItem, which is a
    /// bool and becomes 1 or 0.
    /// </summary>
    public static void Orvel_PutItem(int id, int playerId, int offset, int isForce) => Core().Orvel_PutItem(id, playerId, offset, isForce);
    public static bool Orvel_CanPlayerPutItem(int playerId) => Core().Orvel_CanPlayerPutItem(playerId) != 0;
    public static void Orvel_AddArtifact(int id, int playerId) => Core().Orvel_AddArtifact(id, playerId);
    public static void Orvel_AddWuz(int wuz, int playerId) => Core().Orvel_AddWuz(wuz, playerId);
    public static void Orvel_PutWuz(int wuz, int playerId) => Core().Orvel_PutWuz(wuz, playerId);
    public static void Orvel_ChgEquipPos(int pos, int id, int playerId) => Core().Orvel_ChgEquipPos(pos, id, playerId);
    public static void Orvel_SetCommand(int pos, int id, int playerId) => Core().Orvel_SetCommand(pos, id, playerId);
    public static void Orvel_UniteCommand(int start, int num, int id, int playerId) => Core().Orvel_UniteCommand(start, num, id, playerId);
    public static void Orvel_DismantleCommand(int start, int num, int playerId) => Core().Orvel_DismantleCommand(start, num, playerId);
    public static void Orvel_CloseShop(int playerId) => Core().Orvel_CloseShop(playerId);
    public static void Orvel_DeleteBattleItems() => Core().Orvel_DeleteBattleItems();

    public static void Orvel_EndBonus(int playerId) => Core().Orvel_EndBonus(playerId);
    public static void Orvel_SetBonusCondition(int playerId, int bonusId) => Core().Orvel_SetBonusCondition(playerId, bonusId);
    public static short* Orvel_GetBossArtifact(int num, int total) => Core().Orvel_GetBossArtifact(num, total);
    public static bool Orvel_GetGameOver() => Core().Orvel_GetGameOver() != 0;
    public static bool Orvel_GetBossStage() => Core().Orvel_GetBossStage() != 0;

    public static void Orvel_MultiInitialize(int flag, int scriptId) => Core().Orvel_MultiInitialize(flag, scriptId);
    public static void Orvel_SetRandSeed(int seed) => Core().Orvel_SetRandSeed(seed);
    public static int Orvel_GetRandSeed() => Core().Orvel_GetRandSeed();
    public static void Orvel_ReceiveSyncMessage(int id, int type, int key, int value) =>
        Core().Orvel_ReceiveSyncMessage(id, type, key, value);

    /// <summary>
    /// Only type and address go over. The number of tables must already suit what the core expects
    /// for that type.
    /// </summary>
    public static void Orvel_ReceiveItemDropTables(int type, ReadOnlySpan<int> tables)
    {
        fixed (int* ptr = tables)
            Core().Orvel_ReceiveItemDropTables(type, ptr);
    }

    public static void Orvel_SyncDropItemParams(int itemId, int uniqueId) => Core().Orvel_SyncDropItemParams(itemId, uniqueId);
    public static void Orvel_ChangeHostUser() => Core().Orvel_ChangeHostUser();
    public static void Orvel_SetGimmickFlag(int idx, int flag) => Core().Orvel_SetGimmickFlag(idx, flag);
    public static void Orvel_SetHostFlag(int idx, int flag) => Core().Orvel_SetHostFlag(idx, flag);
    public static void Orvel_SetNetworkWaitStep(int step) => Core().Orvel_SetNetworkWaitStep(step);
    public static void Orvel_SyncParmanentParams(OrvelParmanentParam* ptr, int mode) => Core().Orvel_SyncParmanentParams(ptr, mode);
    public static void Orvel_SyncItemStorageParams(int playerId, ItemStorageParam* ptr, int mode) =>
        Core().Orvel_SyncItemStorageParams(playerId, ptr, mode);

    /// <summary>
    /// The buffer is a writable Span because the core fills it. Its counterpart
    /// Orvel_WriteGlobalTBL takes a ReadOnlySpan, as there the data goes into the core.
    /// </summary>
    public static void Orvel_ReadGlobalTBL(Span<long> buffer)
    {
        fixed (long* ptr = buffer)
            Core().Orvel_ReadGlobalTBL(ptr);
    }

    public static void Orvel_WriteGlobalTBL(ReadOnlySpan<long> buffer)
    {
        // Pinning a ReadOnlySpan still yields an ordinary long*, so the compiler's protection
        // against writing ends at this call.
        fixed (long* ptr = buffer)
            Core().Orvel_WriteGlobalTBL(ptr);
    }

    public static void Orvel_ReadBitSpawnTBL(Span<long> buffer)
    {
        fixed (long* ptr = buffer)
            Core().Orvel_ReadBitSpawnTBL(ptr);
    }

    public static void Orvel_WriteBitSpawnTBL(ReadOnlySpan<long> buffer)
    {
        fixed (long* ptr = buffer)
            Core().Orvel_WriteBitSpawnTBL(ptr);
    }

    public static void Orvel_ReadBeforeScriptName(Span<byte> buffer)
    {
        fixed (byte* ptr = buffer)
            Core().Orvel_ReadBeforeScriptName(ptr);
    }

    /// <summary>
    /// The bytes go over as they stand. Unlike the script names in Orvel_ScriptChanging, they are
    /// neither encoded nor given a closing zero here.
    /// </summary>
    public static void Orvel_WriteBeforeScriptName(ReadOnlySpan<byte> buffer)
    {
        fixed (byte* ptr = buffer)
            Core().Orvel_WriteBeforeScriptName(ptr);
    }

    public static void Orvel_InitZib() => Core().Orvel_InitZib();

    public static void Orvel_GetZibFurTexture(Span<ushort> buffer)
    {
        fixed (ushort* ptr = buffer)
            Core().Orvel_GetZibFurTexture(ptr);
    }

    public static void Orvel_ApplyZibFurTexture(ReadOnlySpan<ushort> buffer)
    {
        fixed (ushort* ptr = buffer)
            Core().Orvel_ApplyZibFurTexture(ptr);
    }

    public static void Orvel_GetZibStatus(void* buffer) => Core().Orvel_GetZibStatus(buffer);

    public static void Orvel_CallWorldParam(int no, int param1, int param2) => Core().Orvel_CallWorldParam(no, param1, param2);
    public static void Orvel_MenuPcsSubMenuFlgSet(bool flag) => Core().Orvel_MenuPcsSubMenuFlgSet(flag ? 1 : 0);
    public static void Orvel_MenuPcsWorldMenuClose() => Core().Orvel_MenuPcsWorldMenuClose();
    public static void Orvel_MenuPcsSetTutorialState(int state) => Core().Orvel_MenuPcsSetTutorialState(state);
    /// <summary>
    /// OrvelEngine.DisplayInGameMenu takes 0 as a refusal and then presses no button.
    /// </summary>
    public static int Orvel_IsEnableSingleMenu() => Core().Orvel_IsEnableSingleMenu();
    public static void Orvel_NotifyWorldmapInstance(int objHandle, ulong instanceId) =>
        Core().Orvel_NotifyWorldmapInstance(objHandle, instanceId);
    public static void Orvel_SetWmDataMoveFlag(bool flag) => Core().Orvel_SetWmDataMoveFlag(flag ? 1 : 0);
    public static void Orvel_DestroyMenu() => Core().Orvel_DestroyMenu();

    public static void Orvel_AnimPointMessage(int orvelobjno, int slot, int id) => Core().Orvel_AnimPointMessage(orvelobjno, slot, id);
    public static void Orvel_PutFootStepParticle(int slot, float x, float y, float z, float r) =>
        Core().Orvel_PutFootStepParticle(slot, x, y, z, r);
    public static void Orvel_CreateOilPotEffect(int orvelobjno, float x, float y, float z) =>
        Core().Orvel_CreateOilPotEffect(orvelobjno, x, y, z);
    public static void Orvel_EffectDumpHeap() => Core().Orvel_EffectDumpHeap();

    public static void Orvel_GetDebugParameter() => Core().Orvel_GetDebugParameter();
    public static int Orvel_ThrowExceptionForTest(int type) => Core().Orvel_ThrowExceptionForTest(type);
    public static void Orvel_DebugSetSta(int playerId, int sta, int time) => Core().Orvel_DebugSetSta(playerId, sta, time);
    public static void SetIsDebugMoveSimulate(bool isDebugMoveSimulate) => Core().SetIsDebugMoveSimulate(isDebugMoveSimulate ? 1 : 0);

    /// <summary>
    /// Gives the core a function of the client. Its enumeration tells how the function is called, and so which of the core's setters
    /// takes it.
    /// </summary>
    public static void SetFunction(Enum index, nint function)
    {
        // The type name of the enum is part of the contract with the library: FuncVOF leads to
        // Orvel_SetFunctionVOF, so renaming the enum would break the lookup. The name is given to
        // Core outright, because SetFunction itself is no entry, and Core has it checked before
        // Find fetches the address. All setters are called with the same signature, a number and
        // an address. Convert.ToInt32 throws if the enum value does not fit an int.
        string setter = index.GetType().Name.Replace("Func", "Orvel_SetFunction");
        ((delegate* unmanaged<int, void*, void>)Core(setter).Find(setter))(Convert.ToInt32(index), (void*)function);
    }

    /// <summary>The name of a stage's scripts, to which "_0" and so on are appended; empty for stages without any.</summary>
    public static string Orvel_GetStageName(int iStageID) =>
        StageFileNames.Find(iStageID)
        ?? throw new ArgumentOutOfRangeException("invalid stageId", $"Orvel_GetStageName({iStageID}), not defined orvel.StageFileNo");

    /// <summary>
    /// The compiler fills in entry with the name of the calling member, so callers leave it out
    /// unless they need another one. The result is a reference, which spares copying the whole set
    /// of addresses at each call. It is fetched from Run.Current each time and not kept in a static
    /// field, so it belongs to the run that is current.
    /// </summary>
    static ref readonly CoreEntries Core([CallerMemberName] string entry = "") => ref Run.Current.Get<BoundEntries>().With(entry);

    /// <summary>
    /// The zero marks the end, since the core is given no length for these texts: "thief_1" has 7
    /// characters and becomes 8 bytes. Null stays null and is pinned as a null address, while an
    /// empty text still gives a real address with a single zero byte.
    /// </summary>
    static byte[]? Utf8(string? text) => text == null ? null : Encoding.UTF8.GetBytes(text + '\0');
}
