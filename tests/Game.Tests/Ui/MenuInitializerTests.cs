/*
 * Checks how menus are loaded from bundles and what happens when one is missing, incomplete or cut
 * short. PackMenu puts a template with one added component into a bundle, the test asks the loader
 * for the menu and runs frames, and then looks at the loader's children or at what the core was
 * told. The constructor sets the core's answer to Orvel_CloseShop before Play.
 */
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.Shop;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public sealed class MenuInitializerTests : JourneyTest
{
    const int Loading = 20;

    readonly MenuInitializer loader;

    public MenuInitializerTests()
    {
        Core.On<FakeCore.Create>("Orvel_CloseShop", _ => Core.Calls.Add("CloseShop"));
        Play("village_0");
        loader = World.AddObject("Menus").Add<MenuInitializer>();
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_shop_is_loaded_once_and_without_it_or_a_member_the_core_hears_that_it_is_closed(bool isThere, int shops)
    {
        if (isThere) PackMenu<ShopController>("ui/shop", "ShopMenu");

        // The second request comes before any frame has run, yet adds neither a second shop nor a
        // second message. The packed shop has only its controller added, so the core hears of a
        // close in both cases.
        loader.InitShopMenu(1);
        loader.InitShopMenu(1);
        Frames(Loading);

        Assert.Equal(shops, loader.Owner.Children.Count);
        Assert.Equal(["CloseShop"], Told);
    }

    [Fact]
    public void The_core_hears_that_a_shop_is_closed_whose_load_is_cut_short()
    {
        loader.InitShopMenu(1);
        // No frame has run since the request, so it is the stop itself that must tell the core.
        loader.StopAllYieldos();
        Assert.Equal(["CloseShop"], Told);
    }

    [Fact]
    public void All_who_ask_for_letters_that_cannot_be_loaded_hear_so()
    {
        var answers = new List<LetterController?>();

        loader.LoadLetterWindow(() => answers.Add(UIController.letterMenu));
        loader.LoadLetterWindow(() => answers.Add(UIController.letterMenu));
        Frames(Loading);

        Assert.Equal([null, null], answers);
    }

    [Fact]
    public void A_storage_without_its_dialog_is_taken_away_again()
    {
        PackMenu<CanvasGroup>("ui/storage", "ItemStorage");

        loader.InitStorageMenu();
        Frames(Loading);

        Assert.Empty(loader.Owner.Children);
        Assert.Contains(Complaints, complaint => complaint.Contains("MonyMoveDlg"));
    }

    void PackMenu<T>(string bundle, string name) where T : Component, new() =>
        Pack(bundle, (name, new Template(World.AddTemplate(name).Add<T>().Owner)));
}
