/*
 * Carries a blow's two objects, its numbers and its point of contact between members.
 */
using System.Numerics;
using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>A blow has hit.</summary>
public sealed class SyncOnHitParam
{
    [NeverAbsent] public ObjUID attacker = new();
    [NeverAbsent] public ObjUID defender = new();
    public int itemIndex;
    public int attackId;
    public int damageId;
    public int hitResult;
    public int randValue;

    /// <summary>The point of contact.</summary>
    public Vector3 cross;

    /// <summary>
    /// The five ints keep their old values, so a reused record needs them set again.
    /// </summary>
    public void Clear()
    {
        attacker.Reset();
        defender.Reset();
        cross = Vector3.Zero;
    }
}
