using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Title;

/// <summary>A step of one of the members' screens. It stands on the same object as that screen.</summary>
public abstract class MemberScreenState<TScreen> : UIState where TScreen : FocusObject
{
    protected TScreen ctr => field ??= Get<TScreen>()!;

    /// <summary>Null while something lies above the screen.</summary>
    protected PadController? Pad => ctr.CanControl() ? PadController.Instance : null;

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    /// <summary>The sound of a member who sets out; the closing of the menu that follows sounds like an opening.</summary>
    protected static void PlaySetOut()
    {
        Play(SE.CHARA_DECISION);
        SoundObjectPoolManager.RegisterSwapNextSe((int)SE.CANCEL, (int)SE.MENU_OPEN);
    }

    protected static void ShowGuide(PadHelpText guide) => PadHelpControllerFast.Instance?.SetText(guide, isAnim: false, isMobile: true);

    protected static void HideGuide() => PadHelpControllerFast.Instance?.Hide(isAnim: false);

    /// <summary>Shows a message with one button.</summary>
    protected void Tell(GoAdventureText message, Action closed) => WorldMapDialogs.Tell(message, WhileShown(closed));

    /// <summary>For the answer of a dialog, which may come when the screen has gone.</summary>
    protected Action WhileShown(Action answer) => () =>
    {
        if (IsRunning) answer();
    };
}
