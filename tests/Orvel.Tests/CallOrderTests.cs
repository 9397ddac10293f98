/*
 * Checks the order in which the game and its client call each other, from launch through stages,
 * the world map and the title. A FakeClient made with records: true notes each call by name in its
 * Recorder, and AssertOrder looks for the expected names as a subsequence of that list. Names in
 * between are allowed, so a test lists only the calls whose order matters. Other tests read what
 * the client collected, such as its pauses or steps.
 */
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

public class CallOrderTests
{
    /// <summary>
    /// The last line belongs to the start block and has no line break after it, so a test can
    /// append further commands with "\n    ".
    /// </summary>
    const string Meadow = """
        battle
        zone meadow
            map 1 1
            start 20 0 20
            person mayor
                is 1
                at 20 0 80
        start
            wait 5
        """;

    [Fact]
    public void Launch_registers_the_records_once_the_client_is_known()
    {
        using var client = new FakeClient(1, records: true);

        // A name that is listed three times needs three recorded calls, since one call matches
        // only one entry.
        AssertOrder(client, "Orvel_Create", "Orvel_SetFunctionVP", "Orvel_Initialize", "> RegisterWork", "> RegisterWork",
            "> RegisterWork", "EffectLODSetting");
    }

    [Fact]
    public void The_first_script_opens_a_stage()
    {
        using var client = FakeClient.Begin(Meadow, records: true);

        AssertOrder(client, "Orvel_ScriptChanging", "Orvel_Destroy", "Orvel_SetLanguage", "Orvel_LoadCfd", "Orvel_Load",
            "Orvel_InitNewGame", "Orvel_ScriptChanged", "Orvel_Update", "> InitializedStep", "> NotifyInitialized", "> ChangeMap",
            "Orvel_MapChanging",
            "Orvel_RequestPreload", "> PreloadModel", "Orvel_MapChanged", "> SetIdGrpMask", "> SetAmbientLight", "> CreateObject",
            "> OnConstruct", "> LoadModelAsync", "> IsAsyncLoadModelCompleted", "> ConstructedObject",
            "> InitializedStep", "> SetMenuDisp", "> ObjectSyncUpdate", "> ObjectSyncLateUpdate");
        Assert.Equal([11, 0, 12, 3, 1], client.Steps);
    }

    [Fact]
    public void A_zone_ahead_is_loaded_beside_the_old_one_and_switched_on()
    {
        using var client = FakeClient.Begin("""
            zone near
                map 1 1
                start 20 0 20
            zone far
                map 1 2 ahead
                start 20 0 20
            start
                go far
            """, records: true);
        client.Advance(20);

        // The old objects are released before the new map begins to load, and the second
        // CreateObject counts only after the new scene was made active.
        AssertOrder(client, "> ChangeMap", "> ConstructedObject", "> ReleaseObject", "> LoadMapAsync", "> IsAsyncTaskCompleted",
            "> SetActiveScene", "> CreateObject", "> ConstructedObject", "> SetMenuDisp");
    }

    [Theory]
    [InlineData("cave_1", false)]
    [InlineData("home", true)]
    public void Music_goes_on_into_the_next_part_of_a_stage_and_fades_on_the_way_to_another(string next, bool fades)
    {
        // Both scripts have the same zone and the same music, so the name of the next script is
        // the only difference: cave_1 continues cave_0, while home is another stage.
        const string Cave = "zone cave\n    map 1 1\n    start 20 0 20\n    music weir\n";
        using var client = new FakeClient(1, records: true);
        client.Sources["cave_0.cft"] = $"{Cave}start\n    script {next}";
        client.Sources[$"{next}.cft"] = Cave;
        client.ChangeScript("cave_0", anew: true);
        client.Advance(40);

        // Without this check the case without a fade would also pass if the script had never
        // changed.
        Assert.Equal(next, client.Script);
        Assert.Equal(fades, client.Recorder.Calls.Contains("> FadeOutBgmParam"));
    }

    [Fact]
    public void A_visit_to_the_world_map_keeps_the_order_of_the_client()
    {
        using var client = new FakeClient(1, records: true);
        var player = new Player(client);
        client.ChangeScript("kq44_1", anew: true);
        player.WaitFor("world");
        client.Advance(60);
        player.WalkTo(120, 160);
        player.Tap(PadStatusFlag.PAD_BUTTON_A);
        player.WaitFor("river_0");

        // The three FadeFinished entries belong to different moments of the visit; each can match
        // only a call that comes after the entry before it.
        AssertOrder(client, "> LoadLayer", "> OpenInputUserName", "> DrawLayer", "> OpenInputVillageName",
            "> LoadCfd", "> LoadWorldMapData", "> SyncStatus", "> SetFukidashiModelAddr",
            "> SetWorldMenuOpen", "> FadeFinished",
            "Orvel_MenuPcsWorldMenuClose", "> FadeFinished", "> SetWorldMapYear", "> FadeFinished", "> CloseFukidashi",
            "> SendFukudashiInfo", "> DisplayFukidashi", "> OpenWorldMapDialog", "> GetWorldMapDialogSelection", "> ChangeScript");
        Assert.Equal(230, client.StageId);
    }

    [Theory]
    [InlineData(PadStatusFlag.PAD_BUTTON_Y)]
    [InlineData(PadStatusFlag.PAD_BUTTON_START)]
    public void The_menu_button_pauses_and_resumes(PadStatusFlag button)
    {
        using var client = FakeClient.Begin(Meadow, records: true);
        var player = new Player(client);
        client.Advance(20);

        player.Tap(button);
        // The list keeps growing, so the second check also shows that one tap makes one entry: 1
        // for the pause, then 0 when the same button ends it.
        Assert.Equal([1], client.Pauses);
        player.Tap(button);
        Assert.Equal([1, 0], client.Pauses);
    }

    [Fact]
    public void Rain_ends_with_its_script()
    {
        using var client = FakeClient.Begin(Meadow + "\n    rain on\n    script qarn_8", records: true);

        // The script change at the launch can't satisfy the middle entry, as it comes before the
        // first SetRainFilter. The second filter call must follow the change that the script
        // itself asks for.
        AssertOrder(client, "> SetRainFilter", "Orvel_ScriptChanging", "> SetRainFilter");
    }

    [Fact]
    public void The_title_script_opens_the_title()
    {
        using var client = new FakeClient(1, records: true);
        client.ChangeScript("qarn_9", anew: true);
        client.Advance(5);

        AssertOrder(client, "Orvel_ScriptChanged", "Orvel_Update", "> InitializedStep", "> LoadScene");
    }

    /// <summary>The calls came in this order, whatever came between them.</summary>
    static void AssertOrder(FakeClient client, params string[] expected)
    {
        // Counts the entries found so far. With A, B expected and the calls A, C, B it goes 1, 1,
        // 2. Taking the earliest match is enough, because it leaves the most calls for the rest.
        var next = 0;
        foreach (var call in client.Recorder.Calls)
        {
            if (next < expected.Length && call == expected[next]) next++;
        }
        // The text is built on success too, when next is already past the end; ElementAtOrDefault
        // then gives null where an index would throw.
        Assert.True(next == expected.Length, $"{expected.ElementAtOrDefault(next)} did not come after the {next} calls before it");
    }
}
