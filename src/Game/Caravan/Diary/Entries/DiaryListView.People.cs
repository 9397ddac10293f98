/*
 * Fills the people's tabs of an episode and switches the left side between picture and profile.
 * Init calls SetUpCharacterInfo, which picks one person per slot from the listed rows; a tab click
 * or GoToTabs then shows that person through ChangeCharacterInformation. Slot, tab and
 * charaDataSet share one index, and oldSelectTab tells whether a tab is chosen a second time.
 */
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.DiaryController;
using static Velmor.Game.Caravan.DiaryController.DiaryEntryMasterData;

namespace Velmor.Game.Caravan;

// The people of the episode: a tab for each, and a panel that takes the picture's place.
partial class DiaryListView
{
    const int NoTab = -1;

    readonly CharaDataSet?[] charaDataSet = new CharaDataSet?[CharacterSlots];

    [Setting] DiaryListViewCharacterTab[] characterTabs = [];
    [Setting] SceneObject characterProfile = null!;
    [Setting] Image characterPortrait = null!;
    [Setting] Label characterNameText = null!;
    [Setting] Label characterInfoText = null!;

    /// <summary>The tab whose panel is shown.</summary>
    int oldSelectTab = NoTab;

    /// <summary>The first page that names somebody for a slot fills it.</summary>
    public void SetUpCharacterInfo()
    {
        for (var slot = 0; slot < CharacterSlots; slot++)
        {
            // Pages without a row, empty slots and negative NameIDs are passed over: with NameIDs
            // none, -1, 4, 7 the slot gets 4.
            charaDataSet[slot] = Rows.Select(row => row?.characters[slot]).FirstOrDefault(character => character is { NameID: >= 0 });
            // A person with a negative ModelNo gets no tab, and so can't be reached by GoToTabs.
            if (charaDataSet[slot] is not { ModelNo: >= 0 } shown)
            {
                characterTabs[slot].SetInactive();
                continue;
            }
            characterTabs[slot].SetCharacterImage(FaceOf(shown) ?? PortraitOf(shown));
            characterTabs[slot].SetActive();
        }
    }

    /// <summary>Shows who is on a tab; chosen again, the picture comes back.</summary>
    public void ChangeCharacterInformation(int tabID)
    {
        if (charaDataSet[tabID] is not { } character) return;
        characterPortrait.Sprite = PortraitOf(character);
        characterNameText.SetLiteralText(GetCharacterName(character.NameID));
        characterInfoText.SetLiteralText(GetCharacterDescription(character.IntroductionID));
        Play(SE.CURSOR);
        // Compared before oldSelectTab is overwritten. Choosing tab 2 three times shows the
        // profile, the picture, then the profile again, as returning to the picture resets the
        // field to NoTab.
        var isAgain = tabID == oldSelectTab;
        oldSelectTab = tabID;
        ToggleCharacterInformationView(isEpisode: isAgain);
        // The cursor stays on the tabs even when the picture has come back.
        SetListSelected(false);
        Select(characterTabs[tabID]);
        characterTabs[tabID].CursorVisible(true);
    }

    public void ToggleCharacterInformationView(bool isEpisode)
    {
        episodeImage.Owner.Active = isEpisode;
        characterProfile.Active = !isEpisode;
        if (isEpisode) oldSelectTab = NoTab;
    }

    static Sprite? FaceOf(CharaDataSet character) => character.ModelPref switch
    {
        'N' => UICommonResourceLoader.Instance.GetNPCFaceSpriteFromModel(character.ModelNo),
        'F' => UICommonResourceLoader.Instance.GetFaunaFaceSpriteFromModel(character.ModelNo),
        'C' => UICommonResourceLoader.Instance.GetPlayerCharaFaceSpriteFromModel(character.ModelNo),
        _ => null,
    };

    /// <summary>
    /// A NameID outside the array gives no portrait instead of throwing.
    /// </summary>
    Sprite? PortraitOf(CharaDataSet character) => pictures.characterProfileImages.ElementAtOrDefault(character.NameID);

    void GoToTabs()
    {
        if (Array.FindIndex(characterTabs, tab => tab.Active) is >= 0 and var first) ChangeCharacterInformation(first);
    }
}
