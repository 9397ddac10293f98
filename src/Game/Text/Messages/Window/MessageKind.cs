using Velmor.Game.Session;
using static Velmor.Game.Text.MessageWindow;
using static Velmor.Game.Text.MessageWindow.MessageAttributes;
using static Velmor.Game.Text.MessageWindow.MessageTag;

namespace Velmor.Game.Text;

/// <summary>What kind of message a window shows. Every rule that depends on script, window number or message id asks here.</summary>
public sealed record MessageKind
{
    const int LastSeatWindow = 3;
    const int NarrationWindow = 4;
    const int CommandWindow = 9;
    const int LocationWindow = 10;
    const int BlankFace = 44;

    public int no { get; init; }

    /// <summary>The place in the core's screen.</summary>
    public int x { get; init; }

    public int y { get; init; }

    public MessageAttributes attr { get; init; }

    /// <summary>The pads that may answer.</summary>
    public int padmask { get; init; }

    public int face { get; init; } = -1;

    public int npcName { get; init; } = -1;

    public int messageTag { get; init; } = ReadyText;

    public bool isDiary { get; init; }

    public bool isChatMessage { get; init; }

    public bool isJapanese { get; init; }

    public bool IsEnglishVersion { get; init; }

    /// <summary>The script that runs while the message opens.</summary>
    public string Script { get; init; } = "";

    public bool fastOpen => Has(MAINMES_FASTOPEN);

    public bool fastMessage => Has(MAINMES_FASTMES);

    public bool fastClose => Has(MAINMES_FASTCLOSE);

    public bool noSound => Has(MAINMES_NOSOUND);

    public bool HasFace => face is > 0 and not BlankFace;

    public bool HasName => npcName > 0;

    public bool HasBackground => !Has(MAINMES_TRANSPARENT);

    public bool HasSpeaker => (HasFace || HasName) && HasBackground;

    public MessageAttributes FaceCorner => attr & (MessageAttributes)(MAINMES_FACE_MASK << MAINMES_FACE_SHIFT);

    public bool IsPlayerInputAllowed => padmask != 0;

    public bool IsSystemMessage => Has(MAINMES_SYSMES);

    public bool IsSeatWindow => no is >= 0 and <= LastSeatWindow;

    public bool IsPlayerMessage => IsSeatWindow && IsSystemMessage && face == -1;

    /// <summary>It stands beside a member's place in the HUD.</summary>
    public bool IsBesideSeat => IsPlayerMessage && !HasName;

    public bool IsHotSpotMessage => no == 0 && messageTag == MES_Telepo;

    public bool IsNarration => no == NarrationWindow && messageTag == MES_LocationTitle_01;

    public bool IsDungeonName => no == LocationWindow && messageTag == MES_LocationName;

    public bool IsCommandPrompt => no == CommandWindow && IsSystemMessage;

    public bool IsPleaseSetCommand => no == CommandWindow && messageTag is MES_PleaseSetCommandListMulti or MES_PleaseSetCommandListSingle;

    public bool IsWorldMapMessage => messageTag is >= MES_HELP_XTAL_FIRE and <= MES_HELP_XTAL_ERROR or MES_HELP_XTAL_SPECIAL;

    public bool IsShowingFoodMessage => messageTag is >= 1081 and <= 1086;

    public bool IsZibLetterMessage => HasBackground && messageTag is >= MES_ZibGetLetter_Family and <= MES_ZibGetLetter_Normal;

    /// <summary>Play goes on while it stands.</summary>
    public bool IsInGamePlayerMessage =>
        isChatMessage || IsShowingFoodMessage || messageTag is >= 1097 and <= 1099 or >= 1105 and <= 1107 or 1110;

    /// <summary>Nobody says it and no press is for it: play goes on while it stands.</summary>
    public bool IsHint => Has(MAINMES_SMARTFONT) && !IsPlayerInputAllowed;

    public bool IsPlayerInputWindow => !HasFace && !HasName && no >= NarrationWindow && (IsSystemMessage || !IsPlayerInputAllowed);

    public bool IsKaidoNPCMessage => Has(MAINMES_CENTER | MAINMES_HALF_TRANS);

    public bool IsKaidoSystemMessage => Has(MAINMES_CENTER | MAINMES_FASTOPEN | MAINMES_FASTMES);

    public bool IsBackgroundPlayerInput =>
        IsPlayerInputWindow && !IsKaidoNPCMessage || !HasFace && !HasName && IsKaidoSystemMessage && !isDiary;

    public bool CheckIgnoreMessage => IsEnglishVersion && IsDungeonName;

    public bool IsOpening => Script == "kq44_1";

    public bool IsEnding => Script == "kq44_3";

    public bool IsGameOverScreen => Script == "qarn_2";

    public bool IsFestaMessage => Script == "festa_0";

    public bool RequiresFullScreenTap => Script == "qarn_5" && messageTag == 28;

    public bool IsNaeviQuestionStage => Script is "last_0" or "last_1" or "last_2";

    public bool IsNaeviQuestion =>
        IsNaeviQuestionStage && no == NarrationWindow && messageTag is >= MES_LastQuestionMin and <= MES_LastQuestionMax;

    public bool IsNaeviQuestionWait => IsNaeviQuestionStage && no == NarrationWindow && messageTag == MSG_NaeviWaitSelect;

    public bool ShowsGauge => IsNaeviQuestion && !RoomManager.IsSingleMode;

    public bool ShowsCrystal => IsNaeviQuestionWait && !RoomManager.IsSingleMode;

    /// <summary>A counting tag doesn't end the typing of a line.</summary>
    public bool CountsWhileTyping => Script == "qarn_4";

    /// <summary>Letters begin to fade in slowly.</summary>
    public bool EasesIn => Script == "qarn_4" && messageTag is not (52 or 53 or 56);

    public bool ShowsSkipButton => IsNarration || Script == "lava_0" && no == NarrationWindow && messageTag == MES_LocationTitle_01_Lava;

    public bool HidesSkipButton => IsFestaMessage && messageTag is >= MES_DIARY_0301 or MES_FESTA_DIARY_END;

    public bool EndsZibLetterWait => messageTag is MES_ZibLetter_006 or MES_ZibLetter_008;

    /// <summary>What the mascot says while its fur is painted.</summary>
    public bool IsPaintingRemark => Script == "zib_0" && messageTag is >= 8 and <= 15;

    /// <summary>After an answer that doesn't cancel, the lesson itself decides what the HUD shows.</summary>
    public bool IsTutorialQuestion => Script == "tutorial_0" && messageTag is 3 or 4 or 6 or 7;

    public bool Has(MessageAttributes bits) => (attr & bits) == bits;
}
