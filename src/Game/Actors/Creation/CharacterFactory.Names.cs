using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

// A model's bundle is a letter and three digits ("m001"); its other textures add a letter ("m001b"), its clips "_anim".
partial class CharacterFactory
{
    /// <summary>The bundles of members outlive the scenes under this key, until the cache of actors lets them go.</summary>
    public const string kPlayerRegistryKey = "PlayerRegistry";

    internal const string MascotModel = "n915";

    const string modelNamePrefix = "cmnfwl";

    /// <summary>The model whose clips the nine after it share.</summary>
    const int SharedClipsNpc = 910;

    public enum ModelType
    {
        MODEL_NONE = -1,
        MODEL_PC,
        MODEL_MON,
        MODEL_NPC,
        /// <summary>Things in the field.</summary>
        MODEL_FA,
        MODEL_WEAPON,
        MODEL_LOCATION,
        MAX,
    }

    /// <summary>The name of a model's bundle; empty for a type that has none.</summary>
    public static string GetAssetName(ModelType type, int characterId) =>
        type is >= 0 and < ModelType.MAX ? $"{modelNamePrefix[(int)type]}{characterId:D3}" : "";

    /// <summary>The name of a model's template in its bundle.</summary>
    public static string GetModelName(ModelType type, int characterId, int textureId) =>
        textureId > 0 ? GetAssetName(type, characterId) + (char)('a' + textureId) : GetAssetName(type, characterId);

    public static ModelType GetModelType(string modelName) =>
        modelNamePrefix.IndexOf(modelName[0]) is >= 0 and var type ? (ModelType)type : ModelType.MAX;

    /// <summary>-1 when no three digits follow the letter.</summary>
    public static int GetModelId(string modelName) =>
        modelName.Length >= 4 && int.TryParse(modelName.AsSpan(1, 3), NumberStyles.None, null, out var id) ? id : -1;

    /// <summary>Without a clip's name these load all clips of the bundle.</summary>
    public static AssetBundleLoadAssetOperation LoadClipFromDefaultAssetBundleAsync(string modelName, string clipname, ModelType modelType)
    {
        var key = modelName.StartsWith('c') ? KeyOf(modelType) : null;
        return AssetBundleManager.LoadAssetAsync(ClipBundleOf(modelName), clipname, typeof(AnimationClip), key);
    }

    public static AssetBundleLoadAssetOperation LoadClipFromBaseAssetBundleAsync(string clipname, string baseModelName,
        ModelType modelType) =>
        LoadClipFromDefaultAssetBundleAsync(baseModelName, clipname, modelType);

    public static AssetBundleLoadAssetOperation LoadClipFromSelectedAssetBundleAsync(string clipName, ModelType modelType,
        int modelNumber) =>
        LoadClipFromDefaultAssetBundleAsync(GetAssetName(modelType, modelNumber), clipName, modelType);

    /// <summary>From the first model of the same hundred; null for a model that borrows nothing.</summary>
    public static AssetBundleLoadAssetOperation? LoadClipFromRaceAssetBundleAsync(string clipname, ModelType modelType, int characterId,
        int textureId) =>
        HasRaceModel(modelType, characterId, textureId)
            ? LoadClipFromSelectedAssetBundleAsync(clipname, modelType, characterId / 100 * 100)
            : null;

    internal static string ClipBundleOf(string model) => $"{model}_anim";

    internal static bool HasRaceModel(ModelType type, int characterId, int textureId) =>
        textureId == 0 && characterId % 100 != 0 && !(type == ModelType.MODEL_NPC && characterId is >= 900 and <= 999);

    static string? KeyOf(ModelType type) => type == ModelType.MODEL_PC ? kPlayerRegistryKey : null;

    static AssetBundleLoadAssetOperation? LoadSharedNpcClips(ModelType type, int characterId) =>
        type == ModelType.MODEL_NPC && characterId is > SharedClipsNpc and < SharedClipsNpc + 10
            ? LoadClipFromSelectedAssetBundleAsync("", type, SharedClipsNpc)
            : null;
}
