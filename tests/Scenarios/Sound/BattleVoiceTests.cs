/*
 * Checks when battle voices start, where they are heard from and what the voice switch silences.
 * Each test loads a voice bank, plays from it through AudioManager or a member's
 * BattleVoiceEvents, and then advances the run by single frames to see which banks sound. The bank
 * names follow from character and voice number: C100 with 1 is bv_c1_1, and C200 with 3 is
 * bv_c2_3.
 */
using System.Numerics;
using Velmor.Game.Sound;

namespace Velmor.Scenarios.Sound;

public class BattleVoiceTests : SoundRun
{
    const int Cry = 4;

    /// <summary>
    /// Both voices are queued in the same frame and none sounds yet. The first is heard after one
    /// frame, and the second needs one frame more.
    /// </summary>
    [Fact]
    public void Queued_voices_start_one_a_frame()
    {
        Do(audio =>
        {
            audio.QueuePlayBattleVoice(1, audio.LoadPcVoice("c100", 1), Cry, default, 1, false);
            audio.QueuePlayBattleVoice(1, audio.LoadPcVoice("C200", 3), Cry, default, 2, false);
        });
        run.Play("expect voices!~bv_c1_1\nwait 1\nexpect voices~bv_c1_1\nexpect voices!~bv_c2_3\nwait 1\nexpect voices~bv_c2_3");
    }

    [Fact]
    public void Another_member_s_voice_comes_from_where_it_stands()
    {
        run.Do(world => world.AddObject("Ears").Add<VuskListener>());
        Do(audio => audio.PlayBattleVoice(audio.LoadPcVoice("C100", 1), Cry, is3dPositioning: true, new Vector3(150, 0, 0)));
        run.Play("wait 3");
        // The voice stands at x = 150, so the right channel, Y, must be at least half as loud
        // again as the left.
        Assert.True(Listen() is var level && level.Y > 1.5f * level.X);
    }

    /// <summary>
    /// The bank is loaded and attached while voices are off, and both calls must still succeed.
    /// Otherwise the member would stay mute after the switch, since nothing attaches it a second
    /// time.
    /// </summary>
    [Fact]
    public void Who_has_come_without_a_voice_gets_it_when_voices_are_switched_on()
    {
        run.Do(world =>
        {
            var audio = AudioManager.Instance!;
            var member = world.AddObject("C100").Add<BattleVoiceEvents>();
            audio.SetBattleVoice(false);
            Assert.True(member.LoadBattleVoiceConfig("C100") && member.AttachBattleVoice("C100", 1));
            audio.SetBattleVoice(true);
            member.PlayVoice(Cry);
        });
        run.Play("wait 1\nexpect voices~bv_c1_1");
    }

    /// <summary>
    /// The switch holds back PlayBattleVoice but not PlaySampleBattleVoice, which a player can thus
    /// still hear with voices off.
    /// </summary>
    [Fact]
    public void With_battle_voices_off_only_the_sample_is_heard()
    {
        Do(audio =>
        {
            audio.SetBattleVoice(false);
            audio.PlayBattleVoice(audio.LoadPcVoice("C100", 1), Cry);
            audio.PlaySampleBattleVoice(audio.LoadSampleBattleVoice("C200", 1));
        });
        run.Play("wait 1\nexpect voices!~bv_c1_1\nexpect voices~bv_c2_1");
    }
}
