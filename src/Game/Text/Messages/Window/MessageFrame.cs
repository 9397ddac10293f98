using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Caravan;
using Velmor.Game.Hud;
using Velmor.Game.Ui;
using static Velmor.Game.Text.MessageWindow.MessageAttributes;

namespace Velmor.Game.Text;

/// <summary>All that is seen of a window around its words: its size, its place, its background and what hangs on it.</summary>
public sealed class MessageFrame : Component
{
    const float NAEVI_QUESTION_TIME = 15;
    const float PromptInset = 76;

    /// <summary>Units between a member's hearts and his words; a tail needs more.</summary>
    const float HeartsGap = 12;
    const float TailGap = 44;

    /// <summary>Units that stay free at the edges of the screen.</summary>
    const float ScreenMargin = 10;

    static readonly Vector2 VECTOR_CENTER = new(0.5f);
    static readonly Vector2 UpperLeft = new(0, 1);

    /// <summary>The backgrounds keep their lowest part for their shadow.</summary>
    static readonly Vector2 AboveShadow = new(0, 5);

    [Setting] UiRect rect = null!;
    [Setting] CanvasGroup group = null!;
    [Setting] Image background = null!;

    /// <summary>In the order of <see cref="MessageWindow.WindowBackground"/>.</summary>
    [Setting] Sprite[] backgrounds = [];

    [Setting] Label text = null!;
    [Setting] SpeakerBlock speaker = null!;
    [Setting] SceneObject leftTail = null!;
    [Setting] SceneObject rightTail = null!;
    [Setting] UiRect prompt = null!;
    [Setting] UiRect gauge = null!;
    [Setting] Image gaugeFill = null!;
    [Setting] UiRect crystal = null!;
    [Setting] SceneObject backdrop = null!;

    MessageKind kind = new();
    float naeviQuestionLimitTimer;

    /// <summary>The sign that the window waits for A.</summary>
    internal bool ShowsPrompt
    {
        get => prompt.Owner.Active;
        set => prompt.Owner.Active = value;
    }

    /// <summary>No page has any text.</summary>
    internal bool IsMessageEmpty { get; private set; }

    /// <summary>Across the screen, from 0 to 1.</summary>
    internal float AnchorX => rect.AnchorMin.X;

    /// <summary>The part of the screen that windows and answers keep to.</summary>
    internal Rect Room => Grown(rect.ParentArea, new(-ScreenMargin), new(-ScreenMargin));

    /// <summary>What the window covers of the screen, with its speaker.</summary>
    internal Rect Area
    {
        get
        {
            var own = Grown(rect.Area, new(0, speaker.ReachBelow), new(0, speaker.ReachAbove));
            var (place, scale) = (Transform.LocalPosition, Transform.LocalScale.X);
            return new Rect(place.X + own.X * scale, place.Y + own.Y * scale, own.Width * scale, own.Height * scale);
        }
    }

    /// <summary>The speaker's place in the HUD.</summary>
    int Seat => MessagePlacement.ConvertPlayerId(kind.padmask, Player.GetMyPlayer()?.PlayerId ?? 0);

    bool IsBesidePainting => kind.IsPaintingRemark && ZibPaintController.Instance is { Owner.IsActive: true };

    /// <summary>Takes the look of a message and the size of its largest page, and stays unseen.</summary>
    internal void Prepare(MessageKind shown, IEnumerable<string> pages)
    {
        kind = shown;
        naeviQuestionLimitTimer = NAEVI_QUESTION_TIME;
        SetAttributes();
        SetWindowBackground();
        speaker.SetSpeakerInfo(kind);
        SetSize(Measure(pages));
        SetOpenness(0);
    }

    internal void SetPosition(ParsedMessage message)
    {
        var place = kind.IsBesideSeat ? TakeSeat() : MessagePlacement.AsAsked(kind, message, MessageHud.IsHUDEnabled);
        rect.Hang(new Vector2(place.X, 1 - place.Y), Vector2.Zero, rect.Size);

        // Lines are never broken, so a window that some language makes too wide shrinks as a whole.
        var scale = Math.Min(1, Room.Width / Math.Max(rect.Size.X, text.Rect.Size.X));
        Transform.LocalScale = new Vector3(scale, scale, 1);
        if (kind.IsBesideSeat) rect.AnchoredPosition += new Vector2(WayPastHearts(), 0);
        if (!kind.IsEnding) rect.AnchoredPosition += MessagePlacement.WayInto(Room, Area);
    }

    internal void Lift(float units) => rect.AnchoredPosition += new Vector2(0, units);

