using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>The line that tells the member's bonus condition. It slides down while the player rests, and back at the next button.</summary>
public sealed class BonusMissionHUD : Component
{
    const int FRAMES_PER_SECOND = 30;
    const float ShownY = -90;
    const float HiddenY = 0;

    /// <summary>The seconds of the whole way.</summary>
    const float animTime = 1.5f;

    /// <summary>The core tells a new member's condition within this time.</summary>
    const float MemberDelay = 0.1f;

    [Setting] float idleTime = 0.5f;
    [Setting] internal SceneObject background = null!;
    [Setting] internal CanvasGroup canvasGroup = null!;
    [Setting] internal BonusMissionImageText bonusMissionImageText = null!;

    Player? player;
    Slide slide;
    int framesIdleTime;

    /// <summary>Frames since the last button.</summary>
    int timer;

    /// <summary>It has a condition to tell.</summary>
    bool initialized;

    enum Slide
    {
        Up,
        Down,

        /// <summary>A pause came while it was down: it goes up, and stays there until the player has played again.</summary>
        Dismissed,
    }

    public bool IsInView => Y < HiddenY && canvasGroup.Alpha > 0;

    float Y
    {
        get => Transform.LocalPosition.Y;
        set => Transform.LocalPosition = new Vector3(0, value, 0);
    }

    public void Initialize()
    {
        SetUp();
        StopRoutines();
        StartRoutine(RoomManager.IsSingleMode ? AskMember() : AskRoom());
    }

    public void SetUp()
    {
        background.Active = true;
        bonusMissionImageText.Owner.Active = true;
        CalculateFramesIdleTime();
    }

    public void Stop()
    {
        StopRoutines();
        background.Active = false;
        bonusMissionImageText.Owner.Active = false;
        initialized = false;
        HideBonusAnim();
        Y = HiddenY;
    }

    public void Show() => canvasGroup.Alpha = 1;

    public void Hide() => canvasGroup.Alpha = 0;

    /// <summary>Sends the line up, as a button does.</summary>
    public void HideBonusAnim()
    {
        timer = 0;
        slide = Slide.Up;
    }

    public void CalculateFramesIdleTime() => framesIdleTime = (int)(idleTime * FRAMES_PER_SECOND);

    protected override void OnCreated()
    {
        UIController.bonusMissionHUD = this;
        Y = HiddenY;
    }

    protected override void OnStarted()
    {
        if (UIController.toggleHUD?.IsHUDOn() != true) Stop();
        SetUp();
    }

    protected override void OnFrame()
    {
        if (!initialized || UIController.toggleHUD?.IsHUDOn() != true || OrvelEngine.isPausing)
        {
            if (slide == Slide.Down) slide = Slide.Dismissed;
            return;
        }
        if (PadController.Instance?.IsButtonRepeat(ToggleHUD.ANY_KEY) == true) HideBonusAnim();
        if (timer < framesIdleTime) timer++;
        else if (slide == Slide.Up) slide = Slide.Down;

        var step = (HiddenY - ShownY) / animTime * World.Clock.Delta;
        var y = Math.Clamp(Y + (slide == Slide.Down ? -step : step), ShownY, HiddenY);
        if (y != Y) Y = y;
    }

    protected override void OnDestroyed() => UIController.Leave(this);

    IEnumerator AskMember()
    {
        if (!player.Exists())
        {
            yield return Wait.Seconds(World.Clock, MemberDelay);
            player = Player.GetMyPlayer();
        }
        if (player is not null) Tell(player.BonusID);
    }

    IEnumerator AskRoom()
    {
        while (OwnScore() is null) yield return null;
        Tell(OwnScore()!.GetBonusId());

        static BonusSynchronizer? OwnScore() => Player.GetMyPlayer() is { } own ? ScoreSynchronizer.Instance?.GetScore(own.PlayerId) : null;
    }

    void Tell(int bonusId)
    {
        bonusMissionImageText.SetImage(bonusId);
        initialized = true;
    }
}
