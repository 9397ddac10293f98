/*
 * Pairs a table with an id inside it, which is the key under which GameTextManager stores and
 * finds a text. Equality covers both parts, so id 5 of Menu and id 5 of Chat are different texts.
 * The conversions let a caller hand an enumeration member straight to GetText, with the table
 * following from the member's type.
 */
namespace Velmor.Game.Text;

/// <summary>A text of any table. The id enumeration of each table converts to it.</summary>
public readonly record struct TextId(GameTextType Type, int Id)
{
    /// <summary>
    /// The cast keeps the number unchanged, so a member's value must equal the id in the table's
    /// records. SetText reads those ids as signed 16-bit numbers, so a member above 32767 would
    /// find nothing. System is 0, so a default TextId means text 0 of System, not None.
    /// </summary>
    public static implicit operator TextId(SystemText id) => new(GameTextType.System, (int)id);
    public static implicit operator TextId(MultiMatchingText id) => new(GameTextType.MultiMatching, (int)id);
    public static implicit operator TextId(MenuText id) => new(GameTextType.Menu, (int)id);
    public static implicit operator TextId(LetterText id) => new(GameTextType.Letter, (int)id);
    public static implicit operator TextId(DiaryText id) => new(GameTextType.Diary, (int)id);
    public static implicit operator TextId(ArtifactsSubMenuText id) => new(GameTextType.ArtifactsSubMenu, (int)id);
    public static implicit operator TextId(FriendText id) => new(GameTextType.Friend, (int)id);
    public static implicit operator TextId(PadHelpText id) => new(GameTextType.PadHelp, (int)id);
    public static implicit operator TextId(GoAdventureText id) => new(GameTextType.GoAdventure, (int)id);
    public static implicit operator TextId(MonomaneText id) => new(GameTextType.Monomane, (int)id);
    public static implicit operator TextId(KeyboardText id) => new(GameTextType.Keyboard, (int)id);
    public static implicit operator TextId(OptionText id) => new(GameTextType.Option, (int)id);
    public static implicit operator TextId(ChatText id) => new(GameTextType.Chat, (int)id);
    public static implicit operator TextId(LevelEntryDialogText id) => new(GameTextType.LevelEntryDialog, (int)id);
    public static implicit operator TextId(TransferText id) => new(GameTextType.Transfer, (int)id);
    public static implicit operator TextId(HUDText id) => new(GameTextType.HUD, (int)id);
    public static implicit operator TextId(ResultText id) => new(GameTextType.Result, (int)id);
    public static implicit operator TextId(TitleText id) => new(GameTextType.Title, (int)id);
    public static implicit operator TextId(TermsText id) => new(GameTextType.Terms, (int)id);
    public static implicit operator TextId(TutorialText id) => new(GameTextType.Tutorial, (int)id);
    public static implicit operator TextId(ZibPaintText id) => new(GameTextType.ZibPaint, (int)id);
}
