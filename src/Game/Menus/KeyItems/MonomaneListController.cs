/*
 * Hands the looks to the first form whose object is active, as finished rows and a callback that
 * describes the look at an index. The data is read anew at each enabling. A look that isn't freed
 * gets the unknown row, no portrait and the unknown text.
 */
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>The view of all looks in the order of their entries. It only shows them; they are taken on elsewhere.</summary>
public sealed class MonomaneListController : Component
{
    [Setting] KeyItemList[] forms = [];
    [Setting] SpriteAtlas monomaneSpriteAtlas = null!;
    [Setting] Label monomaneInfoText = null!;
    [Setting] Image portrait = null!;

    public void Init()
    {
        var looks = new MonomaneCharaData().iconData;
        // The rows keep the order of the array, so the index that comes back fits it. Without an
        // active form nothing is shown.
        Array.Find(forms, form => form.Owner.Active)?.Show(looks.Select(Row), index => Describe(looks[index]));
    }

    protected override void OnEnabled() => Init();

    /// <summary>
    /// A name may hold line breaks, which are taken out for the row.
    /// </summary>
    KeyItemRow Row(MonomaneCharaData.IconData look) => look.IsFreed ? new(look.Name.Replace("\n", ""), Face(look)) : KeyItemRow.Unknown;

    Sprite? Face(MonomaneCharaData.IconData look) => monomaneSpriteAtlas.Find($"face_monomane_{MenuData.GetFaceNoFromModelNo(look.Model)}");

    void Describe(MonomaneCharaData.IconData look)
    {
        portrait.Owner.Active = look.IsFreed;
        portrait.Sprite = Face(look);
        var crystal = MenuData.GetItemNoFromModelNo(look.Model);
        if (look.IsFreed) monomaneInfoText.Text = OrvelEngine.Instance?.GetHelpText(OrvelEngine.HelpType.Monomane, crystal) ?? "";
        else monomaneInfoText.SetGameText(MenuText.Unknown);
    }
}
