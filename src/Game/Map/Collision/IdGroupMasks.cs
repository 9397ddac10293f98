namespace Velmor.Game.Map;

/// <summary>
/// The core's mask for each collision group, at first with all bits set. A group is solid for a query with which it shares a
/// bit. Groups that don't exist take nothing and answer 0.
/// </summary>
public sealed class IdGroupMasks
{
    public const uint DEFAULT_BIT = uint.MaxValue;

    readonly uint[] masks = [.. Enumerable.Repeat(DEFAULT_BIT, Define.MAX_MAP_IDGRP)];

    public uint this[int group]
    {
        get => IsGroup(group) ? masks[group] : 0;
        set
        {
            if (IsGroup(group)) masks[group] = value;
        }
    }

    public static bool IsGroup(int group) => group is >= 0 and < Define.MAX_MAP_IDGRP;

    public bool IsOnFor(int group, uint queryMask) => (this[group] & queryMask) != 0;

    // A shift counts only the low five bits of its number.
    public bool GetBit(int group, int bit) => IsOnFor(group, 1u << bit);

    public void SetBit(int group, int bit) => this[group] |= 1u << bit;

    public void ResetBit(int group, int bit) => this[group] &= ~(1u << bit);

    /// <summary>Stores a mask and tells whether that switches the group on or off for a query.</summary>
    public bool Change(int group, uint mask, uint queryMask)
    {
        var wasOn = IsOnFor(group, queryMask);
        this[group] = mask;
        return wasOn != IsOnFor(group, queryMask);
    }
}
