using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.Hud;

/// <summary>Holds the pictures of the bonus conditions, in the text language.</summary>
public sealed class BonusMissionImageLoader : SingletonSkrib<BonusMissionImageLoader>
{
    const string ATLAS_NAME = "BonusMissionAtlas";

    /// <summary>The heading; with a condition's number behind it, that condition.</summary>
    const string BONUS_SPRITE = "Bonus";

    const string NoAtlas = "BonusMissionImageLoaderのcurrentSpriteAtlasが設定されていません。";

    SpriteAtlas? currentSpriteAtlas;
    Routine? load;

    /// <summary>Loads once; a load that has failed is not tried again.</summary>
    public IEnumerator LoadAssetBundle()
    {
        // The load is the loader's own, so that it goes on when whoever waits for it is stopped.
        load ??= StartRoutine(Load());
        while (!load.IsDone) yield return null;
    }

    public Sprite? GetFirstSprite() => currentSpriteAtlas?.Find(BONUS_SPRITE);

    public Sprite? GetBonusMissionImage(int bonusId)
    {
        var name = $"{BONUS_SPRITE}{bonusId}";
        var sprite = currentSpriteAtlas?.Find(name);
        if (currentSpriteAtlas is null) World.Log.Warning(NoAtlas);
        else if (sprite is null) World.Log.Warning($"BonusMissionImageLoader noSprite spriteName:{name}");
        return sprite;
    }

    /// <summary>Loads the pictures first, unless they are there.</summary>
    public IEnumerator GetBonusMissionImage(int bonusId, Action<Sprite?> callback)
    {
        yield return LoadAssetBundle();
        if (currentSpriteAtlas is null) World.Log.Error(NoAtlas);
        callback(currentSpriteAtlas is null ? null : GetBonusMissionImage(bonusId));
    }

    IEnumerator Load()
    {
        var language = ApplicationController.Instance!.GetTextLanguage().AsString();
        var atlas = AssetBundleManager.LoadAssetAsync($"ui/bonusmission_tex.{language}", ATLAS_NAME, typeof(SpriteAtlas));
        yield return atlas;
        currentSpriteAtlas = atlas.GetAsset<SpriteAtlas>();
        if (currentSpriteAtlas is null) World.Log.Info("BonusMissionImageLoaderのAssetBundleが読み込めませんでした。");
    }
}
