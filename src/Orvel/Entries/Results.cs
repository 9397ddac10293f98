using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>Bonus conditions and the end of a stage.</summary>
static unsafe class Results
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_EndBonus = &Orvel_EndBonus;
        entries.Orvel_SetBonusCondition = &Orvel_SetBonusCondition;
        entries.Orvel_GetBossArtifact = &Orvel_GetBossArtifact;
        entries.Orvel_GetGameOver = &Orvel_GetGameOver;
        entries.Orvel_GetBossStage = &Orvel_GetBossStage;
    }

    [UnmanagedCallersOnly]
    static void Orvel_EndBonus(int playerId) => Border.Do(playerId, static (core, _) => core.Stage.ResultIsOver = true);

    [UnmanagedCallersOnly]
    static void Orvel_SetBonusCondition(int playerId, int bonusId) =>
        Border.Do((playerId, bonusId), static (core, a) => core.Roster.SetBonus(a.playerId, a.bonusId));

    [UnmanagedCallersOnly]
    static short* Orvel_GetBossArtifact(int num, int total) =>
        (short*)Border.Ask((num, total), static (core, a) => core.Rewards.Choose(a.num, a.total), 0);

    [UnmanagedCallersOnly]
    static int Orvel_GetGameOver() => Border.Ask(0, static (core, _) => core.Blocks.Game->m_bGameOver, 0);

    [UnmanagedCallersOnly]
    static int Orvel_GetBossStage() => Border.Ask(0, static (core, _) => core.Blocks.Game->m_bBossStage, 0);
}
