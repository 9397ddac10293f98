/*
 * Shows the recipe chosen at a smith's counter and leads the member through crafting it, from the
 * list to the button and on to the dialog. Open comes first: it gives the text layers their tags
 * and starts the steps. UpdateDisplay clears the panel and fills it again from ShopController,
 * which holds the chosen row, judges the recipe and sends the craft to the core. The panel keeps
 * no recipe of its own, so it shows whatever row is chosen at the time of the call.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Step = Velmor.Game.Shop.ShopControllerStateBase.CtrlState;

namespace Velmor.Game.Shop;

/// <summary>The panel for crafting.</summary>
public sealed class UISmith : UIShopBase
{
    /// <summary>One for each of <see cref="SetTextAlpha.Tags"/>.</summary>
    [Setting] SetTextAlpha[] abillty = [];

    /// <summary>All that is told of a result which the member can use.</summary>
    [Setting] SceneObject resultView = null!;

    [Setting] Label pcType = null!;
    [Setting] Image pcTypeImage = null!;
    [Setting] SceneObject pcTypeAll = null!;
    /// <summary>
    /// Indexed by the position of the tribe's bit, so the order must follow the bits.
    /// </summary>
    [Setting] Sprite[] tribeSprites = [];
    [Setting] SceneObject boy = null!;
    [Setting] SceneObject girl = null!;
    [Setting] Label itemCount = null!;
    /// <summary>
    /// Needs at least MaterialItem.MAX_NUM lines, because UpdateDisplay uses a material's place as
    /// the index.
    /// </summary>
    [Setting] UseItem[] useItem = [];
    [Setting] Color enoughColor;
    [Setting] Color lackingColor;
    [Setting] Label totalPrice = null!;
    [Setting] ShopCaptions text = null!;
    [Setting] SmithRaceView smithRaceView = null!;
    [Setting] Label cannotCraftText = null!;

    public void Open()
    {
        text.Show(ShopController.ShopMode.SMITH);
        smithRaceView.Init();
        // Zip stops at the shorter side, so a layer beyond the last tag would get none.
        foreach (var (layer, tag) in abillty.Zip(SetTextAlpha.Tags)) layer.SetTag(tag);
        Begin(
            new SmithControllerStateList(Inventory, CategoryButtonInput), new SmithControllerStateSelect(OnCreate, this),
            new SmithControllerStateDialog(this));
    }

    public override void OnDecision(ShopItemSlotData recipeData) => Decide(uIShopButton.IsEnable(), Step.SmithSelect);

    public override void OnButton() => OnCreate();

    public void PointAtButton() => Shop.Cursor?.MoveTo(uIShopButton);

    public void OnCreate()
    {
        // After a refused craft the step and the money label stay as they are, and no sound is
        // played.
        if (!Shop.OnCreate()) return;
        ChangeControllerState(Step.SmithDialog);
        UpdateHoldingMoney();
        ShopController.Play(SE.SMITH_MAKE);
    }

    /// <summary>Puts on what was made last.</summary>
    public void ChangeEquip()
    {
        // The craft has rebuilt the list, and the cursor may stand on another row by now, so the
        // recipe comes from OnCreateRecipeId and not from the chosen row.
        var made = Shop.GetSmithItem(Shop.OnCreateRecipeId);
        OrvelEngine.Instance?.ChangeEquipPos(ItemTable.PlaceOf(made) ?? EQConst.EQTYPE_WEAPON, made);
    }

    /// <summary>Shows the chosen recipe, whatever the argument.</summary>
    public override void UpdateDisplay(int item_id)
    {
        // Clearing first keeps the previous row from showing through when there is no recipe. If
        // the member can't use the result, the button also keeps the disabled state that is set
        // here.
        Disable();
        if (Shop.UpdateSmith() is not { } detail) return;
        var recipe = Shop.ItemNumber;
        foreach (var (index, material) in detail.Materials.Index())
        {
            useItem[index].SetMaterialText(material.Name, material.Count);
            UpdateMaterialTextColor(index, material.HasEnough);
        }
        totalPrice.SetCharNonAlloc(Shop.GetMakeWuz());
        if (Shop.GetCanEquipped(recipe))
        {
            ShowResult(detail);
            uIShopButton.SetState(ButtonFor(recipe, detail.Result));
        }
        else
        {
            ShowWhoCould(recipe);
        }
    }

    public void UpdateMaterialTextColor(int useItemIndex, bool hasEnoughMaterials) =>
        useItem[useItemIndex].count.Color = hasEnoughMaterials ? enoughColor : lackingColor;

    public override void Disable()
    {
        base.Disable();
        resultView.Active = false;
        foreach (var line in useItem) line.SetMaterialText(null, null);
        totalPrice.Text = cannotCraftText.Text = "";
        uIShopButton.SetState(UIShopButton.State.SmithDisable);
        smithRaceView.HideRaceImages();
    }

    UIShopButton.State ButtonFor(int recipe, int result)
    {
        // The first obstacle decides what the button tells. If the smith doesn't make the recipe
        // and the money is short as well, the answer is SmithNotMake, not BuyNoMoney.
        if (!Shop.NPCCanRecipe(recipe)) return UIShopButton.State.SmithNotMake;
        if (!Shop.CanMakeMoney()) return UIShopButton.State.BuyNoMoney;
        if (Shop.IsItemOverMax(result, 1)) return UIShopButton.State.SmithOver;
        return Shop.IsMaterials(recipe) ? UIShopButton.State.Smith : UIShopButton.State.SmithNotMat;
    }

    void ShowResult(SmithDetail detail)
    {
        resultView.Active = true;
        // This must be the base method: the override in this class would call ShowResult again
        // without end.
        base.UpdateDisplay(detail.Result);
        itemCount.Text = $"x{Shop.GetItemCount(detail.Result):00}";
        foreach (var layer in abillty) layer.SetText(detail.Attribute);

        var (label, tribes, sex) = detail.Race;
        pcType.Text = label;
        pcTypeAll.Active = tribes == EQConst.RACE_ALL;
        // True only for a single tribe bit. The value 4 gives Log2 = 2 and so the third sprite,
        // while 0 or 6 shows no image.
        pcTypeImage.Enabled = BitOperations.IsPow2(tribes);
        if (pcTypeImage.Enabled) pcTypeImage.Sprite = tribeSprites[BitOperations.Log2((uint)tribes)];
        // EitherSex lights both figures, as it is named here and differs from Male in the next
        // line.
        boy.Active = sex is SmithDetail.Wearers.EitherSex or GenderedItems.Male;
        girl.Active = sex != GenderedItems.Male;
    }

    void ShowWhoCould(int recipe) => cannotCraftText.SetGameText(smithRaceView.ShowCanCraftRace(recipe) switch
    {
        SmithRaceView.DifferentType.RACE => MenuText.ShopRaceDifference,
        SmithRaceView.DifferentType.GENDER => MenuText.ShopGenderDifference,
        _ => MenuText.ShopRaceAndGenderDifferences,
    });

    /// <summary>The line of one material.</summary>
    public sealed class UseItem
    {
        [Setting] public Label name = null!;
        [Setting] public Label count = null!;

        /// <summary>
        /// Null empties a text, which is how Disable clears the line.
        /// </summary>
        public void SetMaterialText(string? mat, string? count)
        {
            name.SetLiteralText(mat ?? "");
            this.count.Text = count ?? "";
        }
    }
}
