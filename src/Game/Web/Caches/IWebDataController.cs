namespace Velmor.Game.Web;

/// <summary>What the web service last answered.</summary>
public interface IWebDataController
{
    BlockManager Block { get; }

    FriendManager Friend { get; }

    ISystemManager System { get; }

    UserProfileManager User { get; }
}
