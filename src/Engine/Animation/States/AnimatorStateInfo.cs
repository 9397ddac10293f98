namespace Velmor.Engine;

/// <summary>What a layer of an animator is doing.</summary>
/// <param name="NameHash">The state's name as <see cref="Animator.Hash"/> gives it; 0 when there is no state.</param>
/// <param name="PathHash">The same of the layer's name, a dot and the state's name.</param>
/// <param name="NormalizedTime">
/// How often the clip has run, 0.5 for half of it; it isn't reduced to one run and falls when the clip runs backwards.
/// </param>
/// <param name="Length">Seconds that one run takes at the present speed: infinite at speed 0.</param>
/// <param name="Loops">Whether the clip begins anew by itself.</param>
public readonly record struct AnimatorStateInfo(int NameHash, int PathHash, float NormalizedTime, float Length, bool Loops);
