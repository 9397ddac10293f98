/*
 * Turns a MessageKind into the font size, spacings, padding, background and ground for the ink of
 * its window. The methods keep no state, so the same kind gives the same measures each time. One
 * kind can fit several rows of a table, so moving a row changes the look of messages that fit both
 * it and its neighbours.
 */
using System.Numerics;
using static Velmor.Game.Text.MessageWindow;
using static Velmor.Game.Text.MessageWindow.MessageAttributes;

namespace Velmor.Game.Text;

/// <summary>Sizes and backgrounds for each kind of message. In each table the first row that fits holds.</summary>
public static class MessageMeasures
{
    const int CHAR_DEFAULT_FONT_SIZE_DEFAULT_JP = 55;
    /// <summary>
    /// The US values serve every language but Japanese, as the choice rests on isJapanese alone.
    /// </summary>
    const int CHAR_DEFAULT_FONT_SIZE_DEFAULT_US = 50;
    const int CHAR_DEFAULT_FONT_SIZE_NARRATION_JP = 60;
    const int CHAR_DEFAULT_FONT_SIZE_NARRATION_US = 55;
    const int CHAR_DEFAULT_FONT_SIZE_DIARY = 38;
    const int CHAR_DEFAULT_FONT_SIZE_OPENING = 85;
    const int CHAR_DEFAULT_FONT_SIZE_ENDING = 80;
    const int ROW_DEFAULT_SPACING_DEFAULT = 5;
    /// <summary>
    /// At narration size 60 this leaves 60 * 15 / 100 = 9 units between lines; the US pair, 55 and
    /// 5, leaves 2.75.
    /// </summary>
    const int ROW_DEFAULT_SPACING_NARRATION_JP = 15;
    const int ROW_DEFAULT_SPACING_NARRATION_US = 5;
    const int CHAR_SPACING_ENDING = 5;
    const int LINE_SPACING_ENDING_JP = 21;
    const int LINE_SPACING_ENDING_US = 8;
    const int WINDOW_PADDING_DEFAULT = 60;
    const int WINDOW_PADDING_MULTI = 40;
    const int WINDOW_PADDING_PLAYER = 70;

    /// <summary>
    /// A hot spot message also counts as a player message, so its row has to shut it out: tag 1102
    /// in window 0 passes the row of 40 and, if no other row fits, gets 55 in Japanese or 50
    /// otherwise.
    /// </summary>
    public static int GetFontSize(this MessageKind kind) => kind switch
    {
        { IsCommandPrompt: true } => NarrationSize(kind),
        { isDiary: true } => CHAR_DEFAULT_FONT_SIZE_DIARY,
        { IsOpening: true } => CHAR_DEFAULT_FONT_SIZE_OPENING,
        { IsEnding: true } => CHAR_DEFAULT_FONT_SIZE_ENDING,
        { IsNarration: true } => NarrationSize(kind),
        { IsWorldMapMessage: true } => 35,
        { IsPlayerMessage: true, IsHotSpotMessage: false } => 40,
        { IsHint: true } => 40,
        { IsFestaMessage: true } => 45,
        { isJapanese: true } => CHAR_DEFAULT_FONT_SIZE_DEFAULT_JP,
        _ => CHAR_DEFAULT_FONT_SIZE_DEFAULT_US,
    };

    /// <summary>Room between lines, in hundredths of the font size.</summary>
    public static int GetRowSpacing(this MessageKind kind) => kind switch
    {
        { IsEnding: true } => kind.isJapanese ? LINE_SPACING_ENDING_JP : LINE_SPACING_ENDING_US,
        { IsNarration: true } => kind.isJapanese ? ROW_DEFAULT_SPACING_NARRATION_JP : ROW_DEFAULT_SPACING_NARRATION_US,
        _ => ROW_DEFAULT_SPACING_DEFAULT,
    };

    public static int GetCharacterSpacing(this MessageKind kind) => kind.IsEnding ? CHAR_SPACING_ENDING : 0;

    /// <summary>Room between the text and each edge of the window.</summary>
    public static Vector2 GetPadding(this MessageKind kind) => kind switch
    {
        { IsBesideSeat: true } or { IsHint: true } => new(WINDOW_PADDING_MULTI, WINDOW_PADDING_MULTI / 2),
        { IsBackgroundPlayerInput: true } => new(WINDOW_PADDING_PLAYER),
        { IsPlayerMessage: true, IsHotSpotMessage: false } => new(WINDOW_PADDING_MULTI),
        _ => new(WINDOW_PADDING_DEFAULT),
    };

    /// <summary>
    /// The question rows stand first so that a question keeps its background even with
    /// MAINMES_HALF_TRANS set. The guard on the last PLAYER_INPUT row matters for that bit without
    /// MAINMES_CENTER, which IsBackgroundPlayerInput alone lets through.
    /// </summary>
    public static WindowBackground GetBackground(this MessageKind kind) => kind switch
    {
        { IsNaeviQuestion: true } => WindowBackground.PLAYER_INPUT,
        { IsNaeviQuestionWait: true } => WindowBackground.NAEVI_WAIT,
        { IsHint: true } => WindowBackground.HINT,
        { IsBackgroundPlayerInput: true } when !kind.Has(MAINMES_HALF_TRANS) => WindowBackground.PLAYER_INPUT,
        _ => WindowBackground.HALF_TRANSPARENT,
    };

    /// <summary>False where the letters stand before the world or on dark ground. The diary brings its own paper.</summary>
    public static bool IsOnPaper(this MessageKind kind) =>
        kind.isDiary || kind is { HasBackground: true, IsEnding: false, IsNaeviQuestionWait: false, IsHint: false };

    static int NarrationSize(MessageKind kind) =>
        kind.isJapanese ? CHAR_DEFAULT_FONT_SIZE_NARRATION_JP : CHAR_DEFAULT_FONT_SIZE_NARRATION_US;
}
