/*
 * Plays scripted turns against the picking logic and compares the calls it makes with an expected
 * list. The test class stands in for both the room and the page: it keeps the callbacks it is
 * handed, and Play fires them one step at a time. Calls that matter add a note in the order they
 * come, and the test joins the notes into one string. No clock or network takes part, so time
 * running out and the host's answer happen just when a step says so.
 */
using Velmor.Game.Hud;
using Velmor.Game.Sync;

namespace Velmor.Game.Tests.Hud;

/// <summary>
/// The player picks in turn 1, and only slot 3 holds something that he hasn't got. Room and page note what they are told.
/// </summary>
public sealed class PickTurnsTests : IMultiScoreController, IPickPage
{
    const int Own = 1;
    const int Wanted = 3;

    readonly List<string> notes = [];
    readonly PickOffer offer = new() { Available = new() { [Wanted] = true } };
    readonly PickTurns turns;
    Action<int, int>? changeTurn;
    Action<int>? take;
    Action<int>? finish;
    /// <summary>
    /// The answer to the latest request; it stays open until a "yes" or "no" step, which lets a
    /// turn end in between.
    /// </summary>
    Action<bool>? answer;
    Func<int, bool>? timeUp;
    int message;
    /// <summary>
    /// Starts at 0, which is nobody's turn here as far as the own number 1 is concerned.
    /// </summary>
    int turn;

    public PickTurnsTests()
    {
        offer.Fill([.. Enumerable.Range(400, RewardList.Slots)]);
        // The seed fixes the draw, though with one wanted slot the outcome is 3 or, when nothing
        // can be taken, -1.
        turns = new PickTurns(this, offer, this, new Random(0));
        turns.Begin();
    }

    /// <summary>
    /// A refusal after an own choice lets him choose again, but after time has run out it leads to
    /// a skip. If the turn passes while a request is open, the item is forced and a late "no"
    /// changes nothing. After a skip, time running out and the next turn add no notes, and a second
    /// finish adds no second end.
    /// </summary>
    [Theory]
    [InlineData("turn 1; ask 2; yes", "choose, request 2, receive 2")]
    [InlineData("turn 1; ask 2; no; ask 3; yes; turn 2", "choose, request 2, choose again, request 3, receive 3")]
    [InlineData("turn 1; time up; yes", "choose, chance 3, request 3, receive 3")]
    [InlineData("turn 1; time up; no", "choose, chance 3, request 3, take back, skip")]
    [InlineData("turn 1; taken 3; time up", "choose, chance -1, skip")]
    [InlineData("hold 5; turn 1; time up", "choose, chance -1, skip")]
    [InlineData("turn 1; turn 2", "choose, chance 3, request 3, force 3")]
    [InlineData("turn 1; ask 3; turn 2; no", "choose, request 3, force 3")]
    [InlineData("turn 1; ask 3; finish", "choose, request 3, force 3, end")]
    [InlineData("turn 1; skip; time up; turn 2", "choose, skip")]
    [InlineData("turn 2; turn 1; finish; finish", "end")]
    public void The_own_turn_goes_from_choosing_to_what_the_host_answers(string steps, string expected)
    {
        foreach (var step in steps.Split("; ").Select(step => step.Split(' ')))
            Play(step[0], int.TryParse(step[^1], out var number) ? number : 0);
        Assert.Equal(expected, string.Join(", ", notes));
    }

    void Play(string step, int number)
    {
        switch (step)
        {
            // Arguments are evaluated from left to right, so the callback gets the old turn first,
            // and the field already holds the new one when IsRequestableArtifact is asked.
            case "turn": changeTurn!(turn, turn = number); break;
            case "hold": offer.Held = number; break;
            case "taken": take!(number); break;
            case "ask": turns.Ask(number); break;
            case "skip": turns.Skip(); break;
            case "yes" or "no": answer!(step == "yes"); break;
            // Hands back the id that StartTimer was given, so the logic can match the timeout to
            // its timer.
            case "time": timeUp!(message); break;
            case "finish": finish!(4); break;
        }
    }

    bool IMultiScoreController.IsRequestableArtifact() => turn == Own;

    void IMultiScoreController.RequestArtifact(int item, Action<bool>? onResponse)
    {
        notes.Add($"request {item}");
        answer = onResponse;
    }

    void IMultiScoreController.RequestForcedGet(int item) => notes.Add($"force {item}");

    void IMultiScoreController.RequestSkip() => notes.Add("skip");

    /// <summary>
    /// The general response handler isn't kept, because answers here go through the callback of the
    /// request itself.
    /// </summary>
    void IMultiScoreController.RegisterEventHandler(
        Func<int, bool>? onGetArtifactResponse, Action<int, int>? onChangedOrderId, Action<int>? onFinishOrder, Action<int>? onTakenItem) =>
        (changeTurn, finish, take) = (onChangedOrderId, onFinishOrder, onTakenItem);

    void IMultiScoreController.StartTimer(int seconds, int messageId, Func<int, bool> onTimeup) =>
        (message, timeUp) = (messageId, onTimeup);

    void IPickPage.LetChoose() => notes.Add("choose");

    void IPickPage.LetChooseAgain() => notes.Add("choose again");

    void IPickPage.ChooseForHim(int slot) => notes.Add($"chance {slot}");

    void IPickPage.TakeBack() => notes.Add("take back");

    void IPickPage.Receive(int slot) => notes.Add($"receive {slot}");

    void IPickPage.EndTurns() => notes.Add("end");

    /// <summary>
    /// Adds no note, like the other empty members, so the expected strings hold just choices,
    /// requests and results.
    /// </summary>
    void IPickPage.ShowTurn(int turn, Action timeOut)
    {
    }

    void IPickPage.EndChoice()
    {
    }

    void IPickPage.GoWithout()
    {
    }

    void IPickPage.ShowTaken(int slot)
    {
    }

    int IMultiScoreController.GetCurrentOrderId() => turn;

    MultiScoreData? IMultiScoreController.GetScoreData(int slot) => null;

    int[] IMultiScoreController.GetArtifactContainer() => [];

    void IMultiScoreController.SetupArtifacts(out int[] artifacts) => artifacts = [];

    void IMultiScoreController.RegisterOrderId(int slot, int place)
    {
    }

    void IMultiScoreController.OpenResultWindows(int orderCount)
    {
    }

    bool IMultiScoreController.IsCloseResultWindows() => false;

    void IMultiScoreController.OpenArtifactWindows()
    {
    }

    bool IMultiScoreController.IsOpenArtifactWindows() => true;

    void IMultiScoreController.Close()
    {
    }

    float IMultiScoreController.GetTime() => 0;

    void IMultiScoreController.Clear()
    {
    }
}
