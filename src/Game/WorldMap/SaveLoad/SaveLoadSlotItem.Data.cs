/*
 * Fills a panel's texts and pictures from its save record. ShowSlotCo calls ShowSlotData when the
 * cage is done, and that passes the leader to ShowFace and the year to ShowYear, which ends with
 * the language's suffix. Parts missing from the record fall back to a fresh GameDat, an empty text
 * or a hidden picture.
 */
using System.Globalization;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// What a panel tells of its saved game. A damaged record shows as far as it goes, so that it can be found and deleted.
partial class SaveLoadSlotItem
{
    const int FRAME_RATE = 30;
    const int CLEAR_FLAG = GlobalWord.Completed;
    /// <summary>
    /// 10,000 hours in frames, 1,080,000,000, which still fits an int.
    /// </summary>
    const int MAX_PLAY_TIME = 10_000 * 60 * 60 * FRAME_RATE;

    [Setting] Sprite[] yearImgList = [];
    [Setting] Label villageNameText = null!;
    [Setting] Image? clearImg;
    [Setting] Image charaImg = null!;
    [Setting] Image[] yearImg = [];
    [Setting] SceneObject? yearModifierObj;
    [Setting] Image yearModifierImgTop = null!;
    [Setting] Image yearModifierImgBottom = null!;
    [Setting] Label locationText = null!;
    [Setting] Image locationImg = null!;
    [Setting] Label playTimeText = null!;

    Sprite[] yearModifierImgList => field ??= WorldMapPictures.Load().yearModifiers;

    /// <summary>
    /// 200,000 frames are 111 full minutes, so 1 hour and 51. A negative count gives 0:00, and the
    /// limit holds the display at 9999:59.
    /// </summary>
    public static (int Hours, int Minutes) PlayTime(int frames) =>
        Math.DivRem(Math.Clamp(frames, 0, MAX_PLAY_TIME - 1) / (60 * FRAME_RATE), 60);

    void ShowSlotData(SaveSlot record)
    {
        var game = record.game ?? new GameDat();
        saveDataObj.Active = true;
        noSaveDataObj.Active = false;
        autoSaveObjExistData.Active = IsResumePanel;
        // A script that is missing or too short counts as not completed.
        clearImg?.Owner.Active = record.script?.ElementAtOrDefault(CLEAR_FLAG) == 1;

        var village = CoreNames.Read(game.Village);
        villageNameText.SetGameText(MenuText.VillageName, village);
        locationText.SetLiteralText(OrvelEngine.Instance?.GetPlaceName(game.Location, village) ?? "");
        locationImg.Sprite = pictures.ViewOf(game.Location, IsResumePanel ? record.stageId : 0);

        var (hours, minutes) = PlayTime(game.PlayTime);
        playTimeText.SetGameText(MenuText.SaveSlot_Time, hours, minutes);
        // The first entry of Player is an index into the caravan. With no entry, no caravan or an
        // index outside it, the face is hidden.
        ShowFace(game.Player is [var leader, ..] ? record.caravan?.ElementAtOrDefault(leader) : null);
        // A minus sign would become the index -3 into yearImgList.
        ShowYear(Math.Max(game.Year, 0));
    }

    void ShowFace(CaravanDat? leader)
    {
        charaImg.Sprite = leader is null ? null : UICommonResourceLoader.Instance.GetPlayerCharaFaceSpriteFromModel(leader.Model);
        charaImg.Owner.Active = charaImg.Sprite is not null;
    }

    void ShowYear(int year)
    {
        var digits = year.ToString(CultureInfo.InvariantCulture);
        // Digits fill the images from the first on; those left over are hidden, so the year 12
        // leaves a third one off.
        foreach (var (place, image) in yearImg.Index())
        {
            image.Owner.Active = place < digits.Length;
            if (place < digits.Length) image.Sprite = yearImgList[digits[place] - '0'];
        }
        SetYearLanguageVariant(year);
    }

    void SetYearLanguageVariant(int year)
    {
        if (yearModifierObj is null) return;
        var suffix = YearSuffix.OfNumber(year, Language);
        yearModifierObj.Active = suffix is not null;
        if (suffix is null) return;

        // Italian has its suffix in the top image, the other languages in the bottom one; the one
        // not used is switched off.
        var image = Language == LanguageType.IT ? yearModifierImgTop : yearModifierImgBottom;
        yearModifierImgTop.Owner.Active = image == yearModifierImgTop;
        yearModifierImgBottom.Owner.Active = image == yearModifierImgBottom;
        image.Sprite = yearModifierImgList[suffix.Value];
        image.SetNativeSize();
    }
}
