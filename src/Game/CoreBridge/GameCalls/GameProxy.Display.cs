/*
 * Keeps the set of interface parts that the core wants shown and passes changes on to messages,
 * menu and HUD. The core sends the whole set as bits to SetMenuDisp; Take copies chosen bits into
 * the Display object of the current Run, and the disp properties read them back from there. The
 * other methods mostly forward a single request to the object that carries it out, and drop it if
 * that object is reached through an Instance that is null.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Hud;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

// Which parts of the interface the core lets be seen.
unsafe partial class GameProxy
{
    [Flags]
    public enum MenuDispMask
    {
        /// <summary>The in-game menu.</summary>
        MENU_MASK_MES_P = 1,
        MENU_MASK_MES = 2,
        MENU_MASK_RING = 4,
        MENU_MASK_LINK_CONNECT = 8,
        MENU_MASK_PAUSE = 16,
        /// <summary>The minimap, and the HUD as a whole.</summary>
        MENU_MASK_MINIMAP = 32,
        MENU_MASK_BONUS = 64,
    }

    public enum UIMode
    {
        UI_MODE_HP_UPDATE = 1,
        UI_MODE_SHOW_SKIP_BUTTON = 2,
    }

    public static bool dispMes => IsShown(MenuDispMask.MENU_MASK_MES);

    public static bool dispMesP => IsShown(MenuDispMask.MENU_MASK_MES_P);

    public static bool dispRing => IsShown(MenuDispMask.MENU_MASK_RING);

    public static bool dispPause => IsShown(MenuDispMask.MENU_MASK_PAUSE);

    public static bool dispMinimap => IsShown(MenuDispMask.MENU_MASK_MINIMAP);

    public static bool dispBonus => IsShown(MenuDispMask.MENU_MASK_BONUS);

    /// <summary>
    /// The order matters: the ring bit must be stored before the minimap step, which reads dispRing
    /// both for the letter test and for the HUD call. With flags 32 outside a town, the minimap is
    /// on and the ring off, so the letter case holds and the HUD is called even if no bit changed.
    /// A missing engine counts as outside a town.
    /// </summary>
    public static void SetMenuDisp(int flags)
    {
        var wanted = (MenuDispMask)flags;
        if (Take(MenuDispMask.MENU_MASK_MES, wanted)) MessageFactory.Instance?.SetVisibility(dispMes);
        if (Take(MenuDispMask.MENU_MASK_MES_P, wanted)) UIController.inGameMenu?.SetVisibility(dispMesP);
        Take(MenuDispMask.MENU_MASK_RING | MenuDispMask.MENU_MASK_PAUSE, wanted);

        var hasMinimapChanged = Take(MenuDispMask.MENU_MASK_MINIMAP, wanted);
        // A HUD without the ring outside a town means that the mascot brings a letter.
        var isZibLetter = dispMinimap && !dispRing && OrvelEngine.Instance?.IsTown() != true;
        if (hasMinimapChanged || isZibLetter)
            UIController.toggleHUD?.SetVisibility(dispMinimap, dispRing, dispMinimap,
                (wanted & MenuDispMask.MENU_MASK_BONUS) != 0, isZibLetter);
        // Stored last, which is why the HUD call above takes the bonus bit from the wanted flags
        // and not from dispBonus.
        Take(MenuDispMask.MENU_MASK_BONUS, wanted);
    }

    public static void ControlUI(int mode, int status)
    {
        var isOn = status != 0;
        switch ((UIMode)mode)
        {
            case UIMode.UI_MODE_SHOW_SKIP_BUTTON:
                ToggleHUD.SetVisibilitySkipButton(isOn);
                break;
            // The guard lets only a real change through to the setter; an equal value, a missing
            // PlayersUI or an unknown mode does nothing.
            case UIMode.UI_MODE_HP_UPDATE when PlayersUI.Instance is { } party && party.IsHpUpdate != isOn:
                party.IsHpUpdate = isOn;
                break;
        }
    }

    /// <summary>
    /// The pointer is read only if there is an indicator, since the null check skips the argument
    /// too.
    /// </summary>
    public static void SetActionIndicatorPosition(nint position) => ActionIndicator.Instance?.SetPosition(*(Vector3*)position);

    public static void LoadBossName() => MenuInitializer.Instance?.LoadBossName();

    public static void DisplayBossName(int bossNameID, int isModification) =>
        MenuInitializer.Instance?.ShowBossName(bossNameID, isModification != 0);

    public static void SetTexShadowParam(nint record)
    {
        var shadow = (TexShadowParam*)record;
        TextureShadowManager.Instance?.SetParam(shadow->offset.X, shadow->offset.Y, shadow->offset.Z, shadow->radius, shadow->intensity);
    }

    public static void SetTexShadowSize(int size, float distance) => TextureShadowManager.Instance?.SetSize(size, distance);

    public static void SetMoveSimulateMode(int mode) => MoveSimulator.SetMode((MoveSimulator.MoveMode)mode);

    /// <summary>A new item is named, and may open an imitation.</summary>
    public static void AddItemNotic()
    {
        UIController.findNotices?.OnGiven();
        ApplicationController.Instance?.ChkImitationOpenFlg_Item();
    }

    static bool IsShown(MenuDispMask part) => (Run.Current.Get<Display>().Shown & part) != 0;

    /// <summary>Takes over these parts' bits; true when that changed something.</summary>
    static bool Take(MenuDispMask parts, MenuDispMask wanted)
    {
        var display = Run.Current.Get<Display>();
        // XOR marks the bits that differ, and the mask keeps those asked for. With Shown 36,
        // wanted 32 and parts 20, the result is 4; flipping it leaves Shown at 32. With parts 32
        // the result is 0 and nothing changes.
        var changed = (display.Shown ^ wanted) & parts;
        display.Shown ^= changed;
        return changed != 0;
    }

    sealed class Display
    {
        /// <summary>
        /// Starts at 0, so every part counts as hidden until the core first sends its flags.
        /// </summary>
        internal MenuDispMask Shown;
    }
}
