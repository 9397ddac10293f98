namespace Velmor.Game.Sync;

/// <summary>What a member asks the host to allow; from <see cref="DelayActionTop"/> on, what waits for its object's model.</summary>
public enum OrvelActionType
{
    RequestCarry,
    RequestPickup,
    RequestCombiAttack,
    RequestCombiMagic,
    RequestNoCombiAction,
    RequestSingleAction,
    RequestCombiReady,
    RequestJunbi,
    DelayActionTop,
    DelayCarry,
}
