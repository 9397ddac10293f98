/*
 * Gives three players of different languages a user name and a member name each and checks what
 * the others see of them in the room list, the HUD and a message. Rename sets both names before
 * the room is made, and Names reads them back by seat. The forger hosts with names full of markup
 * and line breaks, which must arrive shortened and on one line.
 */
using System.Text;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Web;

namespace Velmor.Scenarios.Rooms;

public class MemberNameTests
{
    /// <summary>
    /// Places in the party, in the order of the languages below, and not seats. The forger hosts
    /// and the others join after him, so by seat the order is forger, Japanese, German.
    /// </summary>
    const int Japanese = 0, German = 1, Forger = 2;

    /// <summary>
    /// The forger's program sends markup, line breaks and thousands of letters. One of the others has chosen to read the names of
    /// players, and one those of their members.
    /// </summary>
    [Fact]
    public void Members_read_each_others_names_whatever_their_languages()
    {
        using var party = new Party(LanguageType.JP, LanguageType.GR, LanguageType.US);
        // The member's name goes into the save as bytes in the encoding of that player's language,
        // the user name as a normal string.
        Rename(party[Japanese], "はしばみ", name => ConvertUtils.UnicodeToSJIS("ヴォルガー", name));
        Rename(party[German], "Weiß", name => ConvertUtils.UnicodeToLatin("Öß", name));
        Rename(party[Forger], "Cedar", name => Encoding.ASCII.GetBytes("<b>\nA\rB\nCDEFGHIJK", name));
        party.Until(() => party[German].Ask(() => NetworkManager.UserName) == "Weiß");
        party.Until(() => party[Japanese].Ask(() => NetworkManager.UserName) == "はしばみ");
        // Set straight in the forger's own data, past the usual way of changing a name.
        party[Forger].Do(_ => NetworkManager.Database!.User.MyData.name = $"<size=99999>\n{new string('W', 5000)}");

        party.Host(Forger, new() { StageId = Party.River });
        var list = party[German].Ask(() => NetworkManager.Sequencer!.ExecuteRoomMatch());
        party.Until(() => list.IsMatched);
        // Seven characters are left of the long name, and the line break and the letters after it
        // are cut off.
        Assert.Equal("<size=9", Assert.Single(list.RoomList!).PlayerName);

        // Switches this player to user names. The German keeps the default and reads member names,
        // so the same three people are listed differently below.
        party[Japanese].Do(_ => ApplicationController.Instance!.Set_OptBattleName(0));
        party.Join(Japanese);
        party.Join(German);
        party.Until(() => Names(party[Japanese]).SequenceEqual(["<size=9", "はしばみ", "Weiß"]));
        // From "<b>", a line break, "A" and so on, the breaks drop out and the first seven
        // characters remain: "<b>ABCD".
        party.Until(() => Names(party[German]).SequenceEqual(["<b>ABCD", "ヴォルガー", "Öß"]));

        // The host is told to be missing at the last fight.
        foreach (var (player, name) in ((int, string)[])[(Japanese, "<size=9"), (German, "<b>ABCD")])
        {
            // The 0 is the seat of the host, who is first to be missing at that line. IsComplete
            // is called for the message it brings up, so its result is ignored.
            party.Until(() => party[player].InCore(core => core.Remote.Seats.FindMissingAt(line: 1) == 0));
            party[player].InCore(core => { core.Remote.Muster.IsComplete(line: 1, waited: 45); });
            party[player].Play($"until message~{name} 60");
        }
    }

    /// <summary>By seat, as the HUD shows them and the results will.</summary>
    static IEnumerable<string?> Names(GameRun game) =>
        game.Find<PlayersUI>().GetBonusPlayerDatas().Take(3).Select(member => member?.ViewName);

    /// <summary>
    /// Clears the whole field before writing, as a shorter name would leave the end of the old one
    /// behind. The pointer leads into the game's own memory, so the change holds at once; the two
    /// calls after it pass both names on.
    /// </summary>
    static unsafe void Rename(GameRun game, string user, NameWriter member) => game.Do(_ =>
    {
        Span<byte> name = QuendPluginIF.Orvel_GetCaravanWorkPtr(GameProxy.gameWork->m_player_top[0])->m_name_array;
        name.Clear();
        member(name);
        NetworkManager.Sequencer!.UserUpdate.ChangeUserName(user);
        NetworkManager.Sequencer.UserUpdate.UpdateCaravanParam(-1, 0);
    });

    /// <summary>
    /// Returns the number of bytes written, like Encoding.GetBytes, which Rename doesn't need.
    /// </summary>
    delegate int NameWriter(Span<byte> name);
}
