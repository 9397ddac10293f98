/*
 * Shows one save slot on a panel and tells the caller when it is done. SetSlotData stores what to
 * show and starts ShowSlotCo, which clears the old effects, sets the slot's number, waits for the
 * cage, fills in the data and greys the panel if need be, before it calls back. A click only
 * passes the slot's number to the window above.
 */
using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.Game.WorldMap;

/// <summary>One panel of the save and load window.</summary>
public sealed partial class SaveLoadSlotItem : Component
{
    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// The colours from creation. Greying starts from these, so it can be undone and doesn't add
    /// up.
    /// </summary>
    readonly Dictionary<Graphic, Color> ownColors = [];

    [Setting] SaveSlotPictures pictures = null!;
    [Setting] SceneObject saveDataObj = null!;
    [Setting] SceneObject noSaveDataObj = null!;
    [Setting] SceneObject autoSaveObjExistData = null!;
    [Setting] SceneObject autoSaveObjNotExistData = null!;
    [Setting] UiRect[] autoSaveRectRoot = [];
    [Setting] UiRect[] autoSaveRectTitle = [];
    [Setting] UiRect[] autoSaveRectBg = [];
    [Setting] Image slotNoImg = null!;

    SaveSlot? slot;
    int slotNo;
    bool isSave;
    Action? setSlotEndCallback;
    Routine? showing;

    /// <summary>False greys the panel. It can still be clicked: the window decides.</summary>
    public bool slotEnableFlag { get; private set; } = true;

    public bool ShowsData => saveDataObj.Active;

    bool IsResumePanel => slotNo == SaveLoadWindow.ResumePanel;

    SaveLoadWindow saveLoadWindow => Owner.GetInParents<SaveLoadWindow>()!;

    static LanguageType Language => ApplicationController.Instance!.GetTextLanguage();

    /// <param name="setSlotEndCallback">Runs when the panel shows all that it has.</param>
    public void SetSlotData(Template? crystalCageTempra, int slotNo, SaveSlot? slot, bool isSave, Action? setSlotEndCallback)
    {
        // Stored before the routine starts, which needs it to make a cage. The shorter overload
        // goes on with the template given last.
        this.crystalCageTempra = crystalCageTempra;
        SetSlotData(slotNo, slot, isSave, setSlotEndCallback);
    }

    public void SetSlotData(int slotNo, SaveSlot? slot, bool isSave, Action? setSlotEndCallback)
    {
        this.slotNo = slotNo;
        this.slot = slot;
        this.isSave = isSave;
        this.setSlotEndCallback = setSlotEndCallback;
        // Two runs at once would share the effects and their count. If the earlier run hadn't
        // finished, its callback is never called, as the field already holds the new one.
        World.Routines.Stop(showing);
        showing = StartRoutine(ShowSlotCo());
    }

    protected override void OnCreated()
    {
        // Reads the field at the time of the click, so a panel given another slot reports the new
        // number.
        Get<Button>()!.Clicked.Add(() => saveLoadWindow.SelectSlot(slotNo));
        WidenAutoSaveLabels();

        List<Graphic> graphics = [];
        // Inactive ones too, as the parts for a full and an empty slot take turns.
        Owner.Collect(graphics, includeInactive: true);
        foreach (var graphic in graphics) ownColors[graphic] = graphic.Color;
    }

    void WidenAutoSaveLabels()
    {
        var extra = Language switch
        {
            LanguageType.JP or LanguageType.US or LanguageType.UK => 0,
            LanguageType.GR => 130,
            LanguageType.SP => 40,
            _ => 70,
        };
        foreach (var part in autoSaveRectTitle.Concat(autoSaveRectBg)) part.SizeDelta += new Vector2(extra, 0);
        // Half the extra width: in German the labels grow by 130 and their root moves 65 to the
        // right.
        foreach (var root in autoSaveRectRoot) root.AnchoredPosition += new Vector2(extra / 2, 0);
    }

    IEnumerator ShowSlotCo()
    {
        ResetCage();
        slotNoImg.Owner.Active = !IsResumePanel;
        if (!IsResumePanel)
        {
            // Numbered slots begin at 1 and their pictures at 0; the resume panel has no number to
            // show.
            slotNoImg.Sprite = pictures.slotImgList[slotNo - 1];
            slotNoImg.SetNativeSize();
        }
        if (slot is null)
        {
            ShowSlotNoData();
        }
        else
        {
            // The data waits for the cage, so until then the panel keeps what it showed before.
            yield return LoadCrystalCage(slot.game);
            ShowSlotData(slot);
        }
        // For saving, every panel but the resume one is enabled; for loading, those with a record.
        ChangeSlotEnable(isSave ? !IsResumePanel : slot is not null);
        setSlotEndCallback?.Invoke();
    }

    void ShowSlotNoData()
    {
        saveDataObj.Active = false;
        noSaveDataObj.Active = true;
        autoSaveObjNotExistData.Active = IsResumePanel;
    }

    void ChangeSlotEnable(bool flag)
    {
        if (flag == slotEnableFlag) return;
        slotEnableFlag = flag;
        foreach (var (graphic, color) in ownColors) graphic.Color = flag ? color : color * Grey;
    }
}
