/*
 * Gives the screens and HUD parts names under UIController, so that other code can reach them
 * without a reference of its own. Each property only forwards to the SafeAccessor of its type and
 * keeps nothing itself, so setting the property and setting that accessor are the same act. The
 * type is the key: the properties here all have different types, and a second property of a type
 * already listed would share its slot. All are static and work without a UIController instance.
 */
using Velmor.Game.Caravan;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Menus;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Title;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Ui;

// A screen, or its loader, fills the slot; when the screen goes it calls Leave.
partial class UIController
{
    /// <summary>
    /// Null while nobody fills the slot, as with the properties below, so callers need a null
    /// check. Leave picks the slot by the compile-time type of its argument: a screen passed as a
    /// variable of a base type would be looked for in the slot of that base type and stay in this
    /// one.
    /// </summary>
    public static ToggleHUD? toggleHUD
    {
        get => SafeAccessor<ToggleHUD>.Instance;
        set => SafeAccessor<ToggleHUD>.Instance = value;
    }

    public static CombinationHintChart? HintChart
    {
        get => SafeAccessor<CombinationHintChart>.Instance;
        set => SafeAccessor<CombinationHintChart>.Instance = value;
    }

    /// <summary>
    /// Filling this slot doesn't tell the pad that a menu is open; SetInMenu does that separately.
    /// </summary>
    public static InGameMenuController? inGameMenu
    {
        get => SafeAccessor<InGameMenuController>.Instance;
        set => SafeAccessor<InGameMenuController>.Instance = value;
    }

    public static OffScreenNavigationController? OffScreenNavigation
    {
        get => SafeAccessor<OffScreenNavigationController>.Instance;
        set => SafeAccessor<OffScreenNavigationController>.Instance = value;
    }

    public static BonusMissionHUD? bonusMissionHUD
    {
        get => SafeAccessor<BonusMissionHUD>.Instance;
        set => SafeAccessor<BonusMissionHUD>.Instance = value;
    }

    public static FindNotices? findNotices
    {
        get => SafeAccessor<FindNotices>.Instance;
        set => SafeAccessor<FindNotices>.Instance = value;
    }

    public static LetterController? letterMenu
    {
        get => SafeAccessor<LetterController>.Instance;
        set => SafeAccessor<LetterController>.Instance = value;
    }

    /// <summary>
    /// The diary's selections and flags are kept on the UIController instance, not here, so they
    /// remain when this slot is emptied.
    /// </summary>
    public static DiaryController? diaryController
    {
        get => SafeAccessor<DiaryController>.Instance;
        set => SafeAccessor<DiaryController>.Instance = value;
    }

    /// <summary>
    /// A slot apart from worldMap2D: either can be filled while the other is empty.
    /// </summary>
    public static WorldMapMenuController? worldMapMenuController
    {
        get => SafeAccessor<WorldMapMenuController>.Instance;
        set => SafeAccessor<WorldMapMenuController>.Instance = value;
    }

    public static BonusMenu? bonusMenu
    {
        get => SafeAccessor<BonusMenu>.Instance;
        set => SafeAccessor<BonusMenu>.Instance = value;
    }

    public static CharaSelectController? charaSelectController
    {
        get => SafeAccessor<CharaSelectController>.Instance;
        set => SafeAccessor<CharaSelectController>.Instance = value;
    }

    public static CharaMakeController? charaMake
    {
        get => SafeAccessor<CharaMakeController>.Instance;
        set => SafeAccessor<CharaMakeController>.Instance = value;
    }

    public static MonomaneUIController? monomane
    {
        get => SafeAccessor<MonomaneUIController>.Instance;
        set => SafeAccessor<MonomaneUIController>.Instance = value;
    }

    public static FriendUI? friendUI
    {
        get => SafeAccessor<FriendUI>.Instance;
        set => SafeAccessor<FriendUI>.Instance = value;
    }

    public static WorldMap2D? worldMap2D
    {
        get => SafeAccessor<WorldMap2D>.Instance;
        set => SafeAccessor<WorldMap2D>.Instance = value;
    }

    public static SaveLoadController? SaveLoadMenu
    {
        get => SafeAccessor<SaveLoadController>.Instance;
        set => SafeAccessor<SaveLoadController>.Instance = value;
    }

    /// <summary>
    /// The type is OutOptionMenuController, so that is the type to pass to Leave.
    /// </summary>
    public static OutOptionMenuController? OptionsMenu
    {
        get => SafeAccessor<OutOptionMenuController>.Instance;
        set => SafeAccessor<OutOptionMenuController>.Instance = value;
    }

    /// <summary>
    /// The five matching screens have a slot each. Filling one doesn't empty another, so each has
    /// to leave by itself when the player moves on.
    /// </summary>
    public static MultiMatchingSelectMenuUI? multiMatchingSelectMenu
    {
        get => SafeAccessor<MultiMatchingSelectMenuUI>.Instance;
        set => SafeAccessor<MultiMatchingSelectMenuUI>.Instance = value;
    }

    public static MultiMatchingMakeRoomUI? multiMatchingMakeRoomUI
    {
        get => SafeAccessor<MultiMatchingMakeRoomUI>.Instance;
        set => SafeAccessor<MultiMatchingMakeRoomUI>.Instance = value;
    }

    /// <summary>
    /// The words stand in another order in the type, MultiMatchingRoomSelectUI;
    /// multiMatchingSelectMenu is a different screen with its own slot.
    /// </summary>
    public static MultiMatchingRoomSelectUI? multiMatchingSelectRoomUI
    {
        get => SafeAccessor<MultiMatchingRoomSelectUI>.Instance;
        set => SafeAccessor<MultiMatchingRoomSelectUI>.Instance = value;
    }

    public static MultiMatchingQuickMatchingUI? multiMatchingQuickMatchingUI
    {
        get => SafeAccessor<MultiMatchingQuickMatchingUI>.Instance;
        set => SafeAccessor<MultiMatchingQuickMatchingUI>.Instance = value;
    }

    public static MultiMatchingHistoryUI? multiMatchingHistory
    {
        get => SafeAccessor<MultiMatchingHistoryUI>.Instance;
        set => SafeAccessor<MultiMatchingHistoryUI>.Instance = value;
    }

    public static TutorialController? TutorialUI
    {
        get => SafeAccessor<TutorialController>.Instance;
        set => SafeAccessor<TutorialController>.Instance = value;
    }
}
