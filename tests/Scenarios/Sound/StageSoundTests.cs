using Velmor.Boundary.Vusk;
using Velmor.Game.Sound;
using Velmor.Scenarios.Rooms;
using static Velmor.Game.Sound.AudioManager;

namespace Velmor.Scenarios.Sound;

/// <summary>What is heard while the core plays its scripts.</summary>
public class StageSoundTests : SoundRun
{
    float FootstepVolume => run.Find<SoundDataController>().GetCategoryVolume(SoundCategory.se_footstep);

    float Reverb => Ask(_ => new VuskEffectController(1, 0).GetEffectParam(VUSK_EFFECT_PARAMETER_TYPES.REVERB_PARAM_WET_VOLUME));

    [Fact]
    public void The_world_s_music_is_back_after_a_scene_without_any()
    {
        run.Play("start world veteran\nuntil music~105 100\nstart memory\nexpect music!~105");
        run.Play("until script=world 900\nuntil music~105 300");
    }

    [Fact]
    public void The_dry_stream_s_music_outlasts_a_look_at_the_chart()
    {
        run.Play("start stream_2\nuntil covers!~fill 120\nwalk 42 110 200\npress A\nuntil focus=WorldMap2D 120\npress B");
        run.Play("until screens!~WorldMap2D 60\nwait 60\nexpect music~125");
    }

    [Fact]
    public void Footsteps_die_away_with_a_fade_and_come_back_with_the_picture()
    {
        run.Play("start world veteran\nuntil screens~Balloon 120\nwait 45\npress B\nwait 8");
        Assert.InRange(FootstepVolume, 0.7f, 0.95f);
        run.Play("until screens~WorldMenu 30\nwait 50\npress B\nuntil world.step=WAIT 120\nwait 60");
        Assert.Equal(1, FootstepVolume);
    }

    [Fact]
    public void Each_place_has_its_own_room_and_voices()
    {
        run.Play("start gob_1");
        Assert.Equal(0.3f, Reverb);
        run.Play("until voices~npc_017 300\nexpect covers~bars");
        Assert.Equal(1, run.Find<SoundDataController>().GetCategoryVolume(SoundCategory.npc_voice_town));
        run.Play("start gob_m_0");
        Assert.Equal(0.3f, Reverb);
        run.Play("start village_0\nuntil covers!~fill 120\nhold Up 12\nexpect sounds~1014");
        run.Play("walk 0 22 200\npress A\nuntil voices~npc_001 60");
        Assert.Equal(0, Reverb);
        run.Play("start thief_1\nuntil voices~260600 300");
    }

    [Fact]
    public void A_script_that_follows_at_the_same_place_has_its_voices_too()
    {
        run.Play("start thief_1\nuntil voices~260600 300");
        run.Play("start thief_1\nexpect voices!~260600\nuntil voices~260600 300");
    }

    [Fact]
    public void The_narrator_is_silent_at_what_he_does_not_tell()
    {
        run.Play("start kq44_3\nuntil voices~narration 900");
        run.Play("until message~Tamrin 900\nwait 15\nexpect voices!~narration");
    }

    [Fact]
    public void The_music_rises_when_a_boss_is_half_beaten_also_during_its_opening()
    {
        run.Play("start river_1 veteran\nuntil music~113 300");
        run.InCore(core => Sights.Living(core).ForEach(boss => boss.Health /= 2));
        Assert.Equal(0, Section());
        for (var second = 0; second < 60 && Section() < 2; second++) run.Play("confirm awaits=null 300\nwait 30");
        Assert.Equal(2, Section());

        int Section() => Ask(audio => audio.Owner.Components.OfType<VuskMusic>().Single(music => music.IsPlaying).SectionIndex);
    }

    [Fact]
    public void A_member_calls_out_as_it_casts()
    {
        run.Play("start river_0 veteran\nuntil covers!~fill 120\nwait 20\npress R\nwait 10\npress R\nwait 10\nexpect voices!~bv_c1_1");
        run.Play("hold A 10\nexpect voices~bv_c1_1");
    }
}
