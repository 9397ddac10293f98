using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Menus;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Step = Velmor.Game.Shop.ShopControllerStateBase.CtrlState;

namespace Velmor.Game.Shop;

/// <summary>What is seen during a visit to a counter. It has the focus for as long as it lives, and goes from step to step.</summary>
public abstract class UIShopBase : FocusObject
{
    /// <summary>How much higher the back button stands in all languages but Japanese.</summary>
    const float BACK_BUTTON_OFS_Y = 36;

    [Setting] protected Image itemIcon = null!;
    [Setting] protected Label itemIconText = null!;
    [Setting] protected UIShopButton uIShopButton = null!;

    [Setting] Label totalMoney = null!;
    [Setting] UICategoryButtonInput categoryInput = null!;
    [Setting] Button back = null!;

    /// <summary>Holds all controls.</summary>
    [Setting] CanvasGroup controls = null!;

    ShopControllerStateBase[] steps = [];
    long steppedInFrame;

    public ShopController Shop => field ??= Owner.GetInParents<ShopController>()!;

    public Player? Player => Player.GetReadyPlayer();

    public ItemListControllerBase Inventory => field ??= Owner.GetInChildren<ItemListControllerBase>()!;

    public UICategoryButtonInput CategoryButtonInput => categoryInput;

    public Button BackButton => back;

    public OwnDialog Question { get; } = new();

    public ShopControllerStateBase? controllerState { get; private set; }

    public Step CtrlState => controllerState?.State ?? Step.None;

    /// <summary>The pad, while the panel and its parts may read it. The press that began a step is not meant for it.</summary>
    public PadController? Pad => CanControl() && steppedInFrame != World.Clock.Frame ? PadController.Instance : null;

    public void UpdateHoldingMoney()
    {
        if (Player is { } player) totalMoney.Text = $"{player.GetWuz()} <size=32>{ShopText.GetText(ShopText.Type.Wuz)}</size>";
    }

    public virtual void UpdateDisplay(int item_id)
    {
        itemIcon.Enabled = true;
        itemIcon.Sprite = Shop.GetIcon(MenuData.IconOf(item_id));
        itemIconText.SetLiteralText(ItemTable.ShortName(item_id));
    }

    /// <summary>Shows no item.</summary>
    public virtual void Disable()
    {
        itemIcon.Enabled = false;
        itemIconText.Text = "";
    }

    /// <summary>The action button has been clicked.</summary>
    public abstract void OnButton();

    /// <summary>A row has been confirmed in the list.</summary>
    public abstract void OnDecision(ShopItemSlotData row);

    public void Close()
    {
        Question.Withdraw();
        ChangeControllerState(Step.None);
        ReleaseFocus();
    }

    /// <summary>Takes the keys from list and tabs; only the list's step gives them back.</summary>
    public virtual void ChangeControllerState(Step state)
    {
        controllerState = Array.Find(steps, step => step.State == state);
        steppedInFrame = World.Clock.Frame;
        Inventory.IsControll = categoryInput.IsControll = false;
        Inventory.SetActiveCursor(false);
        Shop.Cursor?.Hide();
        // The dialog lets clicks through while it closes, and its answer is meant for the row that it asked about.
        controls.BlocksTouches = state is not (Step.SellDialog or Step.SmithDialog);
        controllerState?.OnStart();
    }

    /// <param name="list">The step that the visit begins with.</param>
    protected void Begin(ShopControllerStateList list, params ShopControllerStateBase[] others)
    {
        steps = [list, .. others];
        Inventory.SetCursorMoveAction(row =>
        {
            Shop.DisplayItemInfo(row);
            // The pointer can choose another row at any step.
            if (controllerState != list) ChangeControllerState(list.State);
        });
        Inventory.SetDecisionAction(OnDecision);
        Inventory.SetCancelAction(Shop.CloseShop);
        GrabFocus();
        World.Get<UserInterface>().Events.Select(null);
        UpdateHoldingMoney();
        Disable();
        ChangeControllerState(list.State);
    }

    /// <summary>Goes on to the step of the button, or refuses.</summary>
    protected void Decide(bool isPossible, Step next)
    {
        ShopController.Play(isPossible ? SE.DECISION : SE.BEEP);
        if (isPossible) ChangeControllerState(next);
    }

    protected override void OnCreated()
    {
        uIShopButton.Clicked.Add(OnButton);
        if (!LanguageManager.IsJapanese) back.Rect.AnchoredPosition += new Vector2(0, BACK_BUTTON_OFS_Y);
    }

    protected override void OnFrame()
    {
        if (Pad is { } pad) controllerState?.OnUpdate(pad);
    }
}
