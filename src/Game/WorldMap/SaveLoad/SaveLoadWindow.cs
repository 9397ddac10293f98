using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.WorldMap;

/// <summary>
/// The five panels that are saved to or loaded from. Panel 0 is the resume point; panels 1 to 4 are the file's slots 0 to 3.
/// </summary>
public sealed partial class SaveLoadWindow : Component
{
    public const int ResumePanel = 0;

    const int FirstManualPanel = 1;
    const int LastPanel = 4;
    const float SLOT_Y_DIFF = 195;
    const string CageModel = "f073";

    static readonly Vector2 DEFAULT_CURSOR_POS = new(-780, 380);

    [Setting] SaveLoadController saveLoadController = null!;
    [Setting] SaveLoadSlotItem[] saveSlotList = [];
    [Setting] Button backBtn = null!;
    [Setting] UiRect cursorTran = null!;
    [Setting] SceneObject mobileBottomTextObj = null!;
    [Setting] Label mobileBottomText = null!;

    Template? crystalCageTempra;
    bool isInputWait;
    bool isSave = true;
    bool isClearSave;
    bool isClearSaveComplete;
    int createSlotCount;

    public int selectSlotNo { get; private set; }

    int SelectedFileSlot => selectSlotNo - FirstManualPanel;

    static ApplicationController Application => ApplicationController.Instance!;

    public void SetCamera(UI3DCamera[]? cameras)
    {
        if (cameras is null || cameras.Length < saveSlotList.Length)
        {
            World.Log.Info("No Camera Instance");
            return;
        }
        foreach (var (panel, camera) in saveSlotList.Zip(cameras)) panel.SetUI3DCamera(camera);
    }

    /// <summary>The save after the ending isn't left unwritten without a question.</summary>
    public void SetClrSaveFlg(bool flag)
    {
        isClearSave = flag;
        isClearSaveComplete = false;
    }

    /// <summary>Decides for a panel.</summary>
    public void SelectSlot(int panel)
    {
        if (!isInputWait) return;
        isInputWait = false;
        Select(panel);
        if (isSave) SaveBtnClick();
        else LoadBtnClick();
    }

    public void BackBtnClick()
    {
        if (!isInputWait) return;
        isInputWait = false;
        Play(SE.CANCEL);
        if (isClearSave && !isClearSaveComplete) WorldMapDialogs.Ask(MenuText.ClearSaveExitConfirmation, NoClearSave, DialogCancel);
        else BackSaveLoadSelect();
    }

    protected override void OnFrame()
    {
        if (isInputWait && saveLoadController.CanControl() && PadController.Instance is { } pad) InputCheck(pad);
    }

    protected override void OnLateFrame() =>
        cursorTran.Owner.Active = isInputWait && World.Get<InputState>().LastDevice != InputDevice.Pointer;

    static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    void ShowSlot()
    {
        createSlotCount = 0;
        StartRoutine(CrystalCageLoadCo());
    }

    IEnumerator CrystalCageLoadCo()
    {
        if (!crystalCageTempra.Exists())
        {
            var load = AssetBundleManager.LoadAssetAsync(CageModel, CageModel, typeof(Template));
            yield return load;
            crystalCageTempra = load.GetAsset<Template>();
        }
        CreateSlot();
    }

    // One panel after another, so that a frame has one model and its effects to make at most.
    void CreateSlot()
    {
        if (createSlotCount > LastPanel)
        {
            InitSlotEnd();
            return;
        }
        saveSlotList[createSlotCount].SetSlotData(crystalCageTempra, createSlotCount, GetSlotData(createSlotCount), isSave, () =>
        {
            createSlotCount++;
            CreateSlot();
        });
    }

    void InitSlotEnd()
    {
        mobileBottomTextObj.Active = true;
        mobileBottomText.Text = "";
        Select(isSave ? Math.Max(Application.SaveSlotNo, FirstManualPanel) : NewestPanel());
        ShowAnim(() =>
        {
            backBtn.Owner.Active = true;
            mobileBottomText.SetGameText(isSave ? MenuText.Save_SelectData : MenuText.Load_SelectData);
            isInputWait = true;
        });
    }

    // After the ending the automatic save is older than the one that the player has made.
    int NewestPanel() => Enumerable.Range(ResumePanel, LastPanel + 1).MaxBy(panel => GetSlotData(panel)?.SaveTime);

    void RefreshSelectedPanel() => RefreshPanel(selectSlotNo);

    void RefreshPanels()
    {
        for (var panel = ResumePanel; panel <= LastPanel; panel++) RefreshPanel(panel);
    }

    void RefreshPanel(int panel) => saveSlotList[panel].SetSlotData(panel, GetSlotData(panel), isSave, null);

    void InputCheck(PadController pad)
    {
        if (pad.IsButtonRepeat(PAD_BUTTON_UP)) ChangeSelectSlot(-1);
        else if (pad.IsButtonRepeat(PAD_BUTTON_DOWN)) ChangeSelectSlot(1);
        else if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) BackBtnClick();
        else if (pad.IsButtonDown(PAD_BUTTON_A)) SelectSlot(selectSlotNo);
    }

    void ChangeSelectSlot(int step)
    {
        var first = isSave ? FirstManualPanel : ResumePanel;
        var next = selectSlotNo + step;
        Select(next < first ? LastPanel : next > LastPanel ? first : next);
        Play(SE.CURSOR);
    }

    void Select(int panel)
    {
        selectSlotNo = panel;
        cursorTran.AnchoredPosition = DEFAULT_CURSOR_POS - new Vector2(0, SLOT_Y_DIFF * panel);
    }

    void Refuse()
    {
        Play(SE.BEEP);
        isInputWait = true;
    }

    void DialogCancel() => isInputWait = true;

    void NoClearSave()
    {
        Play(SE.CANCEL);
        BackSaveLoadSelect();
    }

    void BackSaveLoadSelect()
    {
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        HideAnim(saveLoadController.BackSaveLoadSelect, isAllClose: false);
    }
}
