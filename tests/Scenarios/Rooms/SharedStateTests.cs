using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Web;

namespace Velmor.Scenarios.Rooms;

public class SharedStateTests
{
    [Fact]
    public void Real_games_start_together_and_agree_on_characters_seed_and_time_also_with_one_that_comes_late()
    {
        using var party = new Party(3);
        party.Host(0, new() { StageId = Party.River });
        party.Join(1);
        party.Join(2);
        T[] AskAll<T>(Func<T> question) => [.. Enumerable.Range(0, 3).Select(player => party[player].Ask(question))];

        party.Until(() => !AskAll(() => StageManager.IsStarted && StageManager.CheckOrvelUpdate()).Contains(false));
        Assert.DoesNotContain(false, AskAll(() => Enumerable.Range(0, 3).All(StageManager.IsSyncCaravanWork)));
        Assert.Single(AskAll(QuendPluginIF.Orvel_GetRandSeed).Distinct());
        party.Until(() => party[2].Ask(() => SyncTimeManager.Ping > 0));
        party.Until(() => AskAll(() => SyncTimeManager.SyncTime) is var times && times.Max() - times.Min() < 0.1f);
    }

    [Fact]
    public void Players_of_different_languages_read_one_another_s_names()
    {
        using var party = new Party(LanguageType.JP, LanguageType.FR);
        party[0].Do(_ => Rename(bytes => ConvertUtils.UnicodeToSJIS("はしばみ", bytes)));
        party[1].Do(_ => Rename(bytes => ConvertUtils.UnicodeToLatin("Zoé", bytes)));
        party.InRoom();
        foreach (var player in (int[])[0, 1])
            Assert.Equal(["Zoé", "はしばみ"], party[player].Ask(() => NamesInSight().Order(StringComparer.Ordinal).ToArray()));
    }

    static unsafe void Rename(Action<byte[]> write)
    {
        var name = new byte[17];
        write(name);
        name.CopyTo(QuendPluginIF.Orvel_GetCaravanWorkPtr(GameProxy.gameWork->m_player_top[0])->m_name_array[..]);
        // As when a member is chosen: others hear the name with it.
        NetworkManager.Sequencer!.UserUpdate.UpdateCaravanParam(-1, 0);
    }

    static IEnumerable<string> NamesInSight()
    {
        List<Player> members = [];
        Current.World.FindAll(members);
        foreach (var member in members.Where(member => member.IsReady()))
        {
            member.GetCharacterName(out var name);
            yield return name;
        }
    }
}
