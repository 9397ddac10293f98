using System.Collections;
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
        loadEndAction?.Invoke(null);
        yield break;
    }

    // WAITS: MorxInstance.CreatePreLoadEffectAll
    public static void CreatePreLoadEffectAll() { }
}
