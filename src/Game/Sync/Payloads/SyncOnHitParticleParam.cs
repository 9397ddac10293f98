/*
 * Carries an effect's hit between members, with both objects, the effect's numbers and the contact
 * point.
 */
using System.Numerics;
using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>An effect has hit.</summary>
public sealed class SyncOnHitParticleParam
{
    [NeverAbsent] public ObjUID attacker = new();
    [NeverAbsent] public ObjUID defender = new();
    public int handle;
    public int pdtId;
    public int fpno;
    public int context;
    public int damageIndex;
    public int randValue;

    /// <summary>The point of contact.</summary>
    public Vector3 cross;

    /// <summary>
    /// Resets the ids in place; the six ints stay, so set them on reuse.
    /// </summary>
    public void Clear()
    {
        attacker.Reset();
        defender.Reset();
        cross = Vector3.Zero;
    }
}
