using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The first menu of playing together. The other screens open above it.</summary>
public sealed class MultiMatchingSelectMenuUI : LobbyScreen
{
    const string LogMark = "<color=red>[MultiMatchingSelectMenuUI]</color>";
    const float ShowSeconds = 0.2f;
    const TutorialController.TutorialKind Tutorial = TutorialController.TutorialKind.MULTI_PLAY;

    /// <summary>By <see cref="SelectType"/>.</summary>
    [Setting] Button[] buttons = [];
    [Setting] Button HistoryButton = null!;
    [Setting] Button tutorialButton = null!;
    [Setting] SceneObject invited = null!;
    [Setting] MovingCursor cursol = null!;
    [Setting] MoonSlide[] moons = [];

    Action<SelectType>? selectedAction;
    int selectIndex;
    bool selectHistory;
    bool isTutorial;
    bool isNetworkError;

    public enum SelectType
    {
        Cancel = -1,
        MakeRoom = 0,
        EnterRoom = 1,
        QuickMatching = 2,
        History = 3,
        Max = 4,
        MiddleButtonCount = 3,
    }

    protected override PadHelpText Guide => PadHelpText.Multi_SelectRoom;

    /// <param name="showOrTutorialEnd">Runs when the menu is ready; not when it has to send the player back.</param>
    public void Show(Action<SelectType> selected, bool noticeInviteFlag, Action? showOrTutorialEnd)
    {
        selectedAction = selected;
        isTutorial = isNetworkError = false;
        SetInvited(noticeInviteFlag);
        MoveCursor(0, isOnHistory: false);
        foreach (var moon in moons) moon.Set(isShow: false);

        var isFirstVisit = ApplicationController.Instance!.GetOpenedTutorialFlag((int)Tutorial) == 0;
        Open(ShowSeconds, () =>
        {
            SlideMoons(isShow: true);
            if (!isFirstVisit) BecomeReady();
        });
        if (!isFirstVisit)
        {
            CheckNetworkStatus();
            return;
        }

        // Whose first dungeon is a friend's passes no entrance that would explain it.
        ShowTutorial(canClose: false, () =>
        {
            if (WorldMapUIController.KnowsDungeons) GoOn();
            else TutorialOpener.Open(this, TutorialController.TutorialKind.DUNGEON, canClose: false, GoOn);
        });

        void GoOn()
        {
            CheckNetworkStatus();
            BecomeReady();
        }

        void BecomeReady()
        {
            if (isNetworkError) return;
            Unblock();
            showOrTutorialEnd?.Invoke();
        }
    }

    public void SetBlockInput(bool value) => bBlockInput = value;

    public void SetInvited(bool value) => invited.Active = value;

    public void OpenTutorial(bool canClose, Action? callback)
    {
        if (bBlockInput) return;
        ShowTutorial(canClose, () =>
        {
            Unblock();
            callback?.Invoke();
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (index, button) in buttons.Index()) Listen(button, () => OnSelect((SelectType)index));
        Listen(HistoryButton, () => OnSelect(SelectType.History));
        Listen(tutorialButton, () => OpenTutorial(canClose: true, null));
    }

    protected override void OnControl(PadController pad)
    {
        if (pad.Direction is { } direction) Move(direction);
        else if (pad.WantsBack) OnBack();
        else if (pad.WantsToDecide) OnSelect(selectHistory ? SelectType.History : (SelectType)selectIndex);
        else if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_START)) OpenTutorial(canClose: true, null);
    }

    protected override void OnBack() => OnSelect(SelectType.Cancel);

    protected override void OnFadingOut() => SlideMoons(isShow: false);

    void OnSelect(SelectType choice)
    {
        Play(choice == SelectType.Cancel ? SE.CANCEL : SE.DECISION);
        bBlockInput = true;
        selectedAction?.Invoke(choice);
    }

    void Move(MoveDirection direction)
    {
        var (index, isOnHistory) = direction switch
        {
            MoveDirection.Up => (selectIndex, false),
            MoveDirection.Down => (selectIndex, true),
            _ when selectHistory => (selectIndex, true),
            MoveDirection.Left => (Math.Max(selectIndex - 1, 0), false),
            _ => (Math.Min(selectIndex + 1, (int)SelectType.MiddleButtonCount - 1), false),
        };
        if (index == selectIndex && isOnHistory == selectHistory) return;
        Play(SE.CURSOR);
        MoveCursor(index, isOnHistory);
    }

    void MoveCursor(int index, bool isOnHistory)
    {
        (selectIndex, selectHistory) = (index, isOnHistory);
        cursol.MoveTo(isOnHistory ? HistoryButton : buttons[index]);
    }

    void SlideMoons(bool isShow)
    {
        foreach (var moon in moons) moon.Move(isShow, FadeSeconds, isResetPos: false);
    }

    void ShowTutorial(bool canClose, Action closed)
    {
        World.Log.Info($"{LogMark}OpenTutorial bBlockInput:{bBlockInput} isTutorial:{isTutorial} canClose:{canClose}");
        isTutorial = bBlockInput = true;
        TutorialOpener.Open(this, Tutorial, canClose, () =>
        {
            isTutorial = false;
            closed();
        });
    }

    void CheckNetworkStatus()
    {
        if (FindObstacle() is not { } reason) return;
        isNetworkError = true;
        WorldMapDialogs.Tell(this, reason, OnBack);
    }

    TextId? FindObstacle()
    {
        if (!NetworkManager.CheckNetwork())
        {
            World.Log.Info($"{LogMark}CheckNetworkStatus Error");
            return SystemText.A12;
        }
        if (NetworkManager.IsClosed || NetworkManager.Sequencer?.FriendLoad?.LastError != ErrorCode.None)
        {
            World.Log.Info($"{LogMark}CheckNetworkStatus IsClosed or Friend Error");
            return NetworkManager.Unreachable;
        }
        return NetworkManager.WebApi?.ForcedUpdateClient == true ? SystemText.A15 : null;
    }
}
