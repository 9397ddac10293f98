/*
 * Prepares the reward slots for the pick page. SetupArtifacts gathers finds and boss rewards, from
 * the room if there is a sync controller, otherwise from the players and the core. It composes
 * them into the slot array, then tells the page which slots the local player can take and which
 * treasure is already held.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sync;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// What the result hands to the pick.
partial class BonusMenu
{
    /// <summary>By slot; 0 is an empty one.</summary>
    int[] item = [];

    static short[] ItemsOf(Player? member)
    {
        // Without a member the array stays all zeros, so callers need no null check.
        var items = new short[RewardList.ItemEntries];
        member?.GetFullItemArray(items);
        return items;
    }

    static bool IsImitationOpen(int id) => ApplicationController.Instance?.ChkOpen_ImitationItem(id) == true;

    // Who has closed the window behind the fight was given one, and may have come back to the others since.
    static int HeldTreasure()
    {
        Span<long> words = stackalloc long[SaveDataConst.ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(words);
        return (int)words[GlobalWord.TakenTreasure];
    }

    static (IEnumerable<int>, IEnumerable<int>) SetMultiModeResults(IMultiScoreController room)
    {
        room.SetupArtifacts(out var bossArti);
        return (room.GetArtifactContainer(), bossArti);
    }

    (IEnumerable<int>, IEnumerable<int>) SetSingleModeResults()
    {
        var finds = UIController.players.SelectMany(member => RewardList.FindsOf(ItemsOf(member.OrNull()?.player)));
        // Without an engine there are no boss rewards, only the finds.
        return (finds, OrvelEngine.Instance?.GetBossArtifact(playerMaxNum, total) ?? []);
    }

    (IEnumerable<int> Finds, IEnumerable<int> BossRewards) GetResultArtifacts() =>
        syncController is { } room ? SetMultiModeResults(room) : SetSingleModeResults();

    void SetupArtifacts()
    {
        var (finds, bossArti) = GetResultArtifacts();
        item = RewardList.Compose(OrvelEngine.Instance?.GetNowStageNo() ?? -1, finds, bossArti);
        var own = ItemsOf(Player.GetMyPlayer());
        // Keyed by slot, not by item: the same item in slots 2 and 5 would otherwise be a
        // duplicate key and throw.
        artifactScreen.SetAvailableItems(
            item.Index().ToDictionary(slot => slot.Index, slot => RewardList.IsAvailable(slot.Item, own, IsImitationOpen)));
        // Single play passes 0, which the page counts as nothing held.
        artifactScreen.SetHeldTreasure(syncController is null ? 0 : HeldTreasure());
    }
}
