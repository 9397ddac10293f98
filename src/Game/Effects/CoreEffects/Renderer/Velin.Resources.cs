/*
 * Keeps tables, by name, of textures, their formats, meshes, sprite shapes and the texture each
 * model uses. SetTextureFormat and SetModelTexture also search for the asset at once if the
 * preload settings are on. GetTexture and CreateMeshFromName answer from the tables and search
 * only for what is missing or gone. Lookups that fail give null, an empty name or a default format
 * instead of throwing. ClearResources empties the tables without destroying the assets.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

// What the core announces when it loads its effects, kept so that no frame has to load anything.
partial class Velin
{
    /// <summary>
    /// The order counts: GetShaderNameByDrawEnv tests the range from A8R8G8B8 to DXT, and
    /// ApplyDrawEnv everything from ALPHA_DXT on, so the place of a new format decides how it is
    /// drawn.
    /// </summary>
    public enum TextureFormatQARN
    {
        FORMAT_A8R8G8B8,
        FORMAT_A1R5G5B5,
        FORMAT_P8,
        FORMAT_P4,
        FORMAT_I8,
        FORMAT_I4,
        FORMAT_DXT,
        FORMAT_BUMP,
        FORMAT_LIGHT,
        FORMAT_A8,
        FORMAT_ALPHA_DXT,
    }

    /// <summary>These textures hold one half of a magic circle.</summary>
    const string MirroredTextures = "j_mahoujin";

    readonly EffectAssetSearch search = new();
    readonly Dictionary<string, string> modelTextureNameDictionary = [];
    readonly Dictionary<string, Mesh> effectMeshDictionary = [];
    readonly Dictionary<string, Texture> textureDictionary = [];
    readonly Dictionary<string, TextureFormatQARN> textureFormatDictionary = [];
    readonly Dictionary<string, EffectShapeData> effectShapeDataDictionary = [];

    internal DataFile? s_binaryAsset { get; private set; }

    public static string GetMeshName(string modelName) => modelName + "_mesh";

    public Asset? LoadAsset(string name, Type type) => search.Find(name, type);

    /// <summary>Files an asset under a key, if there is one of that name and type.</summary>
    public void PreloadAsset<TKey, TAsset>(TKey keyName, TKey objName, Dictionary<TKey, TAsset> dictionary)
        where TKey : notnull where TAsset : Asset
    {
        // If nothing is found, an earlier entry under the key stays.
        if (LoadAsset($"{objName}", typeof(TAsset)) is TAsset asset) dictionary[keyName] = asset;
    }

    public byte[]? GetEffectBinary(string name)
    {
        // One binary is held at a time: each call lets go of the former, even when the new one is
        // not found.
        s_binaryAsset = LoadAsset(name, typeof(DataFile)) as DataFile;
        if (s_binaryAsset is not null) return s_binaryAsset.Bytes;
        // A missing .ptx is an accepted case, mentioned only when debug logging is on; other names
        // warn.
        if (!name.EndsWith(".ptx", StringComparison.Ordinal))
            World.Log.Warning($"Velin.GetEffectBinary(): Not Found Effect Binary \"{name}\"");
        else if (debugShowLog) World.Log.Info($"Velin.GetEffectBinary(): Not Found Effect.ptx Binary \"{name}\". set null");
        return null;
    }

    /// <summary>The next sweep of the bundles frees it.</summary>
    public void UnloadBinaryAsset() => s_binaryAsset = null;

    public Texture? GetTexture(string? name)
    {
        if (name.IsEmpty()) return null;
        if (textureDictionary.GetValueOrDefault(name).OrNull() is { } known) return known;
        // A failed search is not remembered, so the next call searches again.
        if (LoadAsset(name, typeof(Texture)) is not Texture texture) return null;
        if (name.StartsWithCustom(MirroredTextures)) texture.Wrap = TextureWrap.MirrorAcross;
        return textureDictionary[name] = texture;
    }

    public void SetTextureFormat(string name, TextureFormatQARN value)
    {
        textureFormatDictionary[name] = value;
        if (value == TextureFormatQARN.FORMAT_LIGHT && debugShowLog)
            World.Log.Info($"Velin.Notice using texture format FORMAT_LIGHT with \"{name}\"");
        if (isPreloadTextures) PreloadAsset(name, name, textureDictionary);
    }

    public TextureFormatQARN GetTextureFormat(string? name)
    {
        // No name counts as A8 without a warning. An unknown name also gives A8, but warns on each
        // call because it is not filed.
        if (name.IsEmpty()) return TextureFormatQARN.FORMAT_A8;
        if (textureFormatDictionary.TryGetValue(name, out var format)) return format;
        World.Log.Warning($"Velin.GetTextureFormat : texture '{name}' is not format in dictionary.");
        return TextureFormatQARN.FORMAT_A8;
    }

    public void SetShapeData(string name, IReadOnlyList<string> textureNames, byte[]? displayList, byte[]? shape)
    {
        var data = new EffectShapeData(name, textureNames, displayList, shape);
        // Shares its table with SetModelTexture, so whichever is called last for a name decides
        // the texture.
        modelTextureNameDictionary[name] = data.textureName;
        effectShapeDataDictionary[name] = data;
    }

    public void SetModelTexture(string modelName, string textureName)
    {
        if (debugShowLog && modelTextureNameDictionary.GetValueOrDefault(modelName) is { Length: > 0 } old)
            World.Log.Info($"Velin.SetModelTexture \"{modelName}\" has \"{old}\" and set \"{textureName}\"");
        modelTextureNameDictionary[modelName] = textureName;
        if (isPreloadModels) PreloadAsset(modelName, GetMeshName(modelName), effectMeshDictionary);
    }

    public string GetModelTextureName(string? modelName)
    {
        if (modelName.IsEmpty()) return "";
        if (modelTextureNameDictionary.TryGetValue(modelName, out var name)) return name;
        if (debugShowLog)
            World.Log.Info(
                $"Velin.GetModelTextureName : model '{modelName}' has no texture name in dictionary. Set 'null' for textureName");
        // Filing the empty name lets later calls return above, so the message does not come again
        // for this model until the tables are cleared.
        return modelTextureNameDictionary[modelName] = "";
    }

    /// <summary>
    /// Returns the shared mesh itself, so a caller that changes it has to copy it first, as
    /// CopyModelInto does.
    /// </summary>
    public Mesh? CreateMeshFromName(string modelName)
    {
        if (!effectMeshDictionary.GetValueOrDefault(modelName).Exists())
            PreloadAsset(modelName, GetMeshName(modelName), effectMeshDictionary);
        return effectMeshDictionary.GetValueOrDefault(modelName).OrNull();
    }

    void ClearResources()
    {
        modelTextureNameDictionary.Clear();
        effectMeshDictionary.Clear();
        textureDictionary.Clear();
        textureFormatDictionary.Clear();
        effectShapeDataDictionary.Clear();
    }
}
