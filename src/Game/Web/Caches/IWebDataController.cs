namespace Velmor.Game.Web;

/// <summary>What the web service last answered.</summary>
public interface IWebDataController
{
    BlockManager Block { get; }

    FriendManager Friend { get; }

    SystemManager System { get; }

    UserProfileManager User { get; }
}
