/*
 * Checks how a dispatcher matches answers to requests by id, and how a request ends when no answer
 * comes: by its timeout, by Clear or by a failed send. The send function set up in the constructor
 * records each message and reports isOpen as its success. Request turns each callback into a line
 * in outcomes, so a second call for the same request would show as an extra line.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;

namespace Velmor.Net.Tests.Client;

public class RequestDispatcherTests
{
    readonly ManualTime time = new();
    readonly List<DefaultRequestMessage> sent = [];
    readonly List<string> outcomes = [];
    readonly RequestDispatcher dispatcher;
    bool isOpen = true;

    public RequestDispatcherTests() => dispatcher = new RequestDispatcher(
        message =>
        {
            sent.Add((DefaultRequestMessage)message);
            return isOpen;
        },
        time);

    [Fact]
    public void Each_request_ends_in_exactly_one_call()
    {
        Request("answered");
        Request("refused");
        Request("late");
        // A timeout of 0 sets no limit: this request outlives the 30,000 ms that end "late", and
        // fails with 11 at Clear.
        Request("cut off", timeout: 0);
        Assert.Equal([2, 3, 4, 5], sent.Select(request => request.requestId));

        Assert.True(dispatcher.Dispatch(new SyncTimeResponse { requestId = 2 }));
        Assert.True(dispatcher.Dispatch(new DefaultFailureMessage { requestId = 3, errorCode = 5003 }));
        // One millisecond short of the default timeout, so CheckTimeout must not end "late" yet.
        time.Advance(29_999);
        dispatcher.CheckTimeout();
        Assert.Equal(["answered: yes", "refused: 5003"], outcomes);

        time.Advance(1);
        dispatcher.CheckTimeout();
        dispatcher.Clear();
        isOpen = false;
        Request("unsent");
        Assert.Equal(["answered: yes", "refused: 5003", "late: 9", "cut off: 11", "unsent: 11"], outcomes);

        // Too late, or a second time: known as answers, and dropped.
        Assert.All([2, 3, 4, 5, 6], id => Assert.True(dispatcher.Dispatch(new SyncTimeResponse { requestId = id })));
        // Without a request id it answers nothing, and Dispatch returns false.
        Assert.False(dispatcher.Dispatch(new DefaultFailureMessage()));
        Assert.Equal(5, outcomes.Count);
    }

    [Fact]
    public void Ids_run_in_a_circle_without_zero_and_without_those_still_waiting()
    {
        Request("first");
        // "first" holds id 2 and stays unanswered; these 65,533 requests take 3 to 65,535 and free
        // their ids at once. The next two then skip 0, take 1, skip the waiting 2 and take 3.
        for (var i = 0; i < 65_533; i++)
        {
            Request("other");
            dispatcher.Dispatch(new SyncTimeResponse { requestId = sent[^1].requestId });
        }
        Assert.Equal(65_535, sent[^1].requestId);
        Request("around");
        Request("around");
        Assert.Equal([1, 3], sent[^2..].Select(request => request.requestId));
    }

    [Fact]
    public void An_answer_of_another_class_is_a_failure()
    {
        Request("odd");
        // The id matches but the class does not, so the request fails at once instead of waiting
        // for its timeout.
        dispatcher.Dispatch(new LoginResponse { requestId = 2 });
        Assert.Equal(["odd: 8"], outcomes);
    }

    void Request(string name, int timeout = 30_000) => dispatcher.Request<SyncTimeResponse>(
        new SyncTimeMessage(),
        _ => outcomes.Add(name + ": yes"),
        cause => outcomes.Add($"{name}: {((ErrorCodeException)cause).errorCode}"),
        new RequestConfig { Timeout = timeout });
}
