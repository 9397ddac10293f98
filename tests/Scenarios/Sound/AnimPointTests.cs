/*
 * Checks which sounds a figure's animation sets off, by calling AnimPointThunk directly instead of
 * playing an animation. WithThunk makes a fresh member in the world and hands it to the test,
 * which sets ground, spell or call and triggers the sound in the same step. The run then plays a
 * few frames and looks for the sound or voice.
 */
using Velmor.Game.Actors;

namespace Velmor.Scenarios.Sound;

public unsafe class AnimPointTests : SoundRun
{
    const int Number = 0x301;

    /// <summary>
    /// The ground is packed into the hit bits from bit 23 up, so ground 10 becomes 83886080. The
    /// same ground gives 1026 at point 10 and 1025 at point 11.
    /// </summary>
    [Theory]
    [InlineData(10, 10, 1026)]
    [InlineData(10, 11, 1025)]
    [InlineData(0, 15, 1000)]
    public void A_members_step_sounds_by_foot_and_ground(int ground, int point, int sound)
    {
        WithThunk(thunk =>
        {
            // A local of this lambda, so the pointer to it holds only until the lambda returns.
            // AnimPoint has to be called in here as well.
            var hitBits = ground << 23;
            thunk.SetGroundHitBitPtr((nint)(&hitBits));
            thunk.AnimPoint(AnimPointThunk.ToAnimPointParameter(Number, 1, point));
        });
        run.Play($"until sounds~{sound} 3");
    }

    /// <summary>
    /// The call reads spell and owner, as in "1|440|769" for 0x301. It is heard if the owner is
    /// this member and the spell is the one being cast: 440 alone, or 1020 once a combined spell
    /// 1020 has taken its place.
    /// </summary>
    [Theory]
    [InlineData(440, 0, Number, true)]
    [InlineData(441, 0, Number, false)]
    [InlineData(440, 0, Number + 1, false)]
    [InlineData(440, 1020, Number, false)]
    [InlineData(1020, 1020, Number, true)]
    public void Only_the_own_call_for_the_spell_being_cast_is_heard(int spell, int combined, int owner, bool isHeard)
    {
        var bank = Ask(audio => audio.LoadPcVoice("C100", 1));
        run.Play("wait 5");
        WithThunk(thunk =>
        {
            var call = $"1|{spell}|{owner}";
            AnimPointThunk.CacheMagicVoiceParameter(call);
            thunk.voiceFileName = bank;
            thunk.UpdateBattleVoiceStat(stat: 1, subStat: 440, attrib: 0);
            thunk.SetCombiActionState(combined == 0 ? 0 : 3, combined);
            thunk.OnMagicVoice(call);
        });
        run.Play($"wait 2\nexpect voices{(isHeard ? "~" : "!~")}{bank}");
    }

    void WithThunk(Action<AnimPointThunk> action) => run.Do(world =>
    {
        var thunk = world.AddObject("member").Add<AnimPointThunk>();
        thunk.orvelObjNo = Number;
        thunk.IsPlayer = true;
        action(thunk);
    });
}
