using Velmor.Engine;

namespace Velmor.Game.Caravan;

/// <summary>What the diary is illustrated with.</summary>
public sealed class DiaryPictures : DataAsset
{
    /// <summary>By the picture numbers of the pages' rows.</summary>
    [Setting] public Sprite[] allEntryImages = [];

    /// <summary>By episode; the first stands for the whole diary.</summary>
    [Setting] public Sprite[] episodeImages = [];

    /// <summary>By the characters' name numbers.</summary>
    [Setting] public Sprite[] characterProfileImages = [];

    /// <summary>A page's picture; where there is none of that number, its episode's.</summary>
    public Sprite? Of(int index, int episode) => allEntryImages.ElementAtOrDefault(index) ?? episodeImages.ElementAtOrDefault(episode);
}
