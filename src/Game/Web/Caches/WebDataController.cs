/*
 * Creates the four caches together with itself and never replaces them, so those who share the
 * controller see the same data.
 */
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Holds the caches of the web service's answers.</summary>
public sealed class WebDataController : SingletonSkrib<WebDataController>, IWebDataController
{
    public BlockManager Block { get; } = new();

    public FriendManager Friend { get; } = new();

    public ISystemManager System { get; } = new SystemManager();

    public UserProfileManager User { get; } = new();
}
