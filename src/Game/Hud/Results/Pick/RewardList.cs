using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Hud;

/// <summary>What lies in the eight slots of the pick, and what of it the player may take.</summary>
static class RewardList
{
    internal const int Slots = 8;
    internal const int LastArtifact = 437;
    internal const int FirstImitation = 818;
    internal const int LastImitation = 852;

    /// <summary>The length of a member's full array of items.</summary>
    internal const int ItemEntries = 1100;

    const int FirstArtifact = 339;

    const int FindSlots = 4;

    internal static bool IsArtifact(int id) => id is >= FirstArtifact and <= LastArtifact;

    /// <summary>The artifacts that a member has picked up in this stage stand at the end of the array.</summary>
    internal static IEnumerable<int> FindsOf(short[] items) => items[^FindSlots..].Where(id => id > 0).Select(id => (int)id);

    /// <summary>First the finds, then the boss's rewards; the two last stages offer rewards only.</summary>
    internal static int[] Compose(int stageNo, IEnumerable<int> finds, IEnumerable<int> bossRewards) =>
        stageNo is 31 or 49 ? Padded(bossRewards, Slots) : [.. Padded(finds, FindSlots), .. Padded(bossRewards, Slots - FindSlots)];

    internal static bool IsAvailable(int id, short[] ownItems, Func<int, bool> isImitationOpen) => id switch
    {
        <= 0 => false,
        >= FirstArtifact and <= LastArtifact => ownItems[id + ItemEntry.ArtifactCopy] != id,
        >= FirstImitation and <= LastImitation => !isImitationOpen(id),
        _ => ownItems[id] < OrvelConstValue.ITEM_STACK_MAX,
    };

    static int[] Padded(IEnumerable<int> ids, int length) => [.. ids.Concat(new int[length]).Take(length)];
}
