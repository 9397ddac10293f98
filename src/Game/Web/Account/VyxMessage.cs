using Velmor.Engine;

namespace Velmor.Game.Web;

/// <summary>One attempt at a request: what is posted, and the call once it is under way.</summary>
public sealed class VyxMessage(string url)
{
    public string Url => url;

    public OrderedDictionary<string, string> Headers { get; } = [];

    public byte[] Body { get; set; } = [];

    public HttpCall? Call { get; internal set; }
}
