/*
 * Shows what one button does now, by fading the notice and cross-fading its text.
 * ShowActionbutton, HideActionbutton, the toggle and ActivateActionButton only set the flags
 * displayed and active; OnFrame turns those flags into alpha. OnFrame also asks the player for
 * this button's command first, so the text follows the command while the notice is invisible.
 * NoticeBinding uses the same table, CommandTypeToTextID, to decide between showing and hiding.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.Actors.CommandType;

namespace Velmor.Game.Hud;

/// <summary>Tells what one of the buttons A and B does at this moment. Its text is kept up also while it is hidden.</summary>
public sealed class ToggleButtonNotice : UiComponent
{
    const float FadeSeconds = 0.2f;

    static readonly Vector2 UsualPlace = new(0, -125);
    static readonly Vector2 StandByPlace = new(0, -50);

    [Setting] internal CommandButton commandButton;
    [Setting] internal CanvasGroup group = null!;
    [Setting] internal Image buttonIcon = null!;
    [Setting] internal Label buttonNoticeText = null!;

    /// <summary>The former text, while it fades.</summary>
    [Setting] internal Label buttonNoticeTextOld = null!;

    HUDText hudTextId = HUDText.NONE;
    bool displayed;

    /// <summary>It may be shown.</summary>
    bool active = true;

    /// <summary>How far the new text has replaced the former one, from 0 to 1.</summary>
    float textFade = 1;

    public enum CommandButton
    {
        CommandA,
        CommandB,
    }

    /// <summary>The member has got ready, and waits for the others.</summary>
    bool IsDone => commandButton == CommandButton.CommandA && PlayersUI.IsStandByOk();

    public static HUDText CommandTypeToTextID(CommandType command) => command switch
    {
        COMMAND_MOCHIAGERU => HUDText.Command_Carry,
        COMMAND_OKU => HUDText.Command_Drop,
        COMMAND_AKERU => HUDText.Command_Open,
        COMMAND_MIZUTSUBO => HUDText.Command_Throw_Water,
        COMMAND_ABURATSUBO => HUDText.Command_Throw_Oil,
        COMMAND_YOMU => HUDText.Command_Read,
        COMMAND_HANASU => HUDText.Command_Talk,
        COMMAND_TEREPO => HUDText.Command_Teleport,
        COMMAND_HORU => HUDText.Command_Pick_Up,
        COMMAND_SHIRABERU => HUDText.Command_Examine,
        COMMAND_JUNBI => HUDText.Command_Prepare,
        COMMAND_OWARU => HUDText.Command_End,
        COMMAND_MOCHIAGERARENAI => HUDText.Command_Cant_Pick_Up,
        COMMAND_TEWOFURU => HUDText.Command_Tewofuru,
        _ => HUDText.NONE,
    };

    public static string CommandTypeToString(CommandType command) =>
        CommandTypeToTextID(command) is var id and not HUDText.NONE ? GameTextManager.GetText(id) : "N/A";

    /// <summary>
    /// While active is false this call changes nothing, so a caller that asks again on each frame
    /// can't bring back a notice that is switched off.
    /// </summary>
    public void ShowActionbutton() => displayed |= active;

    public void HideActionbutton() => displayed = false;

    public void OnToggleActionButton() => displayed = !displayed;

    public void OnEnableActionbutton() => ActivateActionButton(true);

    public void OnDisableActionButton() => ActivateActionButton(false);

    public void ActivateActionButton(bool isActive)
    {
        active = isActive;
        // Switching off clears displayed too, so switching on again shows nothing until displayed
        // is set anew.
        displayed &= isActive;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var pictures = UICommonResourceLoader.Instance;
        var picture = commandButton == CommandButton.CommandA
            ? pictures.GetDecisionControllerSprite()
            : pictures.GetCancelControllerSprite();
        // Without a picture from the loader the icon keeps the sprite that it already has.
        buttonIcon.Sprite = picture ?? buttonIcon.Sprite;
        group.Alpha = 0;
    }

    protected override void OnFrame()
    {
        CheckCommand();
        var step = Clock.Step / FadeSeconds;
        // A full fade takes 0.2 seconds: with a frame of 0.05 seconds the step is 0.25, so four
        // frames lead from 0 to 1. A change of the flags halfway turns the fade round from the
        // alpha reached, without a jump.
        group.Alpha = Math.Clamp(group.Alpha + (displayed && active && !IsDone ? step : -step), 0, 1);
        textFade = MathF.Min(textFade + step, 1);
        buttonNoticeText.Color = buttonNoticeText.Color.WithAlpha(textFade);
        buttonNoticeTextOld.Color = buttonNoticeTextOld.Color.WithAlpha(1 - textFade);
    }

    void CheckCommand()
    {
        // The cast makes the order of CommandButton matter: 0 and 1 are the indices by which the
        // player is asked. With no player or no command the last text stays, so that it can still
        // be read while the notice fades out.
        if (Player.GetMyPlayer()?.CheckCommand((int)commandButton) is not { } command || command.IsNone()) return;
        if (commandButton == CommandButton.CommandA) Rect.AnchoredPosition = command == COMMAND_JUNBI ? StandByPlace : UsualPlace;
        OnTextChange(CommandTypeToTextID(command));
    }

    void OnTextChange(HUDText id)
    {
        // The same command comes in frame after frame; without the test against hudTextId each of
        // them would start the cross-fade again.
        if (id == HUDText.NONE || id == hudTextId) return;
        // Only a displayed notice cross-fades. Otherwise the new text replaces the former one at
        // once, and textFade keeps its value.
        if (displayed)
        {
            buttonNoticeTextOld.Text = buttonNoticeText.Text;
            textFade = 0;
        }
        buttonNoticeText.SetGameText(id);
        hudTextId = id;
    }
}
