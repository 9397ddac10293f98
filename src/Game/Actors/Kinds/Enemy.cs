using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Game.Hud;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

/// <summary>A monster.</summary>
public class Enemy : Actor
{
    static readonly int[] bossModelIDs = [6, 20, 21, 22, 23, 24];

    public bool IsBossObject() => ModelName.Length >= 2 && bossModelIDs.Contains(CharacterFactory.GetModelId(name));

    public override void InitializedOrvel()
    {
        base.InitializedOrvel();
        if (IsBossObject()) MiniMapController.Instance?.AddBoss(ObjAdapter);
        else MiniMapController.Instance?.AddEnemy(ObjAdapter);
    }

    /// <summary>A member who joins late learns here that the monster is beaten already.</summary>
    public override void InitializeSyncStat(SyncCharaParam param)
    {
        if (param.param1 == (int)Stat.Dead) OnChangeStatMessage.Send(ObjAdapter.orvelObjNo, param.param1, 0, 0);
    }

    public override void ResetSyncTranslation(Vector3 position, Vector3 velocity, Quaternion rotation) =>
        ObjAdapter.Network?.MovementSync.ResetPosition(position, velocity, rotation);
}
