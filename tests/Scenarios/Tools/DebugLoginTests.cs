/*
 * Checks that the developer tools' network panel signs in as another user by id, and only while
 * the preference debug.token holds the company's token. One run signs in as Ash to obtain an id; a
 * second run is refused without the token, then sets it, types that id and ends up with Ash's
 * name.
 */
using Velmor.Desktop.Drive;
using Velmor.Engine;
using Velmor.Game.Web;

namespace Velmor.Scenarios;

public sealed class DebugLoginTests
{
    const string Token = "open sesame";

    [Fact]
    public void The_network_panel_signs_in_as_the_typed_user_only_with_the_token()
    {
        using var company = new Company(debugToken: Token);
        using var run = new GameRun(company);
        string user;
        using (var other = new GameRun(company))
        {
            other.Play("signin Ash");
            user = other.Ask(() => NetworkManager.UserId!);
        }
        run.Play("open debug:DeveloperTools\ntap Tools\nwait 2\ntap Menu/Network");
        Assert.False(run.Ask(() => NetworkManager.WebApi!.Debug.SendLogin(user)));

        run.Do(world => world.Get<Preferences>().Set("debug.token", Token));
        run.Play("wait 2\ntap Input\nwait 1");
        // One Backspace for each character the field starts with, with frames between them so that
        // each counts as its own key press.
        foreach (var _ in "汎用入力枠")
        {
            run.Client.Input.Post(new(WindowEventKind.KeyDown) { Key = Key.Backspace });
            run.Client.Input.Post(new(WindowEventKind.KeyUp) { Key = Key.Backspace });
            run.Play("wait 2");
        }
        run.Play($"type {user}\ntap _debug_login");
        run.Play("until web.name=Ash 1800");
    }
}
