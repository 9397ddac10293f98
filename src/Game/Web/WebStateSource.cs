using System.Text.Json.Nodes;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Tells who is signed in to the web service, what the service knows of him, and how many relations are cached.</summary>
sealed class WebStateSource : IStateSource
{
    public void Tell(JsonObject state) =>
        state["web"] = NetworkManager.WebApi is { IsLogined: true } && NetworkManager.Database is { } caches ? Read(caches) : null;

    static JsonObject Read(IWebDataController caches) => new()
    {
        ["user"] = caches.User.MyData.user_id,
        ["name"] = caches.User.MyData.name,
        ["member"] = caches.User.MyData.character_name,
        ["saved"] = NetworkManager.Sequencer?.AccountSaved,
        ["friends"] = caches.Friend.GetFriendList().Count,
        ["follows"] = caches.Friend.GetFollowList().Count,
        ["followers"] = caches.Friend.GetFollowerList().Count,
        ["blocks"] = caches.Block.GetBlockUsers().Count,
    };
}
