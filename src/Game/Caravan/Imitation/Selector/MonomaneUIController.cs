using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Title;
using Velmor.Game.Ui;
using static Velmor.Game.Caravan.MonomaneUIStateRunner;

namespace Velmor.Game.Caravan;

/// <summary>Chooses whom a member imitates. Its parent is what is switched on and off.</summary>
public sealed partial class MonomaneUIController : FocusObject
{
    [Setting] MonomaneUIStateRunner runner = null!;
    [Setting] Button backButton = null!;
    [Setting] Button tab1On = null!;
    [Setting] Button tab2On = null!;
    [Setting] Button pageToBack = null!;
    [Setting] Button pageToNext = null!;
    [Setting] Button decisionButton = null!;
    [Setting] Light worldMapLight = null!;
    [Setting] Light[] zibLights = [];

    MonomaneCharaData monomaneCharaData = null!;
    CharaData charaData = null!;
    Action? monomaneEndCallBack;
    bool isInited;

    /// <summary>The set-up has failed: the screen can only be left.</summary>
    bool isExceptionMode;

    public enum SortOrder
    {
        NAME,
        RACE,
    }

    /// <summary>A look has been chosen since the screen was opened.</summary>
    public bool IsChanged { get; private set; }

    internal int caravanSlotNo { get; private set; }

    /// <summary>A choice or the leaving is under way, or the screen is still opening.</summary>
    bool doneSelect => !runner.IsCurrentState(Step.SELECT);

    bool IsBrowsing => !isExceptionMode && !doneSelect;

    MemberLook.Fit SelectedFit =>
        isExceptionMode ? MemberLook.Fit.Closed : MemberLook.Judge(SelectedLook, charaData.Race, charaData.Sex, charaData.ModelVal);

    /// <param name="callBack">Runs once, when the screen has closed.</param>
    public void StartInit(int caravanSlotID, Action callBack)
    {
        foreach (var light in zibLights) light.Enabled = HudScripts.IsZibNest;
        worldMapLight.Enabled = !HudScripts.IsZibNest;
        monomaneEndCallBack = callBack;
        caravanSlotNo = caravanSlotID;
        IsChanged = false;
        GrabFocus();
        runner.ChangeState(Step.INIT);
    }

    /// <param name="callback">Runs when all is there that the screen shows at first.</param>
    public void Init(int caravanSlotNo, Action callback)
    {
        isInited = isExceptionMode = false;
        nowPage = selectCharaIdx = 0;
        CameraSetting();
        ModelLoadSetting();
        try
        {
            InitData(caravanSlotNo);
        }
        catch (Exception e)
        {
            World.Log.Warning(e.ToString());
            InitOnException();
        }
        LoadModel(callback);
    }

    public void OnInitComplete()
    {
        // Another script may have taken the screen away while it faded in.
        if (!IsRunning) return;
        isInited = true;
        runner.ChangeState(Step.SELECT);
    }

    /// <summary>Keys and pad are asked once more, on the button.</summary>
    public void DecisionCharacter()
    {
        if (!IsBrowsing || Refuses()) return;
        Play(SE.DECISION);
        runner.ChangeState(Step.DONE);
    }

    public void DecisionCharacterOnClick()
    {
        if (runner.IsCurrentState(Step.DONE) || IsBrowsing && !Refuses()) Confirm();
    }

    public void EndMonomane()
    {
        if (doneSelect) return;
        Play(SE.CANCEL);
        runner.ChangeState(Step.END);
    }

    public void ApplyMonomaneModel() => MemberLook.Wear(caravanSlotNo, SelectedLook.Model);

    public void EndProcess()
    {
        if (monomaneEndCallBack is not { } closed) return;
        monomaneEndCallBack = null;
        runner.ChangeState(Step.NONE);
        PadController.Instance?.ActivateInput();
        figure.Release();
        closed();
    }

    /// <summary>Does nothing until the chosen look's model has loaded, since the model then plays an animation.</summary>
    internal void Confirm()
    {
        if (!IsModelEnable()) return;
        IsChanged = true;
        PadController.Instance?.DeactivateInput();
        Play(SE.DECISION);
        PlaySelectedAnimation();
        runner.ChangeState(Step.WAIT);
    }

    protected override void OnCreated()
    {
        backButton.Clicked.Add(EndMonomane);
        pageToBack.Clicked.Add(() => ChangePage(isRight: false));
        pageToNext.Clicked.Add(() => ChangePage(isRight: true));
        tab1On.Clicked.Add(() => ChangeSortOnClick(SortOrder.NAME));
        tab2On.Clicked.Add(() => ChangeSortOnClick(SortOrder.RACE));
        decisionButton.Clicked.Add(DecisionCharacterOnClick);
        foreach (var (index, cell) in iconSpace.Index()) cell.TouchButton.Clicked.Add(() => ChangeIndexTap(index));
    }

    protected override void OnEnabled() => OrvelEngine.onChangeScript += Abandon;

    // Taken away in the middle, it must not leave the pad switched off.
    protected override void OnDisabled()
    {
        OrvelEngine.onChangeScript -= Abandon;
        if (monomaneEndCallBack is not null) PadController.Instance?.ActivateInput();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        UIController.Leave(this);
        base.OnDestroyed();
    }

    static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    // Whoever opened the screen has gone with the script, so nobody is told.
    void Abandon()
    {
        if (monomaneEndCallBack is null) return;
        Owner.Parent!.Active = false;
        monomaneEndCallBack = static () => UIController.SetInMenu(false);
        EndProcess();
    }

    void InitData(int slot)
    {
        tab1Text.SetGameText(MonomaneText.OrderByAscending);
        tab2Text.SetGameText(MonomaneText.OrderByRace);
        caravanSlotNo = slot;
        charaData = new CharaData(slot);
        if (charaData.Model == 0) throw new InvalidOperationException("主人公のモデルが設定されていません");
        monomaneCharaData = new MonomaneCharaData();
        maxPage = monomaneCharaData.MaxPage;
        sortOrder = SortOrder.NAME;
        ChangeSort();
        (nowPage, selectCharaIdx) = Math.DivRem(FirstShown(), numOfPage);
        LoadIcons();
        ShowSelection();
    }

    // The worn look, or the first that the member can take: at first he has a single one, among six pages of closed ones.
    int FirstShown() => charaData.IsMonomane
        ? monomaneCharaData.GetMonomaneIndex(charaData.ModelVal)
        : monomaneCharaData.GetChoosableIndex(charaData.Race, charaData.Sex);

    bool Refuses()
    {
        if (SelectedFit == MemberLook.Fit.Choosable) return false;
        Play(SE.BEEP);
        return true;
    }
}
