/*
 * Checks what the HUD decides from the running script: the pad guide to show, whether letters
 * replace the missing ring, and how a level dialog ends that can't be loaded. Enter plays a named
 * script and adds a bare HUD to the world, after which the tests ask the HUD or its static chooser
 * directly.
 */
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Text;

namespace Velmor.Game.Tests.Hud;

public sealed class SwitcherTests : JourneyTest
{
    /// <summary>
    /// The same script can give different guides: last_5 has one without Zib when alone but the
    /// general one in a room. Carrying something wins over the tutorial's own guide and over the
    /// one for a room.
    /// </summary>
    [Theory]
    [InlineData("river_0", false, true, false, PadHelpText.Battle_Single_MB)]
    [InlineData("village_0", false, false, false, PadHelpText.Battle_Field_MB)]
    [InlineData("tutorial_0", false, true, false, PadHelpText.Battle_Tutorial_MB)]
    [InlineData("last_5", false, false, false, PadHelpText.Battle_SingleNoZib_MB)]
    [InlineData("gob_0", false, true, false, PadHelpText.Battle_SingleNoZib_MB)]
    [InlineData("stream_1", false, false, false, PadHelpText.Battle_Stream_MB)]
    [InlineData("last_5", true, true, false, PadHelpText.Battle_Multi_MB)]
    [InlineData("river_0", false, true, true, PadHelpText.Standby_Single)]
    [InlineData("river_0", true, true, true, PadHelpText.CommandList_PrepareCommandClassic)]
    [InlineData("tutorial_0", false, true, false, PadHelpText.Battle_Carrying_MB, true)]
    [InlineData("river_0", true, true, false, PadHelpText.Battle_CarryingMulti_MB, true)]
    public void The_guide_depends_on_script_company_command_and_burden(
        string script, bool inRoom, bool fights, bool getsReady, PadHelpText guide, bool carries = false)
    {
        Enter(script);
        if (inRoom) FakeRoom.Join(Controller, seat: 1);

        var command = getsReady ? CommandType.COMMAND_JUNBI : CommandType.COMMAND_TATAKAU;
        // The second value is true for the fighting command and false while getting ready.
        Assert.Equal((guide, !getsReady), ToggleHUD.ChooseGuide(command, fights, carries, isChatOpen: false));
    }

    [Theory]
    [InlineData("river_0", true)]
    [InlineData("port_1", false)]
    public void A_hud_without_the_ring_means_letters_but_not_in_a_port(string script, bool isLetter)
    {
        var hud = Enter(script);

        // Sets the minimap's bit alone, so the ring is off while the HUD still counts as on.
        GameProxy.SetMenuDisp((int)GameProxy.MenuDispMask.MENU_MASK_MINIMAP);

        Assert.Equal((true, isLetter), (hud.IsHUDOn(), hud.IsZibLetter));
    }

    [Fact]
    public void A_level_dialog_that_cannot_be_loaded_counts_as_cancelled()
    {
        var hud = Enter("port_0");

        hud.DisplayLevelEntryDialog(1, 0, 0);
        // The dialog counts as in use from the call on, before loading has had a chance to fail.
        Assert.True(hud.IsWorldMapDialogInUse());
        Frames(20);

        Assert.Equal((false, -1), (hud.IsWorldMapDialogInUse(), hud.GetWorldMapDialogSelection()));
    }

    ToggleHUD Enter(string script)
    {
        // The script's text has to exist before Play starts it.
        WriteFile($"us/{script}.cft", "words");
        Play(script);
        return World.AddObject("HUD").Add<ToggleHUD>();
    }
}
