/*
 * Answers requests about effects at once and with fixed results, without making an effect. Both
 * ways of creating one report null to the callback, so callers must be ready to go on without an
 * instance. Color and DrawLayer merely keep what they are given.
 */
using System.Collections;
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>One effect of the effects runtime.</summary>
public sealed class MorxInstance : Component
{
    public enum VFXB_LoadType
    {
        Resources,
        AssetDataBase,
        AssetBundle,
    }

    // WAITS: MorxInstance.LoadType
    public static VFXB_LoadType LoadType => VFXB_LoadType.AssetBundle;

    // WAITS: MorxInstance.CreateEffectYieldo
    public static IEnumerator CreateEffectYieldo(string name, Transform? bindTransform, Action<MorxInstance?>? loadEndAction)
    {
        // Runs when the enumerator is first advanced, not when the method is called; a caller that
        // never steps it gets no callback.
        loadEndAction?.Invoke(null);
        yield break;
    }

    // WAITS: MorxInstanceBase.KickTrigger
    public bool KickTrigger(int trigger) => true;

    // WAITS: MorxInstanceBase.IsKickedTrigger
    public bool IsKickedTrigger(int trigger) => false;

    // WAITS: MorxInstanceBase.IsPlaying
    public bool IsPlaying() => false;

    // WAITS: MorxInstance.Color
    public Color Color { get; set; } = Color.White;

    // WAITS: MorxInstance.CreatePreLoadEffectAll
    public static void CreatePreLoadEffectAll() { }

    // WAITS: MorxInstance.CreateEffectAsync
    public static void CreateEffectAsync(string name, Vector3 position, Vector3 rotation, Transform? bindTransform,
        Action<MorxInstance?>? loadEndAction, bool preload) => loadEndAction?.Invoke(null);

    // WAITS: MorxInstance.SetShow
    public bool SetShow(int index, bool show) => false;

    // WAITS: MorxInstance.SetActiveYieldo
    public static IEnumerator SetActiveYieldo(MorxInstance instance, bool isActive, int waitFrame)
    {
        // Ends on the first step: it waits no frames, whatever waitFrame says, and leaves the
        // instance untouched.
        yield break;
    }

    // WAITS: MorxInstance.DrawLayer
    public eDrawLayer DrawLayer { get; set; }
}
