using Velmor.Engine;
using Velmor.Game.Foundation;
using static Velmor.Game.Actors.CharacterFactory;

namespace Velmor.Game.Actors;

/// <summary>Keeps sleeping copies of the models that are needed again and again, so that they needn't be loaded each time.</summary>
public sealed class ActorCacheManager : SingletonSkrib<ActorCacheManager>
{
    /// <summary>With this many bundles of members loaded, all of them go at the next chance.</summary>
    const int TooManyMembers = 13;

    const int Chest = 2;
    const int BundleNameLength = 4;

    static readonly int[] CachedThings = [8, 18, 34, 39, 43, 51, 61, 73, 77];

    /// <summary>How long a copy is kept.</summary>
    public enum Category
    {
        /// <summary>For the whole run.</summary>
        Main,
        Weapon,
        /// <summary>Until the next main scene.</summary>
        Temporary,
        /// <summary>Until there are too many.</summary>
        Player,
        Max,
    }

    /// <summary>The parents of the copies, by category.</summary>
    [Setting] public SceneObject[] categoryRoots { get; set; } = [];

    public static bool IsNeedCache(ModelType type, string name) => type switch
    {
        ModelType.MODEL_NPC => name == MascotModel,
        ModelType.MODEL_FA => CachedThings.Contains(GetModelId(name)),
        ModelType.MODEL_WEAPON or ModelType.MODEL_LOCATION => false,
        _ => true,
    };

    public static Category GetCategory(ModelType type, string name) => type switch
    {
        ModelType.MODEL_PC => Category.Player,
        ModelType.MODEL_WEAPON => Category.Weapon,
        ModelType.MODEL_NPC or ModelType.MODEL_FA when IsNeedCache(type, name) => Category.Main,
        ModelType.MODEL_FA when GetModelId(name) == Chest => Category.Main,
        _ => Category.Temporary,
    };

    /// <summary>Keeps a copy if the model is one of those that are kept. It has to be inactive, or the copy wakes.</summary>
    public void RegisterCache(ModelType type, SceneObject? baseObject, string name)
    {
        if (IsNeedCache(type, name) && baseObject.Exists()) World.Copy(baseObject, RootOf(GetCategory(type, name))).Name = name;
    }

    public SceneObject? Find(ModelType type, string name) => IsNeedCache(type, name) ? Find(GetCategory(type, name), name) : null;

    public SceneObject? Find(Category category, string objectName) => RootOf(category).Find(objectName);

    public void Clear(ModelType type, string name) => Find(GetCategory(type, name), name)?.DestroyNow();

    /// <param name="unloadAssets">Whether the models' bundles and those of their clips go too.</param>
    public void Clear(Category category, bool unloadAssets)
    {
        foreach (var copy in RootOf(category).Children.ToArray())
        {
            copy.DestroyNow();
            if (!unloadAssets) continue;
            var bundle = copy.Name[..BundleNameLength];
            AssetBundleManager.UnloadAssetBundleFromCurrent(bundle);
            AssetBundleManager.UnloadAssetBundleFromCurrent(ClipBundleOf(bundle));
        }
    }

    public void ReleaseTemporaryCache() => Clear(Category.Temporary, unloadAssets: false);

    /// <summary>Lets go of the members' models when too many have come together. Those that stand in the scene stay whole.</summary>
    public void ClearPlayer()
    {
        if (World.Get<Bundles>().Loaded.Count(bundle => IsMemberBundle(bundle.Name)) < TooManyMembers) return;
        Clear(Category.Player, unloadAssets: false);
        AssetBundleManager.UnloadAssets(kPlayerRegistryKey, isImmediate: true);
    }

    protected override void OnCreated()
    {
        if (CheckInstance()) World.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnDestroyed()
    {
        World.SceneLoaded -= OnSceneLoaded;
        base.OnDestroyed();
    }

    static bool IsMemberBundle(string name) => name.Length == BundleNameLength && name[0] == 'c' && GetModelId(name) >= 0;

    SceneObject RootOf(Category category) => categoryRoots[(int)category];

    void OnSceneLoaded(Scene scene, bool isAdditive)
    {
        if (!isAdditive) ReleaseTemporaryCache();
    }
}
