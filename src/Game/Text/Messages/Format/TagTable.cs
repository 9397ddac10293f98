/*
 * Answers fixed questions about a tag through switches, without any state. ArgumentBytes gives the
 * length of the arguments that follow a tag, and leans on IsCountedName and NameOf for the tags
 * that insert names. SpriteOf is the one source for pictures: both IsControllerButton and
 * GetButtonCharacter ask it, so they agree on which tags have one.
 */
using static Velmor.Game.CoreBridge.OrvelEngine;
using static Velmor.Game.Text.MessageWindow;
using static Velmor.Game.Text.MessageWindow.MessageTags;

namespace Velmor.Game.Text;

/// <summary>What is fixed for each tag: the length of its arguments, its picture, the names that it inserts.</summary>
static class TagTable
{
    /// <summary>Each argument byte carries one hexadecimal digit.</summary>
    internal const int ByteDigits = 2, WordDigits = 4;

    /// <summary>
    /// One byte of value takes 2 argument bytes and a word takes 4, so TAG_SET has 2 + 4 = 6 and
    /// TAG_POS has 2 * 4 = 8. The order of the arms matters: TAG_T_NAME and the counted names also
    /// have an entry in NameOf, whose arm would give them 4 instead of 2 and 6. A tag that no arm
    /// knows has no arguments.
    /// </summary>
    internal static int ArgumentBytes(MessageTags tag) => tag switch
    {
        TAG_WAIT or TAG_INC or TAG_SPEED or TAG_FADE or TAG_FADEOUT or TAG_T_NAME or TAG_VAR or TAG_VARWAIT => ByteDigits,
        TAG_MARGINW or TAG_FONT or TAG_CAP => ByteDigits,
        TAG_IF_ODD or TAG_IF_PCNAME_VOWEL or TAG_IF_NPCNAME_VOWEL or TAG_IF_SING or TAG_IF_CAR_MALE => ByteDigits,
        TAG_CHOOSE => 2 * ByteDigits,
        TAG_SET => ByteDigits + WordDigits,
        TAG_SCALE or TAG_SCALEX => WordDigits,
        TAG_POS or TAG_OFFSET => 2 * WordDigits,
        _ when IsCountedName(tag) => 3 * ByteDigits,
        _ when NameOf(tag) is not null => 2 * ByteDigits,
        _ => 0,
    };

    /// <summary>
    /// Rests on the order of the enum: a tag declared between these two counts as well, and then
    /// takes 6 argument bytes.
    /// </summary>
    internal static bool IsCountedName(MessageTags tag) => tag is >= TAG_ART_NUM_I_NAME and <= TAG_NUM_M_NAME;

    internal static bool EndsPage(MessageTags tag) => tag is TAG_END or TAG_CLOSE or TAG_P or TAG_AUTOPAGE or TAG_AUTOEND;

    /// <summary>
    /// Holds for whatever has a picture, so the icons for tapping and swiping count too.
    /// </summary>
    internal static bool IsControllerButton(MessageTags tag) => SpriteOf(tag) is not null;

    /// <summary>The markup of a tag's picture; empty when it has none.</summary>
    internal static string GetButtonCharacter(MessageTags tag) => SpriteOf(tag) is { } name ? $"<sprite name=\"{name}\">" : "";

    /// <summary>Null for a tag that inserts no name.</summary>
    internal static (NameType Table, int Color)? NameOf(MessageTags tag) => tag switch
    {
        TAG_P_NAME => (NameType.PlayerName, MessageColor.Person),
        TAG_I_NAME or TAG_SGL_I_NAME => (NameType.ItemName, MessageColor.Item),
        TAG_M_NAME or TAG_SGL_M_NAME => (NameType.MonsterName, MessageColor.Monster),
        TAG_C_NAME => (NameType.NpcName, MessageColor.Person),
        TAG_W_NAME => (NameType.PlaceName, MessageColor.Place),
        TAG_X_NAME => (NameType.RingName, MessageColor.Ring),
        TAG_T_NAME => (NameType.LetterSubject, MessageColor.CHAR_DEFAULT_COLOR),
        TAG_PLR_I_NAME => (NameType.ItemsName, MessageColor.Item),
        TAG_ART_I_NAME or TAG_ART_NUM_I_NAME => (NameType.ArtItemName, MessageColor.Item),
        TAG_PLART_I_NAME => (NameType.ArtItemsName, MessageColor.Item),
        TAG_NUM_I_NAME => (NameType.NumItemName, MessageColor.Item),
        TAG_ARTONLY_I_NAME => (NameType.ItemArt, MessageColor.Item),
        TAG_PLR_M_NAME => (NameType.MonstersName, MessageColor.Monster),
        TAG_ART_M_NAME or TAG_ART_NUM_M_NAME => (NameType.ArtMonsterName, MessageColor.Monster),
        TAG_PLART_M_NAME => (NameType.ArtMonstersName, MessageColor.Monster),
        TAG_NUM_M_NAME => (NameType.NumMonsterName, MessageColor.Monster),
        TAG_ARTONLY_M_NAME => (NameType.MonArt, MessageColor.Monster),
        _ => null,
    };

    /// <summary>
    /// These names go unchanged into the markup of GetButtonCharacter, so TAG_A_BUTTON shows the
    /// sprite named A. The whole range from TAG_CPAD to TAG_CPAD_LEFT shares one arrow, whatever
    /// its direction, and depends on the order of the enum.
    /// </summary>
    static string? SpriteOf(MessageTags tag) => tag switch
    {
        TAG_ICON_A => "タップ",
        TAG_ICON_L => "メニュー",
        TAG_ICON_R => "スワイプ",
        TAG_ICON_START => "MINUS_OR_TOUCHPAD",
        TAG_ICON_SELECT => "PLUS_OR_OPTION",
        TAG_ICON_CROSS0 => "パッド",
        TAG_ICON_CROSS2 => "！",
        TAG_ICON_CROSS4 => "手",
        TAG_ICON_CROSS6 => "ジブ",
        TAG_ICON_CROSS8 => "チャット",
        >= TAG_CPAD and <= TAG_CPAD_LEFT => "ARROW",
        TAG_Y_BUTTON => "Y",
        TAG_X_BUTTON => "X",
        TAG_L_BUTTON => "L",
        TAG_R_BUTTON => "R",
        TAG_A_BUTTON => "A",
        TAG_B_BUTTON => "B",
        _ => null,
    };
}
