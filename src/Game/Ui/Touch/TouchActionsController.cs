using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Menus;

namespace Velmor.Game.Ui;

/// <summary>
/// The part of the screen where touching means acting: it holds the action button, or taps the hand button while something
/// is carried. An attack shows the weapon under the finger.
/// </summary>
public sealed class TouchActionsController : Component, IPointerDown, IPointerUp
{
    /// <summary>A longer press than this does not count as a tap.</summary>
    const float longPressTime = 0.5f;

    const int AttackSlot = 0;
    const int GuardSlot = 1;

    /// <summary>The mark of an attack; it holds the picture of the weapon.</summary>
    [Setting] public UiRect? attackObj;

    [Setting] public Image? weaponImg;

    /// <summary>By <see cref="MenuData.IconType"/>.</summary>
    [Setting] public Sprite[] iconImages = [];

    readonly short[] commandList = new short[8];
    readonly short[] equipPosList = new short[4];
    Press press;
    float nowPressTime;
    Vector2 attakImgPos;
    (Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Position, Vector2 Size)? usualPlace;

    enum Press
    {
        None,

        /// <summary>Holds the action button down.</summary>
        Acting,

        /// <summary>Taps the hand button if it ends soon enough.</summary>
        Carrying,
    }

    /// <summary>The local member, unless it is not ready or the pause menu stands in place of the HUD.</summary>
    static Player? ActingPlayer => Player.GetMyPlayer() is { } player && player.IsReady() && !IsMenuInFront ? player : null;

    static bool IsMenuInFront => UIController.toggleHUD is { displayed: false } && UIController.inGameMenu?.IsMenuOpen() == true;

    static bool TapsHandButton => ActingPlayer is { } player && IsCarrying(player) && OrvelEngine.Instance is { UserControl: true };

    public void OnPointerDown(PointerEvent e)
    {
        if (press != Press.None) return;
        press = TapsHandButton ? Press.Carrying : Press.Acting;
        nowPressTime = 0;
        attakImgPos = e.Position;
        if (press == Press.Acting) World.Get<VirtualControls>().Press(InputAlias.Button.Action);
    }

    public void OnPointerUp(PointerEvent e) => Release();

    /// <summary>A tap on the touch stick, as on the person beside the member, talks, reads or examines; it never strikes.</summary>
    public void OnTouchPadClick()
    {
        if (press != Press.None || OrvelEngine.Instance is not { UserControl: true }) return;
        if (ActingPlayer?.CheckCommand(0).IsTalk() == true) PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_A);
    }

    /// <summary>A double tap on the touch stick, while the action is held here, uses the hands unless they are busy.</summary>
    public void OnTouchPadDoubleClick()
    {
        if (press == Press.None || ActingPlayer is not { } player || IsCarrying(player) || player.GetIdxComList() == GuardSlot) return;
        PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_B);
    }

    /// <summary>Lets the area fill its parent, so that a touch anywhere turns the page of a message.</summary>
    public void EnterFullScreenMode()
    {
        if (usualPlace is not null || Get<UiRect>() is not { } rect) return;
        usualPlace = (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition, rect.SizeDelta);
        rect.Fill();
    }

    public void LeaveFullScreenMode()
    {
        if (usualPlace is not { } usual || Get<UiRect>() is not { } rect) return;
        rect.AnchorMin = usual.AnchorMin;
        rect.AnchorMax = usual.AnchorMax;
        rect.AnchoredPosition = usual.Position;
        rect.SizeDelta = usual.Size;
        usualPlace = null;
    }

    /// <summary>What the press has put down is always lifted, even if the member has begun to carry something meanwhile.</summary>
    public void EndPress()
    {
        if (press == Press.Acting) World.Get<VirtualControls>().Release(InputAlias.Button.Action);
        press = Press.None;
    }

    protected override void OnEnabled() => HideWeapon();

    protected override void OnFrame()
    {
        if (press != Press.None) nowPressTime += World.Clock.Delta;
        if (press != Press.None && AttackingWeapon() is >= 0 and var weapon) ShowWeapon(weapon);
        else HideWeapon();
    }

    protected override void OnSuspended(bool suspended)
    {
        if (!suspended) Release();
    }

    // The release will not arrive here any more.
    protected override void OnDisabled() => EndPress();

    /// <summary>The member holds something that the hand button puts down or throws.</summary>
    static bool IsCarrying(Player player) =>
        player.CheckCommand(1) is CommandType.COMMAND_OKU or CommandType.COMMAND_MIZUTSUBO or CommandType.COMMAND_ABURATSUBO;

    /// <summary>The equipped weapon if a press would strike with it; else negative.</summary>
    int AttackingWeapon()
    {
        if (ActingPlayer is not { } player || TapsHandButton) return -1;
        player.GetCommandList(commandList);
        player.GetEquipmentArray(equipPosList);
        var slot = player.GetIdxComList();
        var attacks = slot == AttackSlot || (slot > GuardSlot && slot < commandList.Length && MenuData.IsWeapon(commandList[slot]));
        return attacks ? equipPosList[0] : -1;
    }

    void ShowWeapon(int item)
    {
        if (!attackObj.Exists() || !weaponImg.Exists() || (int)MenuData.KindIcon(item) >= iconImages.Length) return;
        if (!attackObj.Owner.Active)
        {
            // Its parent fills the screen, and it hangs in the middle.
            var scale = Owner.GetInParents<Canvas>()?.ScaleFactor ?? 1;
            attackObj.AnchoredPosition = (attakImgPos - World.Get<UserInterface>().ScreenSize / 2) / scale;
            attackObj.Owner.Active = true;
        }
        weaponImg.Sprite = iconImages[(int)MenuData.KindIcon(item)];
        weaponImg.SetNativeSize();
    }

    void HideWeapon()
    {
        if (attackObj.Exists()) attackObj.Owner.Active = false;
    }

    void Release()
    {
        if (press == Press.Carrying && nowPressTime <= longPressTime && TapsHandButton)
            PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_B);
        EndPress();
    }
}
