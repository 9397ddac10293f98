/*
 * Carries three arrays, null until filled, and two numbers for the current weapon.
 */
namespace Velmor.Game.Sync;

/// <summary>A member's belongings.</summary>
public sealed class SyncItemStorages
{
    public int[]? items;
    public int[]? equips;
    public int[]? comlist;
    public int currentWeaponItem;
    public int currentWeaponIdxComList;
}
