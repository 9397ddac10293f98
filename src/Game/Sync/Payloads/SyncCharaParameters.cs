namespace Velmor.Game.Sync;

/// <summary>What a newcomer learns of a member's character.</summary>
public sealed class SyncCharaParameters
{
    public bool isDead;

    public void Clear() => isDead = false;
}
