using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Tells with one line when another member of the room comes, falls, leaves, or has lost the link.</summary>
public sealed class PartyNews : UiComponent
{
    const int WakingRune = 426, WakingStone = 446;
    const float LeastSeconds = 4, SecondsToNotice = 1, LettersPerSecond = 12, JapaneseLettersPerSecond = 5;

    /// <summary>Who leaves says so, but that may come a little after the server's word that he is gone.</summary>
    const float SecondsForAGoodbye = 1;

    /// <summary>The way down while a hint of three lines stands in its place.</summary>
    static readonly Vector2 BelowHint = new(0, -210);

    /// <summary>The way to the upper edge of the result, whose rows and treasures stay in sight.</summary>
    static readonly Vector2 BesideTitle = new(440, 140);

    readonly Friend[] friends = [.. Enumerable.Range(0, Seats.Most).Select(_ => new Friend())];
    readonly Queue<(string Text, bool CallsForHelp)> lines = [];

    /// <summary>The users who have been seen here.</summary>
    readonly HashSet<long> met = [];

    float lineLeft;
    bool callsForHelp;
    bool hasBegun;

    /// <summary>A friend lies there, and what would raise him is in the own bag but can't be used from there.</summary>
    bool isStoneWanted;

    /// <summary>Lifts the line above the pages after a stage.</summary>
    [Setting] Canvas canvas = null!;

    [Setting] HudPanel panel = null!;
    [Setting] Label text = null!;

    protected override void OnFrame()
    {
        if (RoomManager.IsSingleMode) lines.Clear();
        else if (PlayersUI.Instance is { } party) Follow(party);

        // A scene hides the HUD, and what happens meanwhile is told behind it. The pages after a stage hide only the rest of it.
        var isSeen = UIController.toggleHUD is { displayed: true } || IsStageOver;
        canvas.OverridesOrder = IsStageOver;
        if (callsForHelp && !Stands) lineLeft = 0;
        else if (isSeen) lineLeft -= Clock.Step;
        if (lineLeft <= 0 && isSeen && lines.TryDequeue(out var next) && (Stands || !next.CallsForHelp))
        {
            (text.Text, callsForHelp) = next;
            var pace = LanguageManager.IsJapanese ? JapaneseLettersPerSecond : LettersPerSecond;
            lineLeft = MathF.Max(LeastSeconds, SecondsToNotice + next.Text.Length / pace);
        }
        panel.Displayed = lineLeft > 0 && isSeen && !RoomManager.IsSingleMode;
        var place = IsResultOpen ? BesideTitle : MessageFactory.Instance?.StandsAbove == true ? BelowHint : Vector2.Zero;
        if (Rect.AnchoredPosition != place) Rect.AnchoredPosition = place;
    }

    static bool IsResultOpen => UIController.bonusMenu is { IsOpen: true };

    static bool IsStageOver => IsResultOpen || MenuInitializer.Instance?.multiContinueDialog is { IsOpen: true };

    /// <summary>The own member could help: between two stages there is none.</summary>
    static bool Stands => Player.GetMyPlayer() is not null && !FallenNotice.IsFallen && !IsStageOver;

    static unsafe bool HasStoneInBagOnly() => FindNotices.Owned is var own && own != null
        && (own->m_item_array[WakingStone] > 0 || own->m_item_array[WakingRune] > 0)
        && !((ReadOnlySpan<short>)own->m_comlist_array).ContainsAny((short)WakingStone, (short)WakingRune);

    void Follow(PlayersUI party)
    {
        for (var seat = 0; seat < friends.Length; seat++)
        {
            if (seat == RoomManager.MyPartyId) continue;
            // Who was there before this stage has not come just now.
            if (!hasBegun) friends[seat].IsKnown = Seats.At(seat) is not null;
            Follow(friends[seat], seat, party);
        }
        hasBegun = true;

        var wasStoneWanted = isStoneWanted;
        isStoneWanted = Stands && Array.Exists(friends, static friend => friend.IsFallen) && HasStoneInBagOnly();
        if (isStoneWanted && !wasStoneWanted) lines.Enqueue((GameTextManager.GetText(HUDText.News_StoneInBag), true));
    }

    void Follow(Friend friend, int seat, PlayersUI party)
    {
        if (Seats.At(seat) is not { } member)
        {
            friend.IsFallen = false;
            // The others may have gone on by the time they are told.
            if (friend.GoneFor == 0) friend.LeftStageInPlay = !IsStageOver && !RoomManager.GetParser().IsStageOver;
            friend.GoneFor += Clock.Step;
            if (friend.GoneFor < SecondsForAGoodbye) return;
            TellLeave(friend, seat);
            return;
        }
        friend.GoneFor = 0;
        friend.AwaitedName = null;
        var name = party.NameAt(seat);
        // Whoever has yet to come into this stage may have fallen in the last one.
        var isFallen = name is not null && StageManager.IsPlayerDead(seat);
        friend.Name = name ??= friend.Name;
        if (name is null) return;
        var isNew = met.Add(member.userId);
        if (!friend.IsKnown) Tell(isNew ? HUDText.News_Came : HUDText.News_Back, name);
        friend.IsKnown = true;
        if (isFallen && !friend.IsFallen && Stands) Tell(HUDText.News_Fallen, name);
        friend.IsFallen = isFallen;
    }

    void TellLeave(Friend friend, int seat)
    {
        if (friend.Name is { } gone)
        {
            var mayReturn = friend.LeftStageInPlay && !StageManager.HasSaidGoodbye(seat);
            Tell(mayReturn ? HUDText.News_LostLink : HUDText.News_Left, gone);
            friend.AwaitedName = mayReturn ? gone : null;
            friend.Name = null;
            friend.IsKnown = false;
        }
        else if (friend.AwaitedName is { } awaited && friend.GoneFor >= UserHistory.HoldSeconds)
        {
            Tell(HUDText.News_Left, awaited);
            friend.AwaitedName = null;
        }
    }

    void Tell(HUDText news, string name) => lines.Enqueue((GameTextManager.GetText(news, name), news == HUDText.News_Fallen));

    sealed class Friend
    {
        /// <summary>As his portrait shows it; null until it does.</summary>
        internal string? Name;

        /// <summary>The name of who has lost the link, while his seat is held for him.</summary>
        internal string? AwaitedName;

        internal bool IsKnown, IsFallen, LeftStageInPlay;
        internal float GoneFor;
    }
}
