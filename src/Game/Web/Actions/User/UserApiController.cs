namespace Velmor.Game.Web;

/// <summary>The actions that read the profiles of others and write the user's own.</summary>
public sealed class UserApiController(ApiController client)
{
    public IWebApiRequestManager<UserProfileRequest, UserProfileResponse> Profile { get; } =
        new WebApiRequestManager<UserProfileRequest, UserProfileResponse>(client, "/user/profile")
        {
            Take = answer => NetworkManager.Database?.User.UpdateUserProfiles(answer.user_list),
        };

    public IWebApiRequestManager<UserSetRequest, UserSetResponse> Set { get; } =
        new WebApiRequestManager<UserSetRequest, UserSetResponse>(client, "/user/set") { Take = TakeOwnProfile };

    /// <summary>Lets the body of <see cref="Set"/> begin with what the service knows, so that only real changes are sent.</summary>
    public void InitUserSetMessage(UserProfileData myUser)
    {
        var body = Set.Message;
        body.chara_name = myUser.character_name;
        body.imitation_id = myUser.imitation_id;
        body.rom_id = myUser.rom_id;
        body.tex_id = myUser.tex_id;
        body.attack = myUser.attack;
        body.magic = myUser.magic;
        body.defense = myUser.defense;
        body.year = myUser.year;
        body.comment_id = myUser.comment_id;
    }

    /// <exception cref="InvalidDataException">The answer holds no profile.</exception>
    internal static void TakeOwnProfile(UserSetResponse answer)
    {
        if (NetworkManager.Database?.User is not { } profiles) return;
        profiles.MyData.Update(answer.user ?? throw new InvalidDataException("The answer lacks the user's profile"));
        profiles.UpdatePenaltyTime();
    }
}
