/*
 * Checks how the service manager runs the slow routines of a platform service and hands their
 * results on. SlowService waits a frame in each routine, which gives a test time to destroy the
 * owner or start another check. Callbacks write into heard, and its order shows who was answered
 * first. The text filter runs in two steps: the platform's filter first, then GameFilter on its
 * result.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Web;

namespace Velmor.Game.Tests.Web;

public class ServiceManagerTests : TestRun
{
    readonly List<string> heard = [];

    [Fact]
    public void The_account_is_enabled_by_its_setup()
    {
        Assert.Equal((ServiceManager.RequestStatus.NotSignIn, false), (ServiceManager.Status, ServiceManager.GetAccount().IsEnabled()));
        // Both callbacks may be null, and the setup is complete when the call returns, without a
        // frame.
        ServiceManager.SetupUserAsync(null, null);
        Assert.Equal((ServiceManager.RequestStatus.Completed, true), (ServiceManager.Status, ServiceManager.GetAccount().IsEnabled()));
    }

    /// <summary>
    /// The caller hears of a success before the listeners do, and they hear nothing of an error.
    /// Only an owner that is destroyed while the request runs silences it, for the listeners too.
    /// </summary>
    [Theory]
    [InlineData(RequestNetworkMode.StartSession, "lives", "success listener")]
    [InlineData(RequestNetworkMode.StartSession, "was destroyed", "success listener")]
    [InlineData(RequestNetworkMode.StartSession, "is destroyed", "")]
    [InlineData(RequestNetworkMode.Background, "lives", "NoUser")]
    public void A_request_is_answered_once_unless_its_object_goes_first(RequestNetworkMode mode, string fate, string expected)
    {
        var owner = World.AddObject("screen");
        SlowManager.onTokenUpdateSuccess += _ => heard.Add("listener");
        // An owner already gone before the request does not stop it.
        if (fate == "was destroyed") owner.DestroyNow();
        SlowManager.RequestNetworkConnectionAsync(mode, owner, _ => heard.Add("success"), error => heard.Add($"{error.error}"));
        if (fate == "is destroyed") owner.DestroyNow();
        Frames(10);
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_caller_that_fails_keeps_the_answer_from_nobody()
    {
        SlowManager.onTokenUpdateSuccess += _ => heard.Add("listener");
        SlowManager.RequestNetworkConnectionAsync(
            RequestNetworkMode.NormalRequest, null, _ => throw new InvalidOperationException(), null);
        Frames(10);
        Assert.Equal(["listener"], heard);
    }

    /// <summary>
    /// "rude" becomes "r***" on the platform, and GameFilter adds the plus to that; the platform's
    /// True survives although GameFilter reports False. For "lost" the platform returns nothing, so
    /// the typed text goes on and the platform's flag is dropped. An empty text never reaches
    /// GameFilter, hence no plus.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain+ False False")]
    [InlineData("rude", "r***+ True False")]
    [InlineData("bad", "bad+ False True")]
    [InlineData("lost", "lost+ False False")]
    [InlineData("", " False False")]
    public void The_games_filter_gets_the_platforms_result_and_their_flags_are_joined(string text, string expected)
    {
        Check(text, "");
        Frames(5);
        Assert.Equal([expected], heard);
    }

    [Fact]
    public void Checks_that_overlap_take_turns_and_each_gets_its_own_answer()
    {
        // ToList starts all four checks now, in this order.
        var callers = new[] { "a", "b", "fails", "c" }.Select(text => Check(text, $"for {text}: ")).ToList();
        // The second caller goes before its turn, so the service never begins "b" and the next
        // check is not held up.
        callers[1].Owner.DestroyNow();
        Frames(20);
        // A check that fails gives back its own text, without the plus, and marked as bad.
        Assert.Equal(["for a: a+ False False", "for fails: fails False True", "for c: c+ False False"], heard);
        Assert.Equal(["begins a", "ends a", "begins fails", "begins c", "ends c"], SlowManager.GetService().Steps);
    }

    /// <summary>
    /// The plus shows that this filter ran and on which text. It never reports a change, so a True
    /// there comes from the platform.
    /// </summary>
    static IEnumerator GameFilter(string text, Action<string, bool, bool> callback)
    {
        callback(text + "+", false, text == "bad");
        yield break;
    }

    Caller Check(string text, string prefix)
    {
        var caller = World.AddObject("caller").Add<Caller>();
        // Filter and handler are set on the one shared manager before the routine starts. The next
        // check overwrites them, so each check must keep its own handler while it waits.
        SlowManager.Instance.SetWordFilter(GameFilter);
        SlowManager.Instance.SetOnFinishFilterHandler((result, changed, bad) => heard.Add($"{prefix}{result} {changed} {bad}"));
        caller.StartRoutine(SlowManager.Instance.FilterText(text));
        return caller;
    }

    sealed class Caller : Component;

    sealed class SlowManager : ServiceManagerBase<SlowManager, SlowService, StandardService.Account>;

    sealed class SlowService : ServiceBase<StandardService.Account>
    {
        public List<string> Steps { get; } = [];

        public override IEnumerator RequestNetworkConnection(RequestNetworkMode requestMode)
        {
            yield return null;
            if (requestMode == RequestNetworkMode.Background) ThrowException(Error.NoUser);
        }

        /// <summary>
        /// An overlapping check would show up between "begins" and "ends". "fails" throws after the
        /// first of them and leaves no "ends".
        /// </summary>
        public override IEnumerator FilterText(string text, Action<string, bool, bool> callback)
        {
            Steps.Add("begins " + text);
            yield return null;
            if (text == "fails") ThrowException(Error.General);
            Steps.Add("ends " + text);
            callback(text == "rude" ? "r***" : text == "lost" ? "" : text, text is "rude" or "lost", false);
        }

        public override IEnumerator AcquireNetworkConnection(bool isBackground, Action<bool> callback) => throw new NotSupportedException();
    }
}
