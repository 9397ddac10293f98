/*
 * Fixes the numbers under which common properties travel, and derives a key for other names from
 * their hash.
 */
using Velmor.Net.Serialization;

namespace Velmor.Game.Net;

/// <summary>The keys of the properties that all kinds of shared objects may have.</summary>
public static class QuorlReplicatorIndexCache
{
    public const int Replica_BitMask = 0;
    /// <summary>
    /// The axes of a vector must stay consecutive, because SetVector adds 0 to 2 to the first key:
    /// Velocity_X gives 7, 8 and 9.
    /// </summary>
    public const int Position_X = 1;
    public const int Position_Y = 2;
    public const int Position_Z = 3;
    public const int Rotation_X = 4;
    public const int Rotation_Y = 5;
    public const int Rotation_Z = 6;
    public const int Velocity_X = 7;
    public const int Velocity_Y = 8;
    public const int Velocity_Z = 9;
    public const int AngularVelocity_X = 10;
    public const int AngularVelocity_Y = 11;
    public const int AngularVelocity_Z = 12;

    public static int GetDefaultIndexForProperty(string name) => SuperFastHash.HashUtf8String(name);
}
