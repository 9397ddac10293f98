using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using Velmor.Net.Client.Rooms;
using static Velmor.Game.Session.RoomInfoAdapter;

namespace Velmor.Scenarios.Lobby;

/// <summary>What the tests of the ways into a room share.</summary>
static class LobbyRun
{
    public static void SetWord(this GameRun run, int word, long value = 1) => run.Do(_ =>
    {
        var words = new long[SaveDataConst.ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(words);
        words[word] = value;
        QuendPluginIF.Orvel_WriteGlobalTBL(words);
    });

    /// <summary>Arrives on the world map, signed in and past the tutorials.</summary>
    public static void Arrive(this GameRun run)
    {
        run.Play("start world veteran\nuntil world.step=WAIT 300\nsignin Ash\nuntil web.saved=true 1200\nwait 60");
        run.SkipTutorials();
    }

    public static void SkipTutorials(this GameRun run) =>
        run.Do(_ => ApplicationController.Instance!.GetOpenedTutorialFlag().AsSpan().Fill(1));

    public static void OpenTopMenu(this GameRun run)
    {
        run.Play("press B\nuntil world.step=SELECT 60\nwait 32");
        run.Do(_ => UIController.worldMapMenuController!.CarouselCtr.SetPos((int)WorldMapMenuController.MenuKind.MULTIPLAYER));
        run.Play("press A\nuntil lobby.ready=MultiMatchingSelectMenu 900");
    }

    public static void AskTheFerryForCompany(this GameRun run)
    {
        run.AskTheFerry();
        run.Play("press R\ntap Dungeon");
    }

    public static void AskTheFerry(this GameRun run)
    {
        run.SkipTutorials();
        run.Play("walk 20 12 200\nwait 5\npress A\nread 300\ntap Choice0\nuntil selected=Face 300");
    }

    /// <summary>For a message that comes only when the services have answered.</summary>
    public static void Read(this GameRun run, TextId message, TextId button)
    {
        run.Play("until focus=DialogBoxController 1800");
        run.Answer(message, button);
    }

    /// <summary>A room as a search would find it. A run has to be current.</summary>
    public static RoomInfoAdapter Room(
        int number, int stage = 23, bool isStarted = false, int members = 1, Atribute why = Atribute.Other, long owner = 1) => new(
        new RoomInfo
        {
            capacity = 4,
            memberCount = members,
            key4 = stage,
            key5 = number,
            key6 = (double)(isStarted ? RoomManager.JoinMode.Manual : RoomManager.JoinMode.Auto),
            properties = new() { [RoomManager.RoomFields.RoomOwner.Key] = JsonRecords.Write(new UserProperty { user_id = owner }) },
        },
        why);
}
