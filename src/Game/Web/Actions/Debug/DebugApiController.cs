using System.Collections;
using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Web;

/// <summary>The developers' actions. Their token and their test users are preferences, and empty on a player's machine.</summary>
public sealed class DebugApiController(ApiController client)
{
    public const string DebugLoginAction = "/debug/login";

    /// <summary>
    /// Signs in as any user. Without a token that the service shares it is refused; <see cref="SendLogin"/> doesn't even ask.
    /// </summary>
    public IWebApiRequestManager<DebugLoginRequest, AuthLoginResponse> Login => field ??=
        new WebApiRequestManager<DebugLoginRequest, AuthLoginResponse>(client, DebugLoginAction)
        {
            IsSequential = false,
            NotNeedSessionToken = true,
            DebugToken = debugToken,
            Fill = body => body.platform_hash = PlatformManager.GetHash(),
            Take = answer => AuthApiController.BeginSession(client, answer),
        };

    /// <summary>User ids, from a preference that has commas between them.</summary>
    public static string[] TestUsers =>
        Setting("debug.testUsers").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    static string debugToken => Setting("debug.token");

    /// <param name="user">A user id of twelve characters, or a shorter number.</param>
    /// <returns>False when nothing was sent.</returns>
    public bool SendLogin(string user)
    {
        long number = 0;
        var isNamed = user.Length == WebConstValue.UserIdLength
            || user.Length < WebConstValue.UserIdLength && long.TryParse(user, CultureInfo.InvariantCulture, out number);
        if (!isNamed || debugToken.Length == 0) return false;
        Login.Message.id = number;
        Login.Message.user_id = user.Length == WebConstValue.UserIdLength ? user : "";
        Login.Send();
        return true;
    }

    /// <summary>Blocks test users until the list is full. One who can't be blocked is passed over.</summary>
    public void RegisterMaxBlockList() => Current.World.Routines.Start(FillBlockList());

    static string Setting(string name) => Current.World.GetOrNull<Preferences>()?.Get(name) ?? "";

    IEnumerator FillBlockList()
    {
        yield return WebQuestion.To(client.Block.Listup, body => body.last_time = "").Ask();
        var blocks = NetworkManager.Database!.Block;
        foreach (var user in TestUsers.Where(user => !blocks.IsBlocking(user)).TakeWhile(_ => !IsFull()))
            yield return WebQuestion.To(client.Block.Add, body => body.user = user).Ask();
        if (!IsFull()) yield break;
        DialogBoxController.EasyShow(
            "Add block list complete", GameTextManager.GetText(MenuText.Close), null, DialogBoxController.AndroidBackButtonAssign.Accept);

        bool IsFull() => blocks.GetBlockUsers().Count >= BlockManager.LIMIT_BLOCK;
    }
}

public sealed class DebugLoginRequest : ApiRequestData
{
    public long id;
    public string user_id = "";
    public string app_version = "";
    public string account_name = "";
    public string platform_hash = "";
    public int region_code = SelectedRegion;
}
