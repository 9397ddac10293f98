using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>The client's own renderer of the core's effects.</summary>
public sealed partial class Velin : SingletonSkribFast<Velin>
{
    /// <summary>What an effect of the core goes with. With 0 it stands free in the world.</summary>
    public enum BindMode
    {
        MAP_1 = 2,
        CHAR_1,
        MAP_2,
        CHAR_2,
        CHAR_3,
        CHAR_4,
        NONE,
    }

    /// <summary>By particle number.</summary>
    public Dictionary<int, VelinEffect> EffectDictionary { get; } = [];

    public ChangeTargetRingColor? ChangeTargetRingColor => Get<ChangeTargetRingColor>();

    // WAITS: Velin.LoadAsset
    public Asset? LoadAsset(string name, Type type) => null;

    /// <summary>Files an asset under a key, if there is one of that name and type.</summary>
    public void PreloadAsset<TKey, TAsset>(TKey keyName, TKey objName, Dictionary<TKey, TAsset> dictionary)
        where TKey : notnull where TAsset : Asset
    {
        if (LoadAsset($"{objName}", typeof(TAsset)) is TAsset asset) dictionary[keyName] = asset;
    }
}
