/*
 * Opens and ends visits to a counter and holds the state that all other methods of the class
 * share. StartShop is given the counter's number; Open then reads mode and ratio from the player,
 * builds the fitting panel and fills it. CloseShop ends a visit with a sound, while a script
 * change, a failed start or the disabling of this object goes straight to EndVisit. EndVisit does
 * its work once per visit and tells the core that it is over.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Menus;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Shop;

/// <summary>
/// Runs one visit to a counter after another. The core waits from <see cref="StartShop"/> until it hears that the visit has ended,
/// and makes every change of money and items itself.
/// </summary>
public sealed partial class ShopController : SingletonSkrib<ShopController>
{
    readonly ShopBuyState shopBuyState = new();
    readonly ShopSellState shopSellState = new();
    readonly SmithState smithState = new();

    /// <summary>Where the panel of a visit goes.</summary>
    [Setting] SceneObject parent = null!;

    [Setting] UIShop shop = null!;
    [Setting] UISmith smith = null!;
    [Setting] UIShop shopMobile = null!;
    [Setting] UISmith smithMobile = null!;
    [Setting] MovingCursor? cursor;

    /// <summary>
    /// Null until the first visit, so methods that read it need a visit to have begun.
    /// </summary>
    Player player = null!;
    SceneObject? menuButtonObject;
    ShopMode shopMode;
    ShopStateBase? shopState;
    UIShopBase uiShopBase = null!;
    int currentShopNo;
    int shopRatio;

    /// <summary>
    /// The player's record gives the mode as a number, BUY being 0, SELL 1 and SMITH 2, so the
    /// order must not change.
    /// </summary>
    public enum ShopMode
    {
        BUY,
        SELL,
        SMITH,
    }

    public bool IsShopOpen { get; private set; }

    /// <summary>The visit began with mouse or finger, and has the touch form.</summary>
    public bool IsMobile { get; private set; }

    /// <summary>Marks the control that the confirm button works, while the list doesn't have the keys.</summary>
    public MovingCursor? Cursor => cursor.OrNull();

    ItemListControllerBase itemListController => uiShopBase.Inventory;

    UICategoryButtonInput categoryButtonInput => uiShopBase.CategoryButtonInput;

    public int GetShopMode() => (int)shopMode;

    public void StartShop(int shopNo)
    {
        if (IsShopOpen) return;
        currentShopNo = shopNo;
        // Without a ready player or a known mode no visit begins, but the core still has to be
        // told, or it would go on waiting.
        if (Player.GetReadyPlayer() is not { } customer || !Enum.IsDefined((ShopMode)customer.GetShopMode()))
        {
            OrvelEngine.Instance?.CloseShop();
            return;
        }
        try
        {
            Open(customer);
        }
        catch (Exception e)
        {
            World.Log.Error($"The visit to counter {shopNo} can't begin: {e}");
            EndVisit();
        }
    }

    public void CloseShop()
    {
        if (!IsShopOpen) return;
        Play(SE.CANCEL);
        EndVisit();
    }

    public void BackCloseButton(int dummy) => CloseShop();

    internal static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    protected override void OnEnabled() => OrvelEngine.onChangeScript += EndVisit;

    protected override void OnDisabled()
    {
        OrvelEngine.onChangeScript -= EndVisit;
        EndVisit();
    }

    void Open(Player customer)
    {
        // Set first, because EndVisit does nothing while this is false and must be able to clean
        // up if a later step throws.
        IsShopOpen = true;
        ClosingSave.Release();
        player = customer;
        IsMobile = World.Get<InputState>().LastDevice == InputDevice.Pointer;
        menuButtonObject = World.FindFirst<InGameMenuButtonController>()?.Owner;
        menuButtonObject?.Active = false;
        ResetFilters();
        // Needed before InitItemData, which puts the ratio into every price.
        shopRatio = player.GetShopRatio();
        shopMode = (ShopMode)player.GetShopMode();
        (shopState, var guide) = shopMode switch
        {
            ShopMode.BUY => (shopBuyState, PadHelpText.Shop_Buy),
            ShopMode.SELL => (shopSellState, PadHelpText.Shop_Sell),
            _ => ((ShopStateBase)smithState, PadHelpText.Shop_SelectRecipe),
        };
        uiShopBase = BuildPanel();
        // The state gets its panel before the rows are filled in, because the list may report its
        // cursor row and DisplayItemInfo passes that on to the state.
        shopState.Init(uiShopBase);
        InitItemData();
        PadHelpControllerFast.Instance?.SetText(guide, isAnim: false, isMobile: false);
        // The panel is a new copy for each visit, so handlers don't pile up on its button.
        uiShopBase.BackButton.Clicked.Add(CloseShop);
        UIController.toggleHUD?.ShowShop(true);
        UIController.SetInMenu(true);
    }

    UIShopBase BuildPanel()
    {
        // Relies on shopMode and IsMobile, which Open sets beforehand.
        UIShopBase template = shopMode == ShopMode.SMITH ? (IsMobile ? smithMobile : smith) : (IsMobile ? shopMobile : shop);
        var panel = World.Copy(template.Owner, parent);
        panel.Name = template.Owner.Name;
        return panel.Get<UIShopBase>()!;
    }

    void EndVisit()
    {
        if (!IsShopOpen) return;
        // Cleared first, so that a call coming back in while the visit is being taken down returns
        // at once.
        IsShopOpen = false;
        ClosingSave.Hold();
        StopAllYieldos();
        Cursor?.Hide();
        // The cursor is taken back under this object before the panel is destroyed, as it would be
        // lost if it stood beneath the panel.
        if (IsRunning) Cursor?.Owner.SetParent(Owner, keepWorldPlacement: false);
        try
        {
            uiShopBase.OrNull()?.Close();
        }
        finally
        {
            // Also for a panel that has come only half into being: the core must not wait.
            uiShopBase.OrNull()?.Owner.Destroy();
            OrvelEngine.Instance?.CloseShop();
            UIController.SetInMenu(false);
            UIController.toggleHUD?.ShowShop(false);
            PadHelpControllerFast.Instance?.Hide(isAnim: false);
            // ItemNumber is NO_ITEM_NO and SelectedPrice 0 from here on.
            selectedItem = null;
            menuButtonObject.OrNull()?.Active = true;
        }
    }
}
