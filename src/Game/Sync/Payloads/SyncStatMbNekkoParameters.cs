using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>An object is in the state that has two places on the ground.</summary>
public sealed class SyncStatMbNekkoParameters
{
    [NeverAbsent] public ObjUID objId = new();
    public int targetId;
    public float posX2;
    public float posZ2;
    public float posX3;
    public float posZ3;
}
