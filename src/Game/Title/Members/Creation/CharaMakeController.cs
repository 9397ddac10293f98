using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Ui;
using Step = Velmor.Game.Title.CharaMakeStateRunner.Step;

namespace Velmor.Game.Title;

/// <summary>
/// Creates a member of the caravan: what its pages share, and the member so far. The object above it is switched on and off
/// with it.
/// </summary>
public sealed partial class CharaMakeController : FocusObject
{
    const int NoSlot = -1;
    const float PreviewX = 4000;

    static readonly Vector3 PreviewFeet = new(0, -9.5f, 0);

    [Setting] MenuFigure figure = null!;

    Action<int>? endCallback;

    [Setting] public CharaMakeStateRunner Fsm { get; private set; } = null!;

    [Setting] public CharaMakeLabelAnimeController LabelAnimeCtr { get; private set; } = null!;

    [Setting] public UIGradient UiGradient { get; private set; } = null!;

    public int SaveSlot { get; private set; }

    /// <summary>The caravan as it was when the screen opened.</summary>
    public List<CharaData> CharaData { get; private set; } = [];

    public FreeChoices Free { get; private set; } = new([]);

    /// <summary>What the pages have accepted so far.</summary>
    public CharaMakeData Data { get; private set; } = new(NoSlot);

    public Step NextStep { get; set; } = Step.NONE;

    /// <summary>The player has come from the last page to change something: every page leads back there.</summary>
    public bool IsConfirm { get; set; }

    /// <summary>Tribe or gender were changed from the last page, and the voice hasn't been chosen again.</summary>
    public bool IsConfirmChangeRace { get; set; }

    /// <summary>The member exists in the core.</summary>
    public bool IsCreate { get; set; }

    public static int GetModelNo(int raceNo, int featureNo, int gender) => MemberLooks.ModelOf(raceNo, gender, featureNo);

    /// <param name="callback">Runs once when the screen has gone: with the slot if a member was created, else with -1.</param>
    public void StartInit(Action<int> callback, int saveSlot)
    {
        endCallback = callback;
        SaveSlot = saveSlot;
        GrabFocus();
        Fsm.ChangeState(Step.INIT);
    }

    /// <summary>True when no member has this look.</summary>
    public bool IsRacePickCheck(int race, int feature, int gender) => Free.PickDatas.Contains(new(gender, race, feature));

    /// <summary>True when no member has this trade.</summary>
    public bool IsJobPickCheck(int job) => Free.PickJobs.Contains(job);

    public void ChangeNextState()
    {
        if (NextStep != Step.NONE) Fsm.ChangeState(NextStep);
    }

    public void LoadModel(int modelNo) => figure.Load(modelNo, PreviewFeet);

    /// <summary>Plays a clip once; the member doesn't nod off any more.</summary>
    public void ModelAnime(string animeName)
    {
        if (figure.ObjAdapter is not { } model) return;
        MenuFigure.LoadClip(model, (int)MenuFigure.Motion.Glad, animeName, CharaModelLoader.ClipOwner(Data.ModelNo, animeName));
        figure.stopWaitAnime = true;
        figure.PlayOnce(MenuFigure.Motion.Glad);
    }

    /// <summary>Reads the caravan afresh and begins a member with what is free.</summary>
    internal void Begin()
    {
        CharaData = Title.CharaData.ReadAll();
        Free = new FreeChoices(CharaData);
        Data = Free.Suggest(SaveSlot, Run.Current.Get<Random>());
        IsConfirm = false;
        IsConfirmChangeRace = false;
        IsCreate = false;
        figure.SetUp($"CharaMakeRenderTexture_{Owner.Name}", Owner.Parent!, PreviewX);
        ResetFrame();
    }

    /// <summary>Switches the screen off and tells who opened it.</summary>
    internal void End()
    {
        if (endCallback is not { } callback) return;
        endCallback = null;
        Fsm.ChangeState(Step.NONE);
        figure.Unload();
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
        // The focus is given back before the opener takes it again.
        ReleaseFocus();
        Owner.Parent!.Active = false;
        PadController.Instance?.ActivateInput();
        callback(IsCreate ? Data.SaveSlotNo : NoSlot);
    }

    protected override void OnDisabled()
    {
        End();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        UIController.Leave(this);
        base.OnDestroyed();
    }
}
