/*
 * Feeds the game broken scripts, broken tables, extreme numbers and null pointers through a fake
 * client, and checks that it reports the fault and goes on. Sources put into the client before a
 * script change are what that change reads; errors gather in the client's list and are compared
 * after some frames. Further tests cover a switch of language in mid-game and the memory that a
 * crowded zone allocates per step. Calls into the core go through Within, which hands the core to
 * the callback.
 */
using System.Text;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public unsafe class SoundnessTests
{
    [Theory]
    [InlineData("zone a\n    map 1 1\n    sing 3", "broken.cft:3: \"sing\" says nothing about a zone")]
    [InlineData("zone a\n    person bob\n        is 77", "broken.cft:2: the tables have no person 77")]
    [InlineData("start\n    say 77", "broken.cft:2: there is no message 77")]
    [InlineData("start\n    go home", "broken.cft:2: there is no zone home")]
    [InlineData("start\n    walk bob to 1 2 3", "broken.cft:2: nothing here is called bob")]
    [InlineData("# Nothing yet", "broken.cft:1: there is nothing in it")]
    [InlineData("start\n    wait soon", "broken.cft:2: frames must be a whole number, not \"soon\"")]
    [InlineData("start\n    wait 5 6", "broken.cft:2: \"6\" is too much here")]
    [InlineData("start\n      wait 5\n    wait 6", "broken.cft:3: this line is indented differently from the lines it stands with")]
    public void A_broken_script_is_named_and_leads_to_the_title(string source, string error)
    {
        using var client = new FakeClient();
        client.Sources["broken.cft"] = source;
        client.ChangeScript("broken", anew: true);
        client.Advance(5);

        Assert.Equal([error], client.Errors);
        Assert.True(client.TitleIsOpen);
    }

    [Theory]
    [InlineData("start 20 0 20 facing -2e18")]
    [InlineData("start 20 0 20\n    view -3e38")]
    public void A_huge_angle_does_not_stop_the_game(string lines)
    {
        using var client = FakeClient.Begin($"zone field\n    map 1 1\n    {lines}");

        // NaN fails this check too, since it compares as less than any number.
        Assert.InRange(client.Hero->m_rot.Y, -MathF.PI, MathF.PI);
    }

    [Fact]
    public void A_script_that_fails_on_its_way_is_given_up_once()
    {
        using var client = new FakeClient();
        var source = new StringBuilder("zone field\n    map 1 1\n    start 20 0 20\nstart\n");
        for (var depth = 1; depth <= 20; depth++) source.Append(' ', depth * 4).Append("if no flag 1\n");
        client.Sources["deep.cft"] = source.Append(' ', 84).Append("set 2\n").ToString();
        client.ChangeScript("deep", anew: true);
        client.Advance(30);

        // Comparing the whole list also shows that 30 frames do not repeat the error.
        Assert.Equal(["deep.cft:20: the statements are nested too deeply"], client.Errors);
    }

    public static TheoryData<string, string, string> BrokenTables => new()
    {
        { "newbattle.cfd", "monster 1\n    model dragon 3", "newbattle.cfd:2: the kind of model is one of" },
        {
            "newbattle.cfd", "monster 1\n    model monster 1 motions monster\n    attacks\n        swing reach 9",
            "newbattle.cfd:4: an attack is one of swipe, charge, "
        },
        { "param.cfd", "", "param.cfd:1: every stage needs the thing 900" },
        { "param.cfd", "motions many" + string.Concat(Enumerable.Repeat("\n    1 idle", 65)), "param.cfd:66: a set has at most 64" },
    };

    [Theory]
    [MemberData(nameof(BrokenTables))]
    public void A_broken_table_is_named_and_leads_to_the_title(string table, string source, string error)
    {
        using var client = new FakeClient();
        client.Sources[table] = source;
        client.ChangeScript("village_0", anew: true);
        client.Advance(5);

        // Only the first error is compared, and only its start, because the messages go on after
        // the quoted part.
        Assert.StartsWith(error, client.Errors[0]);
        Assert.True(client.TitleIsOpen);
    }

    [Fact]
    public void Wild_values_do_no_harm()
    {
        using var client = new FakeClient();
        client.ChangeScript("village_0", anew: true);
        client.Advance(20);

        client.Within(core =>
        {
            var text = stackalloc byte[1024];
            foreach (var wild in new[] { int.MinValue, -1, 9999, int.MaxValue })
            {
                Assert.Equal(0, core.Orvel_GetName(wild, 1, text, 1));
                Assert.Equal(0, core.Orvel_GetName(1, wild, text, wild));
                // A pointer cannot be boxed for Assert.Null, so it is compared here.
                Assert.True(core.Orvel_GetCaravanWorkPtr(wild) == null);
                core.Orvel_AddItem(wild, wild, wild);
                core.Orvel_AddItem(wild, 1, 0);
                core.Orvel_DeleteItem(624, wild, 0);
                core.Orvel_ChgEquipPos(wild, wild, 0);
                core.Orvel_SetCommand(wild, wild, 0);
                core.Orvel_UniteCommand(wild, wild, wild, 0);
                core.Orvel_OpenLetter(0, wild);
                core.Orvel_AnimPointMessage(wild, wild, wild);
                core.Orvel_NotifyWorldmapInstance(wild, 1);
                core.Orvel_ReceiveSyncMessage(wild, wild, wild, wild);
                core.Orvel_SynchronizeRemoteMessages(wild, null);
                core.Orvel_GetBossArtifact(wild, wild);
            }
            Assert.Equal(0, core.Orvel_GetName(1, 1, null, 1));
            core.Orvel_SetPlayerStatus(null, 0);
            core.Orvel_ReadGlobalTBL(null);
            core.Orvel_SyncParmanentParams(null, 0);
            core.Orvel_Update(null, 0, 0);
            core.Orvel_ThrowExceptionForTest(1);
        });

        // The whole round may leave one error only, however many wild calls came before, and the
        // client must still step afterwards.
        Assert.Single(client.Errors);
        client.Advance(5);
    }

    [Fact]
    public void A_switch_of_language_keeps_caravan_and_game()
    {
        using var client = new FakeClient();
        client.ChangeScript("village_0", anew: true);
        client.Advance(20);
        client.Within(core => core.Orvel_AddItem(624, 7, 0));

        client.Switch("jp");
        // Without anew the running game is carried on; a fresh start here would not test that the
        // seven items survive the switch.
        client.ChangeScript("village_0");
        client.Advance(20);

        Assert.Equal(7, client.Member(0)->m_item_array[624]);
        client.Within(core =>
        {
            var text = stackalloc byte[1024];
            var length = core.Orvel_GetName(624, 1, text, 1);
            // .NET has code page 932 only through this provider. The name comes back as bytes with
            // a length, so just that many are decoded.
            var shiftJis = CodePagesEncodingProvider.Instance.GetEncoding(932)!;
            Assert.Equal("りんご", shiftJis.GetString(text, length));
        });
    }

    [Fact]
    public void A_full_zone_steps_without_allocating()
    {
        using var client = new FakeClient();
        client.FillField(monsters: 40);
        client.ChangeScript("field", anew: true);
        // These frames come before the measuring, so that what loading and the first steps
        // allocate is not counted.
        client.Advance(200);

        long allocated = 0;
        client.Within(_ =>
        {
            var hero = client.Member(0);
            // The counter covers the current thread only, so it is read on both sides of the loop
            // inside the callback that does the stepping.
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var frame = 0; frame < 300; frame++)
            {
                // Health is set back before each step, so damage cannot add up over the 300 frames
                // and change what is being measured.
                hero->m_base.m_hpNow = 8;
                client.StepCore(new PadStatusParam { m_stickXF = frame / 40 % 2 == 0 ? 1 : -1 });
            }
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        });

        Assert.Equal(0, allocated);
    }
}
