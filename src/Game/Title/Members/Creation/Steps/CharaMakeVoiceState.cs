/*
 * Lets the player pick a voice and hear it as the stored look would speak. Clicks and pad moves
 * both go through Choose, which marks the voice and plays it at once, while Accept alone stores
 * the pick.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The page of the voice. Each voice speaks when it is marked, and again at X.</summary>
public sealed class CharaMakeVoiceState : CharaMakeChoicePage
{
    [Setting] Button[] voiceButtons = [];

    MemberVoice samples = new();
    int voiceNo;

    protected override PadHelpText Guide => PadHelpText.CreateChara_SelectVoice;

    protected override Component Marked => voiceButtons[voiceNo];

    protected override CharaMakeStateRunner.Step Following => CharaMakeStateRunner.Step.JOB;

    protected override CharaMakeStateRunner.Step Preceding => CharaMakeStateRunner.Step.RACE;

    public override void OnStateExit()
    {
        base.OnStateExit();
        AudioManager.Instance?.ReleaseBattleVoice();
    }

    protected override void OnCreated()
    {
        foreach (var (index, button) in voiceButtons.Index()) Listen(button, () => Choose(index));
    }

    protected override void ReadChoice()
    {
        // Fresh counters make each voice begin again with sample 1, then 2, 8, 9 and 1 again.
        samples = new MemberVoice();
        voiceNo = ctr.Data.VoiceNo;
        Mark(voiceButtons, voiceNo);
    }

    protected override void Accept()
    {
        // Raised by the race page when tribe or gender changed during confirmation; accepting a
        // voice settles it.
        ctr.IsConfirmChangeRace = false;
        ctr.Data.VoiceNo = voiceNo;
    }

    protected override void OnControl(PadController pad)
    {
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_X)) Speak();
        base.OnControl(pad);
    }

    protected override void Move(PadController pad)
    {
        if (pad.Horizontal != 0) Choose(MemberPad.Around(voiceNo, pad.Horizontal, voiceButtons.Length));
    }

    void Choose(int voice)
    {
        voiceNo = voice;
        Mark(voiceButtons, voice);
        PutCursor(Step.SELECT);
        Speak();
    }

    /// <summary>
    /// The model comes from the stored choices, not from a preview, so gender, tribe and look must
    /// be set before anything speaks here.
    /// </summary>
    void Speak() => samples.Audition(ctr.Data.ModelNo, voiceNo);
}
