using System.Collections;
using Velmor.Game.Save;
using Velmor.Game.Web;
using Velmor.Scenarios.Menus;

namespace Velmor.Scenarios;

public sealed class CoopSaveTests : MenuRun
{
    [Fact]
    public void A_guest_saves_what_the_own_member_carries_at_any_seat()
    {
        run.Do(_ => NetworkManager.Sequencer!.UserUpdate.UpdateCaravanParam(0, 0));
        run.Complete(() => Save(isFirst: true));
        Change((ref member) => member.m_wuz = 4321);
        JoinRoom(seat: 1);
        run.Complete(() => Save(isFirst: false));
        Assert.Equal(4321, run.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!.caravan![0]!.Wuz));
    }

    static IEnumerator Save(bool isFirst)
    {
        var save = new SaveManager(SaveLoadMode.MultiPlay);
        yield return save.InitSaveManager(false);
        if (isFirst) yield return save.CreateSaveFile();
        yield return save.SaveMultiAutoData(isFirst);
        save.Finish();
    }
}
