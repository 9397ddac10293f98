namespace Velmor.Game.Web;

/// <summary>The client of the web service.</summary>
public interface IApiController
{
    bool IsLogined { get; }
}
