/*
 * Plays the time before a stage begins, when members say that they are ready, chat, or leave.
 * Input goes in through scripts for each game, and the results are read from the HUD by Readiness
 * and Hears or from the core's ready point. Two tests take the host away during this phase and
 * check that the room carries on under the next one. The last shows the same button in a game
 * played alone.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Save;
using Velmor.Game.Sync;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Rooms;

public class GettingReadyTests
{
    [Fact]
    public void Portraits_follow_who_is_ready_and_only_those_who_are_not_can_talk()
    {
        using var party = new Party(2).InRoom();
        var (host, guest) = (party[0], party[1]);
        // Both games must show the second portrait and the stand-by display first; a press before
        // that could come too early for the chat.
        foreach (var game in (GameRun[])[host, guest])
            game.Play($"until hud~Portrait1 {Party.Patience}\nuntil hud~StandBy {Party.Patience}");
        host.Play("wait 10\npress X\nuntil screens~Chat 5\ntap Ready");
        // Each game lists its own player first, so the host's one tap reads "Ok Waiting" with him
        // and "Waiting Ok" with the guest.
        party.Until(() => Readiness(host) == "Ok Waiting" && Readiness(guest) == "Waiting Ok");
        // Whoever is ready no longer gets the chat, so the same button that opened it before must
        // now do nothing.
        host.Play("press X\nwait 3\nexpect screens!~Chat");

        // The pause menu takes the list's place, and keeps it shut.
        guest.Play(
            "press X\nuntil screens~Chat 5\npress Y\nuntil hud!~StandBy 30\nexpect screens!~Chat\npress X\nwait 3\nexpect screens!~Chat");
        guest.Play("wait 20\npress Y\nuntil hud~StandBy 60\nwait 20");

        // Up leads to the last row, and left of the first page lies the last. The keys that walk do it too, as nobody walks yet.
        guest.Do(_ => ApplicationController.Instance!.Set_OptFixedFormChat(29, 11));
        guest.Play("press X\nuntil screens~Chat 5\nwait 2");
        // Down and up are posted with frames between them, so that the key is seen as held and
        // then let go.
        foreach (var kind in (WindowEventKind[])[WindowEventKind.KeyDown, WindowEventKind.KeyUp])
        {
            guest.Client.Input.Post(new(kind) { Key = Key.W });
            guest.Play("wait 2");
        }
        guest.Play("press Left\nwait 10\npress A\nuntil screens!~Chat 5");
        party.Until(() => Hears(host, 11) && Hears(guest, 11));
        // The A that picked the phrase must not also count as the guest's readiness.
        Assert.Equal("Waiting Ok", Readiness(guest));
        Assert.Equal(default, guest.Ask(() => PadController.Instance!.GetControlMode()));

        // Now that the list is closed, A makes the guest ready. He was the last, so the stand-by
        // display goes away in both games.
        guest.Play($"wait 5\npress A\nuntil hud!~StandBy {Party.Patience}");
        host.Play($"until hud!~StandBy {Party.Patience}");
        Assert.Equal("", Readiness(host));
    }

    [Fact]
    public void What_is_said_while_the_link_of_the_host_is_dead_reaches_the_next_host()
    {
        using var party = new Party(3).InRoom();
        int[] others = [1, 2];
        party.Until(() => others.All(player => party[player].InCore(core => core.Remote.ReadyPoint.IsOn)));
        party.Step(30);
        LoseHost(0, () => Array.ForEach(others, player => party[player].Play("press A")));
        // The presses were made while the host was frozen. The ready point can go off only if they
        // reached member 1, who takes over.
        party.Until(() => others.All(player => party[player].InCore(core => !core.Remote.ReadyPoint.IsOn && core.Stage.IsFree)));

        // The same again with the second host: member 2 sets the time during the silence and must
        // still have it after he has become host himself.
        LoseHost(1, () => party[2].Do(_ => StageManager.SetStartBossBattleTime()));
        party[2].Play($"until room.host=true {Party.Patience}\nwait 5");
        Assert.NotEqual(0, party[2].Read(room => room.StartBossBattleTime));

        // Freezes before acting, so that the link looks alive but nobody answers, and cuts it only
        // after ten steps. Cutting first would let the others learn of the loss before they speak.
        void LoseHost(int host, Action meanwhile)
        {
            party.Freeze(host);
            meanwhile();
            party.Step(10);
            party[host].Play("cut");
        }
    }

    [Fact]
    public void Nobody_waits_for_long_for_the_last_one_when_the_heir_of_the_room_is_ready()
    {
        // Sixty seconds, counted in frames.
        const int LongestWait = 60 * Clock.FrameRate;
        using var party = new Party(3).InRoom();
        party.Until(() => party[1].InCore(core => core.Remote.ReadyPoint.IsOn) && party[2].InCore(core => core.Remote.ReadyPoint.IsOn));
        party.Step(30);
        // Member 1 is ready and inherits the room, while member 2 never presses anything. His
        // stage must start all the same, within the longest wait and the usual patience.
        party[1].Play("press A\nwait 30");
        party[0].Begin((c, ok, no) => c.LeaveRoom(ok, no, force: false, null));
        party[1].Play($"until room.host=true {Party.Patience}");
        party.Until(() => party[2].InCore(core => !core.Remote.ReadyPoint.IsOn && core.Stage.IsFree), LongestWait + Party.Patience);
    }

    [Fact]
    public void Alone_there_is_no_chat_and_the_button_presses_A()
    {
        using var game = new GameRun();
        game.Play("start river_0 veteran\nuntil hud~Portrait0 60\npress X\nwait 3\nexpect screens!~Chat");
        var presses = 0;
        game.Do(world =>
        {
            SystemProxy.OpenStandByUI();
            // Counts the frames of the Late phase in which the pad wants to decide. Exactly one
            // shows that the tap is passed on as a short press and isn't held.
            world.Join(FramePhase.Late, () => presses += PadController.Instance!.WantsToDecide ? 1 : 0);
        });
        game.Play("wait 2\ntap Go\nwait 5");
        Assert.Equal(1, presses);
    }

    /// <summary>
    /// Searches the visible labels for the phrase as a part of their text, since other words may
    /// stand around it.
    /// </summary>
    static bool Hears(GameRun game, int phrase) => game.Ask(() =>
    {
        List<Label> labels = [];
        MessageFactory.Instance!.World.FindAll(labels, includeInactive: false);
        return labels.Exists(label => label.Text.Contains(GameTextManager.GetText(GameTextType.Chat, phrase)));
    });

    /// <summary>
    /// Joins the names of the visible text under each active message, in the order of the HUD.
    /// Single throws if a message shows none or several; with no active message the result is
    /// empty.
    /// </summary>
    static string Readiness(GameRun game)
    {
        List<PlayerStandByMsg> messages = [];
        game.Find<PlayersUI>().Owner.Collect(messages);
        return string.Join(' ', messages.Where(message => message.Owner.Active)
            .Select(message => message.Owner.Children.Single(text => text.Active).Name));
    }
}
