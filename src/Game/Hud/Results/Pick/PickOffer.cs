namespace Velmor.Game.Hud;

/// <summary>What lies in the slots of the pick, and what of it this player can take.</summary>
sealed class PickOffer
{
    /// <summary>By slot: above 0 an item, 0 an empty slot, below 0 one outside the pick.</summary>
    int[] items = new int[RewardList.Slots];

    /// <summary>By slot: nobody has taken it.</summary>
    bool[] isLeft = [];

    /// <summary>By slot: this player doesn't own it yet, and has room for it.</summary>
    public Dictionary<int, bool> Available { get; set; } = [];

    /// <summary>A treasure of this fight that the player has already, and gives back for another one; 0 for none.</summary>
    public int Held { get; set; }

    public int this[int slot] => items[slot];

    public void Fill(int[] rewards)
    {
        items = rewards;
        isLeft = [.. rewards.Select(static item => item >= 0)];
    }

    /// <summary>The slot holds something that is available to this player.</summary>
    public bool IsOffered(int slot) => items[slot] > 0 && Available.GetValueOrDefault(slot);

    /// <summary>Nobody has taken the slot, and what it holds is available to this player.</summary>
    public bool IsFree(int slot) => isLeft[slot] && Available.GetValueOrDefault(slot);

    /// <summary>This player can have what the slot holds.</summary>
    public bool CanTake(int slot) => items[slot] > 0 && IsFree(slot);

    /// <summary>Somebody can have it; -1 stands for nothing, which everybody can have.</summary>
    public bool CanGive(int slot) => slot < 0 || (isLeft[slot] && items[slot] > 0);

    public void Remove(int slot) => isLeft[slot] = false;
}
