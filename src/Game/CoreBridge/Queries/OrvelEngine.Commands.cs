/*
 * Passes requests straight through to the core's entries in QuendPluginIF. Each numbered command
 * checks IsCoreRunning at the moment of the call, and a request made too early is dropped, not
 * queued; the caller gets no answer either way. Most commands add LocalPlayerId, looked up anew
 * for each call, while the letter commands let the caller name the player. GetLike and
 * InitEngineStatus skip the check because they also serve before the core runs.
 */
using System.Numerics;
using Velmor.Game.Actors;

namespace Velmor.Game.CoreBridge;

// What screens tell the core, mostly on behalf of the local player. While the core doesn't run, nothing happens.
partial class OrvelEngine
{
    public void UseItem(int id, bool calcStatus)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_UseItem(id, LocalPlayerId, calcStatus);
    }

    public void AddArtifact(int id)
    {
        if (!IsCoreRunning) return;
        // Logged after the check, so the line appears only for requests that go on to the core.
        World.Log.Info($"Add Artifact {id}");
        QuendPluginIF.Orvel_AddArtifact(id, LocalPlayerId);
    }

    public void PutItem(int id, int offset, int isForce)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_PutItem(id, LocalPlayerId, offset, isForce);
    }

    public void AddItem(int id, int quantity)
    {
        // Needs a real local player. LocalPlayerId would answer 0 when there is none, and the item
        // would then go to player 0; here nothing is added instead.
        if (IsCoreRunning && Player.GetMyPlayer() is { } player) QuendPluginIF.Orvel_AddItem(id, quantity, player.PlayerId);
    }

    public void DeleteItem(int id, int quantity)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_DeleteItem(id, quantity, LocalPlayerId);
    }

    public void PutWuz(int wuz)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_PutWuz(wuz, LocalPlayerId);
    }

    public void AddWuz(int wuz)
    {
        // The amount isn't compared with WUZ_MAX here or in PutWuz; the core gets the number as
        // given.
        if (IsCoreRunning) QuendPluginIF.Orvel_AddWuz(wuz, LocalPlayerId);
    }

    public void ChangeEquipPos(int pos, int id) => ChangeEquipPos_withPlayer(LocalPlayerId, pos, id);

    public void ChangeEquipPos_withPlayer(int playerid, int pos, int id)
    {
        // The core's entry takes the player last, whereas this method takes it first. All three
        // are ints, so the compiler wouldn't notice a swap.
        if (IsCoreRunning) QuendPluginIF.Orvel_ChgEquipPos(pos, id, playerid);
    }

    public void SetCommand(int pos, int id)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_SetCommand(pos, id, LocalPlayerId);
    }

    public void UniteCommand(int start, int num, int id)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_UniteCommand(start, num, id, LocalPlayerId);
    }

    public void DismantleCommand(int start, int num)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_DismantleCommand(start, num, LocalPlayerId);
    }

    public void CloseShop()
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_CloseShop(LocalPlayerId);
    }

    public void EndBonus()
    {
        if (!IsCoreRunning) return;
        World.Log.Info("End Bonus");
        QuendPluginIF.Orvel_EndBonus(LocalPlayerId);
    }

    public void CreateOilPotEffect(int objectid, Vector3 position)
    {
        // The components go out unchanged, without the CorrectPositionForOrvel step that
        // NativeUtility.GetPosition applies to positions it reads.
        if (IsCoreRunning) QuendPluginIF.Orvel_CreateOilPotEffect(objectid, position.X, position.Y, position.Z);
    }

    public void OpenLetter(int playerId, int idx)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_OpenLetter(playerId, idx);
    }

    public void SendLetterReply(int playerId, int idx, int reply, int item, int wuz)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_SendLetterReply(playerId, idx, reply, item, wuz);
    }

    public void TakeLetterItem(int playerId, int idx, int item, int wuz)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_TakeLetterItem(playerId, idx, item, wuz);
    }

    public void FetchDiaryData(int currentCount)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_FetchDiaryData(currentCount);
    }

    public void RestoreCamera()
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_RestoreCamera();
    }

    public void SetWmDataMoveFlag(bool flag)
    {
        if (IsCoreRunning) QuendPluginIF.Orvel_SetWmDataMoveFlag(flag);
    }

    public void SetPlayerStatus(byte[]? status, int idx)
    {
        // No length goes along with the array, and null is handed on as it is.
        if (IsCoreRunning) QuendPluginIF.Orvel_SetPlayerStatus(status, idx);
    }

    /// <summary>Fills the array with a member's like table, also before the core runs.</summary>
    public void GetLike(byte[]? like, int idx) => QuendPluginIF.Orvel_GetLike(like, idx);

    /// <summary>Makes the core's next start a cold one, also before it runs.</summary>
    public void InitEngineStatus() => QuendPluginIF.Orvel_SetHotStart(0);
}