    /// <param name="part">0 for closed, 1 for open.</param>
    /// <param name="isAtRest">Gauge and crystal have no room in a window that grows or shrinks.</param>
    internal void SetOpenness(float part, bool isAtRest = true)
    {
        group.Alpha = part;
        background.Rect.Size = rect.Size * part;
        leftTail.Transform.LocalScale = new Vector3(part, part, 1);
        rightTail.Transform.LocalScale = new Vector3(-part, part, 1);
        gauge.Owner.Active = isAtRest && kind.ShowsGauge;
        crystal.Owner.Active = isAtRest && kind.ShowsCrystal;
    }

    /// <summary>For the ending, whose window has no size: the pages stand around its place or hang from it.</summary>
    internal void HangText(bool byItsTop)
    {
        text.Rect.Pivot = new Vector2(0.5f, byItsTop ? 1 : 0.5f);
        text.VerticalAlign = byItsTop ? VerticalAlign.Top : VerticalAlign.Middle;
    }

    protected override void OnFrame()
    {
        // The own member's words reach into the line of his task, which makes room for them.
        if (kind.IsBesideSeat && group.Alpha > 0 && Seat == 0) UIController.bonusMissionHUD?.HideBonusAnim();
        if (!kind.IsNaeviQuestion) return;
        naeviQuestionLimitTimer -= World.Clock.Delta;
        gaugeFill.FillAmount = naeviQuestionLimitTimer / NAEVI_QUESTION_TIME;
    }

    static Rect Grown(Rect area, Vector2 before, Vector2 after) =>
        new(area.X - before.X, area.Y - before.Y, area.Width + before.X + after.X, area.Height + before.Y + after.Y);

    void SetAttributes()
    {
        var isCentred = kind.Has(MAINMES_CENTER);
        var growsFrom = IsBesidePainting ? Vector2.One : isCentred ? VECTOR_CENTER : UpperLeft;
        rect.Pivot = kind.Has(MAINMES_RIGHT) ? Vector2.One : growsFrom;
        background.Rect.Pivot = growsFrom;
        background.Rect.Hang(growsFrom, Vector2.Zero, Vector2.Zero);

        var centresText = isCentred && kind.IsNarration;
        text.FontSize = kind.GetFontSize();
        text.LineSpacing = kind.GetRowSpacing();
        text.CharacterSpacing = kind.GetCharacterSpacing();
        text.Align = IsBesidePainting ? HorizontalAlign.Right : centresText ? HorizontalAlign.Center : HorizontalAlign.Left;
        text.VerticalAlign = centresText || kind.IsEnding ? VerticalAlign.Middle : VerticalAlign.Top;
        text.Rect.Pivot = VECTOR_CENTER;
    }

    void SetWindowBackground()
    {
        background.Enabled = kind.HasBackground;
        background.Sprite = backgrounds[(int)kind.GetBackground()];
        backdrop.Active = kind.HasBackground && kind.IsNaeviQuestionWait;
        leftTail.Active = kind.HasBackground && kind.IsBesideSeat && MessagePlacement.HasTail(kind);
        rightTail.Active = kind.HasBackground && IsBesidePainting;

        // The prompt keeps out of the speaker's corner.
        var (edge, inwards) = kind.HasSpeaker && kind.FaceCorner == MAINMES_FACE_RB ? (0, 1) : (1, -1);
        prompt.Hang(new Vector2(edge, 0), new Vector2(inwards * PromptInset, 0), prompt.Size);
    }

    Vector2 Measure(IEnumerable<string> pages)
    {
        var largest = pages.Aggregate(Vector2.Zero, (size, page) => Vector2.Max(size, text.PreferredSize(page)));
        IsMessageEmpty = largest == Vector2.Zero;
        background.Owner.Active = !IsMessageEmpty;
        return largest;
    }

    void SetSize(Vector2 textSize)
    {
        var extra = new Vector2(kind.ShowsCrystal ? crystal.Size.X : 0, kind.ShowsGauge ? gauge.Size.Y : 0);
        var size = textSize + 2 * kind.GetPadding() + extra;
        size.X = Math.Max(size.X, speaker.LeastWindowWidth);
        rect.Size = kind.IsEnding ? Vector2.Zero : size;
        text.Rect.Hang(VECTOR_CENTER, extra / 2 + AboveShadow, textSize);
    }

    Vector2 TakeSeat()
    {
        PlayersUI.Instance?.PutPlayerChat(Seat);
        return MessagePlacement.BesideSeat(kind, Seat);
    }

    float WayPastHearts()
    {
        if (PlayersUI.Instance?.EndOfHearts(Seat) is not { } end) return 0;
        var gap = MessagePlacement.HasTail(kind) ? TailGap : HeartsGap;
        return Math.Max(0, Owner.Parent!.Transform.InverseTransformPoint(end).X + gap - Area.X);
    }
}
